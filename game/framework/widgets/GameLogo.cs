using Gildbrook.Game.Content;

namespace Gildbrook.Game.Framework.Widgets;

/// <summary>The game's name on a painted board.</summary>
public sealed class GameLogo : Box
{
    public GameLogo((float X, float Y) at)
        : base("Title", at, size: (1100, 440))
    {
        Add(new Image("title_plate") { TakesPointer = false });
        Add(new Box("Name", at: (0, -14), size: (760, 150))
        {
            new Label(LocalizationText.Show("Title_Name"), 118, outline: Theme.OnTeal) { SmallestSize = Theme.TitleSize },
        });
        Add(new Box("Subtitle", at: (0, -136), size: (420, 70))
        {
            new Label(LocalizationText.Show("Title_Subtitle"), 50, outline: Theme.OnRed) { SmallestSize = Theme.SmallestSize },
        });
    }
}
