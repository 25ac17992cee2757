using Gildbrook.Game.Content;

namespace Gildbrook.Game.Lobby.Rewards;

/// <summary>A ribbon with the number of the level, below the stage.</summary>
internal sealed class LevelRibbon : Box
{
    private const float FullWidth = 400;
    private const float RolledWidth = 200;

    /// <summary>Width of the ribbon's flat part, which has the text.</summary>
    private const float FlatWidth = 240;

    private readonly Box _words;

    public LevelRibbon(int level, bool isRolled = false)
        : base("Ribbon", at: (0, -140), size: (FullWidth, 116))
    {
        Add(new Image("reward_ribbon"));
        Add(_words = new Box("Level", at: (0, 9), size: (FlatWidth, 60))
        {
            new Label(LocalizationText.Show("Level_Title", level), 40, outline: Theme.OnRed) { SmallestSize = Theme.SmallestSize },
        });
        if (isRolled)
            Unroll(RolledWidth);
    }

    public void Unroll() => this.TweenValue(static () => RolledWidth, Unroll, FullWidth, 0.25f);

    /// <summary>Sets the width of the ribbon. The text is scaled with it.</summary>
    private void Unroll(float width)
    {
        Size = Size with { X = width };
        float share = (width - FullWidth + FlatWidth) / FlatWidth;
        _words.LocalScale = new Vector3(share, share, 1);
    }
}
