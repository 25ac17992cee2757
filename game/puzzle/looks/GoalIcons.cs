namespace Gildbrook.Game.Puzzle.Looks;

/// <summary>The pictures behind the icon names of goals and spouts.</summary>
public static class GoalIcons
{
    public const string TemplatePrefix = "ICON_";

    /// <summary>On its way a piece is small, so that the board can be seen through the crowd.</summary>
    public const string FlyClip = "FLY";

    private static readonly AppState<Dictionary<string, FigureDesign>> _designs = new(() => []);

    /// <summary>The template that shows the goal's picture on its way.</summary>
    public static string TemplateOf(CollectData goal) => TemplatePrefix + goal.GetIconTemplateString();

    internal static FigureDesign DesignOf(string template)
    {
        if (!_designs.Value.TryGetValue(template, out FigureDesign? design))
            _designs.Value[template] = design = MakeDesign(template);
        return design;
    }

    public static string PictureOf(CollectData goal) => PictureOf(goal.GetIconTemplateString());

    /// <summary>From a name such as "NORMAL_1" or "WOODBLOCK".</summary>
    public static string PictureOf(string iconName)
    {
        string[] words = iconName.Split('_');
        bool hasColor = int.TryParse(words[^1], out int color);
        return string.Join('_', hasColor ? words[..^1] : words) switch
        {
            "NORMAL" => hasColor ? BlockColors.SkinOf(color) : "block_any",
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
            "GAMCHO" => hasColor ? $"obstacle_group_{color}" : "part_bird",
            "CARPET" => "tile_carpet",
            "ROPE" => "obstacle_jail_1",
            "ICE" => "obstacle_ice_2",
            "HIDDEN_OBJECT" => "goldbar_1x1",
            _ => "block_any",
        };
    }

    private static FigureDesign MakeDesign(string template) => new(template)
    {
        Parts = [new FigurePart("body", PictureOf(template[TemplatePrefix.Length..]))],
        Clips = [new Clip(FlyClip, 1) { new ClipTrack("body") { Scale = [(0, 1), (0.07f, 1.2f), (0.25f, 0.6f, Ease.InOutSine), (0.65f, 0.6f), (0.95f, 1, Ease.InQuad)] } }],
    };
}
