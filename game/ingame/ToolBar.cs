using Gildbrook.Contract.Player;
using Gildbrook.Game.Data.Network;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Ingame;

/// <summary>The hammers beside the board. A chosen one waits for its cell, and clicking it again puts it back.</summary>
public sealed class ToolBar : Box
{
    private readonly GameState _state = GameState.Instance;
    private readonly ToolSlot[] _slots;
    private readonly Action<int> _openShop;

    /// <param name="openShop">Called with the id of a tool that has run out.</param>
    public ToolBar(Action<int> openShop)
        : base("Tools", at: (0, -16), size: (220, 440))
    {
        _openShop = openShop;
        _slots =
        [
            MakeSlot(Enum_ItemIID.Hammer, _state.leveldata.hasIngameItemPermission(0)),
            MakeSlot(Enum_ItemIID.Rocket_V, _state.leveldata.hasIngameItemPermission(1)),
        ];
        Add(new Column { Gap = 14 });
        foreach (ToolSlot slot in _slots)
            Add(slot);
        Add(new Watcher(this));
    }

    public void EnableButtons(bool areUsable)
    {
        foreach (ToolSlot slot in _slots)
        {
            slot.Button.IsInteractable = areUsable;
            slot.Refresh();
        }
    }

    /// <summary>
    /// Puts the chosen tool back and enables the board and the other buttons. Returns false when no tool was chosen.
    /// </summary>
    public bool PutBack()
    {
        if (_state.CurrentItem == E_ItemsType.NONE || _state.IsItemTurn)
            return false;

        _state.CurrentItem = E_ItemsType.NONE;
        ShowChosen();
        return true;
    }

    /// <summary>Uses up the chosen tool. Called when it has struck or has won the level, and counts it only once.</summary>
    public void UseUp()
    {
        if (Array.Find(_slots, static slot => slot.IsChosen) is not { } used)
            return;

        if (!LevelTrial.IsRunning)
            NetworkMessageFunctions.Net_IngameItemUse((int)used.Item);
        used.IsChosen = false;
    }

    private static E_ItemsType TypeOf(ToolSlot slot) =>
        slot.Item == Enum_ItemIID.Hammer ? E_ItemsType.SINGLEHAMMER : E_ItemsType.CROSSHAMMER;

    private ToolSlot MakeSlot(Enum_ItemIID item, bool isAllowed) => new($"Tool{item}", item, ItemPictures.Of((int)item), isAllowed, Press);

    private void Press(ToolSlot slot)
    {
        if (!slot.IsAllowed)
        {
            slot.Refuse();
            return;
        }

        bool wasChosen = slot.IsChosen;
        PutBack();
        if (slot.Count <= 0 && !LevelTrial.IsRunning)
        {
            _openShop((int)slot.Item);
        }
        else if (!wasChosen)
        {
            _state.CurrentItem = TypeOf(slot);
            ShowChosen();
        }
    }

    private void ShowChosen()
    {
        foreach (ToolSlot slot in _slots)
            slot.IsChosen = _state.CurrentItem == TypeOf(slot);
    }

    private sealed class Watcher(ToolBar bar) : Component
    {
        protected override void OnEnabled() => bar._state.ITEM_COMPLETED += bar.UseUp;

        protected override void OnDisabled() => bar._state.ITEM_COMPLETED -= bar.UseUp;
    }
}
