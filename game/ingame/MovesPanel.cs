using Gildbrook.Game.Content;

namespace Gildbrook.Game.Ingame;

/// <summary>Displays the moves left, above the number of the level. The last ones are red and pulse.</summary>
public sealed class MovesPanel : Box
{
    public const int FewMoves = 5;

    private const float CountScale = 0.78f;
    private const float BeatStrength = 0.1f;
    private const float BeatSeconds = 0.4f;
    private const float BeatInterval = 1.4f;

    private readonly Label _text = new("", Theme.MovesSize, outline: Theme.OnWood);
    private readonly Box _heart;
    private bool _isBeating;

    public MovesPanel(string level, (float X, float Y) at)
        : base("Moves", at)
    {
        _heart = new Box("Heart", size: (240, 130)) { _text };
        Count = new Box("Count", size: (240, 130)) { _heart };
        var count = new Box("Above the level", at: (0, 8), size: (240, 130)) { Count };
        count.LocalScale = new Vector3(CountScale, CountScale, 1);
        Add(new SidePanel("Panel", LocalizationText.Show("Ingame_Moves"), (0, 0), (282, 194))
        {
            count,
            new Box("Level", at: (0, 42), size: (230, 34), Anchor.Bottom) { new Label(level, 26, Theme.Ink) { SmallestSize = 18 } },
        });
    }

    /// <summary>Destination of won moves.</summary>
    public Box Count { get; }

    public void Show(int moves)
    {
        _text.Text = $"{moves}";
        bool areFew = moves <= FewMoves;
        (_text.Tint, _text.Outline) = areFew ? (Theme.Coral, Theme.OnRed) : (Color.White, Theme.OnWood);
        bool wasBeating = _isBeating;
        _isBeating = areFew && moves > 0;
        if (_isBeating && !wasBeating)
            Beat();
    }

    public void Bump() => Count.Bump(0.25f, 0.3f);

    private void Beat() => _heart.TweenNothing(BeatInterval).OnEnd(() =>
    {
        if (!_isBeating)
            return;

        _heart.Bump(BeatStrength, BeatSeconds);
        Beat();
    });
}
