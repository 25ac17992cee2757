using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Ingame.Popups;

/// <summary>The popups of a level come up from below the screen.</summary>
public abstract class PopUpForIngame : DefaultPopup
{
    protected override float InSeconds => 0.5f;

    /// <summary>Rosalind, as large as in the story, at the left of the window. Add her before it.</summary>
    protected internal static Box MakeHost(string mood) => new("Host", at: (-680, -120), size: (560, 840)) { new Image($"character_rosalind_{mood}") { KeepsShape = true, TakesPointer = false } };

    public override void PopupCreated()
    {
        StartPosition = new Vector3(0, -2 * Screen.Height, 0);
        base.PopupCreated();
    }
}
