using Gildbrook.Contract.Shop;
using Gildbrook.Game.Lobby.Shop;

namespace Gildbrook.Game.Lobby.League;

/// <summary>
/// Shows the content of a place's reward box for a moment. Add it after the table, so that it is drawn above it.
/// </summary>
internal sealed class RewardBubble : Box
{
    private const float ShownSeconds = 2;
    private const float Edge = 26;
    private const float BoxWidth = 60;

    private Box? _content;

    public RewardBubble()
        : base("Bubble", anchor: Anchor.Fill)
    {
    }

    /// <summary>Shows the content to the left of the row's box.</summary>
    public void Show(LeagueRankingItem row)
    {
        if (row.Reward is not { } reward)
            return;

        _content?.Destroy();
        ItemAmount[] items = reward.GetItems();
        float width = (items.Length * PackageItemPiece.Width) + (2 * Edge);
        Vector2 place = ToLocal(row.ToWorld(new Vector2((LeagueRankingItem.Width / 2) - 66 - BoxWidth, 0)));
        _content = new Box("Items", at: (place.X, place.Y), size: (width, PackageItemPiece.Height + (2 * Edge)), pivot: (1, 0.5f))
        {
            new Image("panel_tooltip") { TakesPointer = false },
            new Row(),
        };
        foreach (ItemAmount item in items)
            _content.Add(new PackageItemPiece(item));
        Add(_content);
        _content.Pop(0.25f);
        _content.TweenScale(0, 0.15f).Delay(ShownSeconds).Ease(Ease.InQuad).OnEnd(_content.Destroy);
    }
}
