namespace Gildbrook.Contract.Rules;

/// <summary>One step of a tutorial in a level. Cells are written column "_" row and joined by "^".</summary>
public sealed class TutorialIngameData
{
    public int tid;
    public int gid;
    public int order;
    public string text_key = "";
    public string blocker_position = "";

    /// <summary>1: ends with the player's swap, 0: with a tap.</summary>
    public int is_action;
    public int text_location;
    public string text_location_y = "";
    public string finger_position = "";
    public string arrow_position = "";
    public int item_index;
    public int app_event_num;

    /// <summary>2: about an item or a booster.</summary>
    public int t_type;
}
