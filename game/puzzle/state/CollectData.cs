namespace Gildbrook.Game.Puzzle.State;

/// <summary>One goal of the running level with its two counts.</summary>
public sealed class CollectData(LevelGoal goal)
{
    /// <summary>Raised when the shown count is set.</summary>
    public event Action? VALUE_CHANGED;

    public char Category { get; } = goal.Category;

    /// <summary>A value of the category's enumeration.</summary>
    public int Kind { get; } = goal.Kind;

    /// <summary>−1 for any colour. Every can counts, whatever colour the level names.</summary>
    public int targetcolor { get; } = goal is { Category: 'B', Kind: (int)E_Blocktype.BRINGDOWN } ? -1 : goal.Color;

    /// <summary>Shown; falls when a collected piece has flown to the goal's panel.</summary>
    public int currentcount
    {
        get;
        set
        {
            field = value;
            VALUE_CHANGED?.Invoke();
        }
    } = goal.Count;

    /// <summary>Falls when a piece is collected. The level is cleared on these.</summary>
    public int currentRealCount { get; set; } = goal.Count;

    /// <summary>Where collected pieces fly to, in the world; set by the panel that shows the goal.</summary>
    public SceneObject? targetUI { get; set; }

    public bool CheckTarget(char category, int kind, int color) =>
        category == Category && kind == Kind && (targetcolor == -1 || targetcolor == color);

    public bool IsNormalBlock() => Category == 'B' && Kind == (int)E_Blocktype.NORMAL;

    /// <summary>Without a flight: both counts at once.</summary>
    public void Add(int count)
    {
        currentRealCount += count;
        currentcount += count;
    }

    public void Set(int count)
    {
        currentRealCount = count;
        currentcount = count;
    }

    /// <summary>The icon's name without its "ICON_".</summary>
    public string GetIconTemplateString()
    {
        string name = Category switch
        {
            'B' => Properties.Of((E_Blocktype)Kind)?.iconnamebase ?? "",
            'L' => Properties.Of((E_BlockLayeredType)Kind)?.iconnamebase ?? "",
            'Y' => Properties.Of((E_TileLayeredType)Kind)?.iconnamebase ?? "",
            'M' => GoalIcons.HiddenObject,
            _ => "",
        };
        return targetcolor == -1 ? name : $"{name}_{targetcolor}";
    }
}
