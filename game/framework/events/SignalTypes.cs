namespace Gildbrook.Game.Framework.Events;

public static class SignalTypes
{
    public const string OPEN_SLOT_WINDOW = "Open_slot_window";
    public const string CLOSE_SLOT_WINDOW = "Close_slot_window";
    public const string UPDATE_GOAL_BLOCK_DISPLAY = "Update_goal_block_display";

    /// <summary>Sent with true for the first lobby of the run.</summary>
    public const string INITIAL_POPUPS_CLOSED = "Initial_popups_closed";
}
