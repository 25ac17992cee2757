using Gildbrook.Game.Content;

namespace Gildbrook.Game.Ingame;

/// <summary>A hint below the tools, shown while one of them is being aimed.</summary>
public sealed class AimHint : Box
{
    public AimHint((float X, float Y) at)
        : base("Aim", at, size: (290, 90), isShown: false)
    {
        Add(new Image("panel_tooltip") { TakesPointer = false });
        Add(new Box("Text", size: (-50, -30), anchor: Anchor.Fill)
        {
            new Label(LocalizationText.Show("Ingame_Tool_Aim"), Theme.BodySize) { SmallestSize = Theme.SmallestSize },
        });
    }
}
