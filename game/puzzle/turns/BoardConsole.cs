namespace Gildbrook.Game.Puzzle.Turns;

/// <summary>What developers do to a running level, in the player's turn only. None of it costs a move.</summary>
public sealed class BoardConsole(GameEngine engine)
{
    /// <summary>The follow-up matches that each of the four toasts praises.</summary>
    private static readonly int[] _combos = [3, 5, 8, 12];

    /// <summary>Wins the level and lets the moves that are left go off.</summary>
    public void PlayFinale() => Win(E_EngineState.PREFINALE);

    public void ClearLevel() => Win(E_EngineState.WAITFORSTABLETOSTARTFINALE);

    public void PopAll() => Act(GameBoardManager.Instance.PopAll);

    public void PopRandom() => Act(GameBoardManager.Instance.PopRandom);

    public void PopColor(int color) => Act(() => GameBoardManager.Instance.PopColor(color));

    /// <summary>Sets off every block of the kind.</summary>
    public void ConsolePopTarget(int type) => Act(() =>
    {
        foreach (BlockBase block in engine.Board!.GetBlocksByType((E_Blocktype)type))
        {
            if (block.IsPoppableState)
                block.SetPopByETC();
        }
    });

    public void ConsoleShuffle() => engine.Interfere(E_EngineState.SHUFFLE);

    /// <param name="type">1 to 4 praise, 5 tells of a shuffle.</param>
    public static void TestToast(int type)
    {
        if (type == 5)
            GameSceneEffectManager.Instance.AddShuffleEffect();
        else
            GameSceneEffectManager.Instance.AddComboToastEffect(_combos.ElementAtOrDefault(type - 1), isawaited: false);
    }

    private void Act(Action action)
    {
        if (engine.Interfere(E_EngineState.POSTSWAP))
            action();
    }

    private void Win(E_EngineState next)
    {
        if (engine.State != E_EngineState.USERTURN)
            return;

        foreach (CollectData goal in GameState.Instance.collectTargets)
            goal.Set(Math.Min(goal.currentRealCount, 0));
        engine.Interfere(next);
    }
}
