namespace Gildbrook.Game.Puzzle.Items;

/// <summary>
/// A turn in which the player uses a tool instead of a move. The tool is chosen beside the board, then aimed at a cell
/// or put back.
/// </summary>
public sealed class ItemTurn
{
    private readonly GameEngine _engine;
    private readonly GameState _state = GameState.Instance;
    private GameItemBase? _item;

    public ItemTurn(GameEngine engine)
    {
        _engine = engine;
        _state.ITEM_SELECTED += OnItemSelected;
        _state.ITEM_CANCELED += OnItemCanceled;
    }

    public bool IsDone => _item?.IsDone == true;

    public void Destroy()
    {
        _state.ITEM_SELECTED -= OnItemSelected;
        _state.ITEM_CANCELED -= OnItemCanceled;
        _item?.Destroy();
    }

    public void Touch(BoardCell cell)
    {
        if (_item?.TryExecute(_engine.Board!, cell) != true)
            return;

        _state.IsItemTurn = true;
        _engine.Screens.EnableItemMode(false);
        _engine.BeginMove(E_EngineState.ITEM);
    }

    public void Complete()
    {
        _item?.Destroy();
        _item = null;
        _state.ItemExecuteComplete();
    }

    /// <summary>Refuses the choice while blocks are moving or another tool is active.</summary>
    private void OnItemSelected()
    {
        if (_engine.State != E_EngineState.USERTURN && (_engine.State != E_EngineState.ITEM || _item?.IsRunning == true))
        {
            _state.RefuseItem();
            return;
        }

        _item?.Destroy();
        _item = _state.CurrentItem == E_ItemsType.CROSSHAMMER ? new CrossHammerGameItem() : new SingleHammerGameItem();
        _engine.Screens.EnableItemMode(true);
        _engine.BeginItemTurn();
    }

    private void OnItemCanceled()
    {
        if (_item is null || _item.IsRunning)
            return;

        _item.Destroy();
        _item = null;
        _engine.Screens.EnableItemMode(false);
        _engine.CancelItemTurn();
    }
}
