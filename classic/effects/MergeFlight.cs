namespace Gildbrook.Classic.Effects;

/// <summary>Moves the picture of a matched block into the special created by the match.</summary>
public static class MergeFlight
{
    public static void Start(TileSlot from, TileSlot to, string picture, float delay, float seconds)
    {
        BlockBoard board = BlockBoard.Instance;
        Pool<GoalFlight> pool = EffectFactory.Instance.Flights;
        GoalFlight flight = pool.Take(board.Object);
        flight.Icon.PictureName = picture;
        flight.ChangeLayer(BoardLayer.Block, 0);
        flight.Object.LocalPosition = new Vector3(from.Place, 0);
        flight.Object.TweenLocalPosition(new Vector3(to.Place, 0), seconds).Delay(delay).Ease(Ease.InSine);
        board.After(delay + seconds, () => pool.Return(flight));
    }
}
