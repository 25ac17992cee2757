namespace Gildbrook.Contract.Rules;

/// <summary>One step of a tutorial in a level. Cells are written as column "_" row and separated by "^".</summary>
public sealed class TutorialIngameData
{
    public int tid;
    public int gid;
    public int order;
    public string text_key = "";
    public string blocker_position = "";

    /// <summary>1 when the player's swap ends the step, 0 when a click does.</summary>
    public int is_action;
    public int text_location;
    public string text_location_y = "";
    public string finger_position = "";
    public string arrow_position = "";
    public int item_index;
    public int app_event_num;

    /// <summary>2 when the step is about an item or a booster.</summary>
    public int t_type;
}
