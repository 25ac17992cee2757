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
        Rosalind = IsRetry ? MakeHost("character_rosalind_kind", -735) : MakeHost("host_start_rosalind", -732);
        Box barnaby = IsRetry ? MakeHost("character_barnaby_kind", 745) : MakeHost("host_start_barnaby", 712);
        _opening = new PopupTween { MainBG = frame, UITop = frame.Board, UiMid = panel, UIBot = buttons, CharFemale = Rosalind, CharMale = barnaby };
        return new Box(name) { Rosalind, barnaby, frame, _opening, this };
    }

    private static Box MakeHost(string picture, float x) => new("Host", at: (x, -175), size: (492, 738)) { new Image(picture) { KeepsShape = true, TakesPointer = false } };
}
