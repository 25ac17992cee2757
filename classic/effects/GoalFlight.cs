namespace Gildbrook.Classic.Effects;

/// <summary>A picture on its way to the goal's icon. The display counts down when it lands, and the level's result waits for that.</summary>
public sealed class GoalFlight : Pooled
{
    private const float SecondsPerCell = 0.1f;
    private const float GrowShare = 0.7f;
    private const float Bow = 2;

    /// <param name="secondsPerCell">Of the way, as the crow flies.</param>
    /// <param name="aside">How far to the right it starts out.</param>
    public static void Start(TileSlot from, string picture, string goalCode, float secondsPerCell = SecondsPerCell, float aside = 0)
    {
        App app = App.Current;
        BlockBoard board = BlockBoard.Instance;
        Pool<GoalFlight> pool = EffectFactory.Instance.Flights;
        GoalFlight flight = pool.Take(board.Object);
        flight.Icon.PictureName = picture;
        flight.ChangeLayer(BoardLayer.Effect4, 0);
        Vector2 start = from.Place - new Vector2(-aside, app.LooksRandom.NextFloat(0.5f, 1));
        Vector2 goal = GoalTargets.Find(goalCode);
        float seconds = Math.Max(secondsPerCell * Vector2.Distance(start, goal), 0.1f);
        flight.Object.LocalPosition = new Vector3(from.Place, 0);
        flight.Object.TweenPath([new Vector3(start, 0), new Vector3(goal, 0)], seconds).Ease(Ease.Linear);
        flight.Object.TweenScale(GameDefine.COLLECTING_MAX_SCALE, seconds * GrowShare);
        flight.Object.TweenScale(GoalTargets.EndScale, seconds * (1 - GrowShare)).Delay(seconds * GrowShare);

        Hold hold = GameManager.Instance.getController<LevelResultChecker>().AddCollectingEffect(goalCode);
        board.After(seconds, () =>
        {
            pool.Return(flight);
            Land(goalCode, hold);
        });
    }

    /// <summary>The same for what an effect shows: it takes a bow to the icon.</summary>
    /// <param name="hold">Of the result, taken when the piece was counted.</param>
    public static void Start(TileSlot from, string effectName, string trigger, string goalCode, Hold hold)
    {
        BlockBoard board = BlockBoard.Instance;
        Vector2 goal = GoalTargets.Find(goalCode);
        Effector effect = EffectFactory.Instance.GetEffectByName(effectName, board.Object);
        effect.Object.LocalPosition = new Vector3(from.Place, 0);
        effect.Play(trigger);
        effect.ChangeLayer(BoardLayer.Effect4, 0);
        float seconds = Math.Max(SecondsPerCell * Vector2.Distance(from.Place, goal), SecondsPerCell);
        effect.Object.PlayBezier(goal, Bow, seconds);
        board.After(seconds, () =>
        {
            EffectFactory.Instance.ReturnEffect(effect);
            Land(goalCode, hold);
        });
    }

    /// <summary>Something has reached its icon, whatever brought it there.</summary>
    public static void Land(string goalCode, Hold hold)
    {
        // Furniture is found whether the level asks for it or not.
        if (IngameDataStorage.Instance.IsGoalBlock(goalCode))
            IngameDataStorage.ShowCollected(goalCode, hasLanded: true);
        hold.Release();
    }
}
