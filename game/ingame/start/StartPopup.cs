using Gildbrook.Contract.Player;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Ingame.Start;

/// <summary>The window before a level and after a lost one: it unfolds while the hosts rise beside it.</summary>
public abstract class StartPopup : DefaultPopup
{
    private PopupTween? _opening;

    protected Box Rosalind { get; private set; } = null!;

    /// <summary>After a lost level the hosts comfort the player.</summary>
    protected virtual bool IsRetry => false;

    public override void PlayPopupInAnimation()
    {
        if (_opening is not { } opening)
        {
            base.PlayPopupInAnimation();
            return;
        }

        _opening = null;
        Object.LocalPosition = Vector3.Zero;
        opening.ShowPopup(() =>
        {
            if (PopupManager.Instance.GetActivePopup() == this)
                FinishIn();
        });
    }

    /// <param name="panel">What the player reads and chooses.</param>
    /// <param name="buttons">The ways on.</param>
    protected Box Assemble(string name, WindowFrame frame, Box panel, Box buttons)
    {
        frame.Content.Add(panel);
        frame.Content.Add(buttons);
        int streak = DataManager.ContentsDataInfo.GetPartyTimeStep();
        int lost = streak == 0 ? DataManager.ContentsDataInfo.TakeLostPartyStep() : 0;
        BOOSTER_IID[] boosters = [.. Enum.GetValues<BOOSTER_IID>().Take(streak + lost)];
        Rosalind = MakeHost("rosalind", x: -733, [.. boosters.Where(static (_, i) => i % 2 == 0)], lost > 0);
        Box barnaby = MakeHost("barnaby", x: 724, [.. boosters.Where(static (_, i) => i % 2 == 1)], lost > 0);
        _opening = new PopupTween { MainBG = frame, UITop = frame.Board, UiMid = panel, UIBot = buttons, CharFemale = Rosalind, CharMale = barnaby };
        return new Box(name) { Rosalind, barnaby, frame, _opening, this };
    }

    /// <param name="boosters">Of a party time, that he shows.</param>
    /// <param name="areLost">They went with the last level.</param>
    private Box MakeHost(string name, float x, BOOSTER_IID[] boosters, bool areLost)
    {
        (float X, float Y) at = (x, -175);
        (float Width, float Height) size = (492, 738);
        if (boosters.Length > 0)
            return new FX_PartyTimeCharacter(name, at, size, boosters, areLost);

        string picture = IsRetry || areLost ? $"character_{name}_kind" : $"host_start_{name}";
        return new Box("Host", at, size) { new Image(picture) { KeepsShape = true, TakesPointer = false } };
    }
}
