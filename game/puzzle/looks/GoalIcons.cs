using System.Collections.Frozen;

namespace Gildbrook.Game.Puzzle.Looks;

/// <summary>Finds the pictures for the icon names of goals and spouts.</summary>
public static class GoalIcons
{
    public const string TemplatePrefix = "ICON_";

    /// <summary>Clip of a flying piece. The piece is small, so that many of them don't hide the board.</summary>
    public const string FlyClip = "FLY";

    public const string HiddenObject = "HIDDEN_OBJECT";

    /// <summary>Properties by icon name. Kinds with the same name have the same picture.</summary>
    private static readonly FrozenDictionary<string, PiecePropertyBase> _kinds = Properties.Pieces
        .Where(static kind => kind.iconnamebase.Length > 0)
        .DistinctBy(static kind => (kind.iconnamebase, kind.GoalPicture))
        .ToFrozenDictionary(static kind => kind.iconnamebase);

    private static readonly AppState<Dictionary<string, FigureDesign>> _designs = new(() => []);

    /// <summary>Returns the template of the goal's flying picture.</summary>
    public static string TemplateOf(CollectData goal) => TemplatePrefix + goal.GetIconTemplateString();

    internal static FigureDesign DesignOf(string template)
    {
        if (!_designs.Value.TryGetValue(template, out FigureDesign? design))
            _designs.Value[template] = design = MakeDesign(template);
        return design;
    }

    public static string PictureOf(CollectData goal) => PictureOf(goal.GetIconTemplateString());

    /// <summary>Returns the picture for a name such as "NORMAL_1" or "WOODBLOCK".</summary>
    public static string PictureOf(string iconName)
    {
        int end = iconName.LastIndexOf('_');
        if (int.TryParse(iconName.AsSpan(end + 1), out int color))
            iconName = iconName[..end];
        if (!_kinds.TryGetValue(iconName, out PiecePropertyBase? kind))
            return iconName == HiddenObject ? "goldbar_1x1" : "block_any";

        return color > 0 && kind.ColoredGoalPicture is { } colored ? colored(color) : kind.GoalPicture;
    }

    /// <summary>Returns the clip of a piece that flies at once.</summary>
    internal static Clip MakeFlight(string clip, string part, PictureKey[] pictures) => new(clip, 1)
    {
        new ClipTrack(part)
        {
            Pictures = pictures,
            Scale = [(0, 1), (0.07f, 1.2f), (0.25f, 0.6f, Ease.InOutSine), (0.65f, 0.6f), (0.95f, 1, Ease.InQuad)],
        },
    };

    private static FigureDesign MakeDesign(string template) => new(template)
    {
        Parts = [new FigurePart("body", PictureOf(template[TemplatePrefix.Length..]))],
        Clips = [MakeFlight(FlyClip, "body", [])],
    };
}
