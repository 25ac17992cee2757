using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Puzzle.Effects;

/// <summary>Short effects on the board that nothing waits for, and its shake.</summary>
public sealed class GameEffectManager : SingletonForSceneObject<GameEffectManager>
{
    private const float StrongestShake = 30;
    private const int ShakeVibrato = 30;

    private readonly List<PoolItemContainer> _shown = [];
    private Tween? _shake;
    private int _shakeCount;

    /// <summary>What shakes: the board's container.</summary>
    public SceneObject? BoardContainer { get; set; }

    public void AddNormalPopEffect(float x, float y, int color) => Show(BlockColors.PopEffectOf(color), x, y);

    public void AddSpecialBlockMergeEffect(float x, float y) => Show("SPECIALBLOCKMERGE", x, y);

    /// <summary>Shows a template at a place in board units for as long as it lasts.</summary>
    public PoolItemContainer Show(string template, float x, float y, BoardLayer layer = BoardLayer.OuterEffects)
    {
        PoolItemContainer effect = IngameObjectPoolManager.Instance.GetItem(template);
        GameBoardDisplayManager.Instance.Add(effect.Skin, layer);
        effect.Skin.LocalPosition = new Vector3(x, y, 0);
        _shown.Add(effect);
        effect.Skin.TweenNothing(BoardTemplates.LengthOf(template)).OnEnd(() => End(effect));
        return effect;
    }

    /// <summary>Each shake that begins during another is stronger.</summary>
    public void ShakeBoard(float strength)
    {
        if (BoardContainer is not { } board)
            return;

        _shake?.Stop();
        board.LocalPosition = GameEngineConfig.BoardRest;
        _shakeCount++;
        _shake = board.TweenShake(Math.Min(_shakeCount * strength, StrongestShake), IngameSettings.SHAKE_TIME, ShakeVibrato)
            .OnEnd(StopShake);
    }

    public void Clear()
    {
        foreach (PoolItemContainer effect in _shown)
        {
            effect.Skin.StopTweens();
            effect.Release();
        }

        _shown.Clear();
        _shake?.Stop();
        StopShake();
    }

    private void End(PoolItemContainer effect)
    {
        _shown.Remove(effect);
        effect.Release();
    }

    private void StopShake()
    {
        _shake = null;
        _shakeCount = 0;
        if (!BoardContainer.IsMissing())
            BoardContainer.LocalPosition = GameEngineConfig.BoardRest;
    }
}
