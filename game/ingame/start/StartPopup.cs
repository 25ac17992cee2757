using Gildbrook.Game.Data;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Lobby.Events;

namespace Gildbrook.Game.Ingame.Start;

/// <summary>Base of the windows before a level and after a lost one. The window unfolds while the hosts rise beside it.</summary>
public abstract class StartPopup : DefaultPopup
{
    private PopupTween? _opening;

    protected Box Rosalind { get; private set; } = null!;

    /// <summary>True after a lost level, when the hosts comfort the player.</summary>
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

    /// <param name="panel">The content of the window.</param>
    /// <param name="buttons">The buttons to continue.</param>
    /// <param name="hasPartyGifts">True when the hosts bring the boosters earned in a party time.</param>
    protected Box Assemble(string name, WindowFrame frame, Box panel, Box buttons, bool hasPartyGifts = true)
    {
        frame.Content.Add(panel);
        frame.Content.Add(buttons);
        int streak = hasPartyGifts ? DataManager.ContentsDataInfo.GetPartyTimeStep() : 0;
        int lost = hasPartyGifts && streak == 0 ? DataManager.ContentsDataInfo.TakeLostPartyStep() : 0;
        Rosalind = MakeHost(FX_PartyTimeCharacter.Rosalind, x: -733, streak, lost);
        Box barnaby = MakeHost(FX_PartyTimeCharacter.Barnaby, x: 724, streak, lost);
        // The panels unfold with the window. If they were passed too, they would appear later in an empty window.
        _opening = new PopupTween { MainBG = frame, CharFemale = Rosalind, CharMale = barnaby };
        return new Box(name) { Rosalind, barnaby, frame, _opening, this };
    }

    /// <param name="streak">Length of the current streak in a party time.</param>
    /// <param name="lost">Length of the streak that the last level ended.</param>
    private Box MakeHost(string name, float x, int streak, int lost)
    {
        (float X, float Y) at = (x, -175);
        string picture = IsRetry || lost > 0 ? $"character_{name}_kind" : $"host_start_{name}";
        return FX_PartyTimeCharacter.Invite(name, at, streak + lost, isLost: lost > 0) as Box
            ?? new Box("Host", at, size: (492, 738)) { new Image(picture) { KeepsShape = true, TakesPointer = false } };
    }
}
