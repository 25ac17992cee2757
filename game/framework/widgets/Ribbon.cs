using Gildbrook.Game.Content;

namespace Gildbrook.Game.Framework.Widgets;

/// <summary>A word on a red ribbon, attached to something that is free or hard.</summary>
public sealed class Ribbon : Box
{
    public Ribbon(string name, string term, (float X, float Y) at, (float Width, float Height) size, Anchor? anchor = null)
        : base(name, at, size, anchor)
    {
        Add(new Image("panel_ribbon") { TakesPointer = false });
        Add(new Box("Word", at: (0, 2), size: (-56, -32), Anchor.Fill)
        {
            new Label(LocalizationText.Show(term), 32, outline: Theme.OnRed) { SmallestSize = Theme.SmallestSize },
        });
    }

    /// <summary>Creates the ribbon for the corner of a window about a hard level.</summary>
    public static Ribbon MakeHard((float X, float Y) at, Anchor? anchor = null) => new("Hard", "Level_Hard", at, size: (210, 90), anchor);
}
