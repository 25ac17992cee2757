using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Ingame.Popups;

namespace Gildbrook.Game.Previews;

/// <summary>Repeats one move on a board: swaps two special blocks, or activates one.</summary>
internal sealed class SkillShow(E_Blocktype first, E_Blocktype second) : Component
{
    private const float Pause = 0.5f;

    protected override void OnStarted() => StartRoutine(PlayAll());

    private IEnumerator<Wait> PlayAll()
    {
        while (true)
        {
            yield return Wait.Until(IsTurn);
            Place(first, 0);
            if (second != E_Blocktype.NORMAL)
                Place(second, 1);
            yield return Wait.Seconds(Pause);

            if (FindTurn() is not { } engine)
                continue;

            if (first == E_Blocktype.BIGBONUSBOMB)
                new BoardConsole(engine).CombineBombs(Cell(engine, 1), Cell(engine, 0));
            else if (first == E_Blocktype.BONUSBOMB)
                new BoardConsole(engine).PlaceBonusBomb(Cell(engine, 0));
            else if (second == E_Blocktype.NORMAL && Cell(engine, 0).IsActivatableByDoubleClick)
                engine.DoubleClick(Cell(engine, 0));
            else if (first == E_Blocktype.TOYBALL)
                engine.Swap(Cell(engine, 0), Cell(engine, 1));
            else
                engine.Swap(Cell(engine, 1), Cell(engine, 0));
        }
    }

    /// <summary>
    /// Whether the board is ready for the next move. Ignores goals, because their flights would only delay the show.
    /// </summary>
    internal static bool IsTurn()
    {
        if (PopupManager.Instance.GetActivePopup() is PopUpForIngame page)
            page.Close();
        return FindTurn() is not null;
    }

    internal static GameEngine? FindTurn() =>
        App.Current.Scenes.Find<GameEngine>() is { State: E_EngineState.USERTURN } engine ? engine : null;

    internal static BoardCell Cell(GameEngine engine, int columns, int rows = 0)
    {
        GameState state = GameState.Instance;
        return engine.Board!.getBoardCellByPos(((state.mincol + state.maxcol) / 2) + columns, ((state.minrow + state.maxrow) / 2) + rows)!;
    }

    private static void Place(E_Blocktype kind, int offset) =>
        Cell(FindTurn()!, offset).Replace(GameBoardManager.Instance.AllocBlock(kind, null)!);
}
