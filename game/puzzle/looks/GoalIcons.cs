namespace Gildbrook.Game.Puzzle.Looks;

/// <summary>The pictures behind the icon names of goals and spouts.</summary>
public static class GoalIcons
{
    public const string TemplatePrefix = "ICON_";

    private static readonly string[] _colors = ["red", "yellow", "green", "magenta", "navy", "blue"];

    /// <summary>The template that shows the goal's picture on its way.</summary>
    public static string TemplateOf(CollectData goal) => TemplatePrefix + goal.GetIconTemplateString();

    public static string PictureOf(CollectData goal) => PictureOf(goal.GetIconTemplateString());

    /// <summary>From a name such as "NORMAL_1" or "WOODBLOCK".</summary>
    public static string PictureOf(string iconName)
    {
        string[] words = iconName.Split('_');
        bool hasColor = int.TryParse(words[^1], out int color);
        return string.Join('_', hasColor ? words[..^1] : words) switch
        {
            "NORMAL" => hasColor ? $"block_{_colors[Math.Clamp(color, 1, _colors.Length) - 1]}" : "block_any",
            "VERTICAL" => "special_line_v",
            "HORIZONTAL" => "special_line_h",
            "BOMB" => "special_bomb",
            "WILD" => "special_rainbow",
            "PLANE" => "special_boomerang",
            "BRINGDOWN" => "bringdown",
            "SLIME_BEAR" => "part_bear",
            "WOODBLOCK" => "obstacle_woodbox_3",
            "SHIELD" => "obstacle_shield_1",
            "BUBBLE" => "obstacle_bubble",
            "JACKINTHEBOX" => "obstacle_truck_right",
            "BIGPLATE" => "part_cake",
            "GAMCHO" => $"obstacle_group_{(hasColor ? color : 1)}",
            "CARPET" => "tile_carpet",
            "ROPE" => "obstacle_jail_1",
            "ICE" => "obstacle_ice_2",
            "HIDDEN_OBJECT" => "goldbar_1x1",
            _ => "block_any",
        };
    }
}
