namespace Gildbrook.Classic.Effects;

/// <summary>Builds up the board from its upper left corner at the start of a level, and lets it sink at the end.</summary>
public sealed class MapAppearAndDisAppearEffect : Component
{
    private const float GrowSeconds = 0.2f;
    private const float SecondsPerCell = 0.02f;
    private const float SinkSeconds = 0.8f;
    private const float SinkDepth = 20;

    /// <summary>Calls the action when all cells are visible.</summary>
    public void LevelStart(Action onComplete)
    {
        float last = 0;
        foreach (TileSlot slot in MapDataManager.Instance.GetAllSlots())
        {
            if (slot.currentState == TILE_SLOT_STATE.BLOCKING)
                continue;

            float delay = Vector2.Distance(slot.Place, new Vector2(0, GameDefine.CURRENT_MAX_ROW)) * SecondsPerCell;
            last = Math.Max(last, delay);
            Grow(slot.Object, delay);
            if (slot.getBlock() is { } block)
                Grow(block.Object, delay);
        }

        BlockBoard.Instance.After(last + GrowSeconds, onComplete);
    }

    public void LevelFinish(Action onComplete)
    {
        Object.TweenLocalY(Object.LocalPosition.Y - (SinkDepth * BlockBoard.PixelsPerCell), SinkSeconds).Ease(Ease.InBack);
        BlockBoard.Instance.After(SinkSeconds, onComplete);
    }

    private static void Grow(SceneObject item, float delay)
    {
        item.LocalScale = new Vector3(0, 0, 1);
        item.TweenScale(1, GrowSeconds).Delay(delay).Ease(Ease.OutBack);
    }
}
