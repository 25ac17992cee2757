using Gildbrook.Game.Content;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Ingame;

/// <summary>The moves that are left, above the name of the level.</summary>
public sealed class MovesPanel : Box
{
    private const float CountScale = 0.78f;

    private readonly Label _text = new("", Theme.MovesSize, Theme.Coral, Theme.OnRed);

    public MovesPanel(string level, (float X, float Y) at)
        : base("Moves", at)
    {
        Count = new Box("Count", size: (240, 130)) { _text };
        var count = new Box("Above the level", at: (0, 8), size: (240, 130)) { Count };
        count.LocalScale = new Vector3(CountScale, CountScale, 1);
        Add(new SidePanel("Panel", LocalizationText.Show("Ingame_Moves"), (0, 0), (282, 194))
        {
            count,
            new Box("Level", at: (0, 42), size: (230, 34), Anchor.Bottom) { new Label(level, 26, Theme.Ink) { SmallestSize = 18 } },
        });
    }

    /// <summary>Where won moves land.</summary>
    public Box Count { get; }

    public void Show(int moves) => _text.Text = $"{moves}";

    public void Bump() => Count.Bump(0.25f, 0.3f);
}
