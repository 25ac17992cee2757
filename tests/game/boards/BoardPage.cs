using System.Numerics;
using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Figures;
using Gildbrook.Engine.Particles;

namespace Gildbrook.Game.Tests.Boards;

/// <summary>
/// Describes a board at rest: which pictures are drawn where, and what a hit changes. Places are column and row, counted from 1
/// in the upper left corner.
/// </summary>
/// <param name="cells">Places of all cells.</param>
/// <param name="corner">The middle of the first cell on the screen.</param>
/// <param name="cellSize">Width of a cell on the screen.</param>
internal sealed class BoardPage(ShippedApp game, IReadOnlyList<Vector2> cells, Vector2 corner, float cellSize)
{
    /// <summary>Separates the source text of the level from the description of the board.</summary>
    private const string Heading = "pictures -> after a hit\n";

    private const string Folder = "boards";
    private const string Nothing = "nothing";
    private const float MinVisibleAlpha = 0.05f;

    /// <summary>Share of a clip after which it looks as at its end. At the end itself, some clips begin anew.</summary>
    private const float LastMoment = 0.9999f;

    public static IEnumerable<string> FindAll() => RecordedPage.FindAll(Folder, "*.board");

    /// <param name="describe">Gets the source text of the page's level, and returns the lines that describe its board.</param>
    public static void Check(string file, Func<string, IEnumerable<string>> describe) => RecordedPage.Check(Folder, file, page =>
    {
        string level = ReadLevel(page);
        return $"{level}{Heading}{string.Join('\n', describe(level))}\n";
    });

    /// <summary>Returns all words in the levels of all pages. They include the signs that stand for pieces.</summary>
    public static IEnumerable<string> ReadSigns() => FindAll()
        .SelectMany(static file => ReadLevel(RecordedPage.Read(Folder, file)).Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries));

    /// <summary>
    /// Returns lines with pictures from back to front, and the places where they are drawn. A picture is as large as a cell and
    /// not turned unless the line says otherwise.
    /// </summary>
    /// <param name="hit">Hits each piece once and waits until the board is at rest again.</param>
    public IEnumerable<string> Describe(Action? hit = null)
    {
        Dictionary<(string Part, Vector2 Place), string> before = Look();
        hit?.Invoke();
        Dictionary<(string Part, Vector2 Place), string> after = hit is null ? before : Look();
        return before.Keys.Union(after.Keys)
            .GroupBy(key => (Before: before.GetValueOrDefault(key, Nothing), After: after.GetValueOrDefault(key, Nothing)))
            .Select(static look => $"{(look.Key.Before == look.Key.After ? "" : $"{look.Key.Before} -> ")}{look.Key.After}: "
                + ListPlaces(look.Select(static key => key.Place)))
            .Prepend(FormattableString.Invariant($"The first cell is {cellSize:0.#} wide and at {corner.X:0.#},{corner.Y:0.#} on the screen."));
    }

    private static string ReadLevel(string page) => page.Split(Heading)[0];

    /// <summary>Lists places row by row. "2-4,1" stands for three neighbours.</summary>
    private static string ListPlaces(IEnumerable<Vector2> places)
    {
        var list = new List<string>();
        foreach (IGrouping<float, Vector2> row in places.GroupBy(static place => place.Y).OrderBy(static row => row.Key))
        {
            float[] columns = [.. row.Select(static place => place.X).Order()];
            for (int first = 0, last; first < columns.Length; first = last + 1)
            {
                last = first;
                while (last + 1 < columns.Length && columns[last + 1] == columns[last] + 1)
                    last++;
                string end = last > first ? FormattableString.Invariant($"-{columns[last]:0.##}") : "";
                list.Add(FormattableString.Invariant($"{columns[first]:0.##}{end},{row.Key:0.##}"));
            }
        }

        return string.Join(' ', list);
    }

    /// <summary>Describes the ground of each cell, what is in front of it, and all other pictures.</summary>
    private Dictionary<(string Part, Vector2 Place), string> Look()
    {
        HideMotion();
        var list = new DrawList();
        game.App.Screen.Draw(list);
        Sight[] sights = [.. list.Quads.ToArray().Where(static quad => quad.Tint.Alpha > MinVisibleAlpha).Select(See)];
        // What is behind the ground can't be seen in the cell.
        Dictionary<Vector2, Sight[]> piles = cells.ToDictionary(
            static cell => cell,
            cell => sights.SkipWhile(sight => sight.Place != cell).Where(sight => sight.Covers(cell)).ToArray());
        var looks = new Dictionary<(string, Vector2), string>();
        foreach ((Vector2 cell, Sight[] pile) in piles)
            looks.Add(("ground", cell), pile.FirstOrDefault()?.Name ?? Nothing);
        foreach ((Vector2 cell, Sight[] pile) in piles.Where(static pile => pile.Value.Length > 1))
            looks.Add(("piece", cell), string.Join(" + ", pile.Skip(1).Select(sight => sight.DescribeIn(cell))));
        foreach (Sight other in sights.Except(piles.Values.SelectMany(static pile => pile)))
            looks[(other.Name, other.Place)] = other.Name;
        return looks;
    }

    /// <summary>Hides the interface and particles, and stops all clips at their end.</summary>
    private void HideMotion()
    {
        foreach (Drawable drawable in game.App.Scenes.FindAll<Drawable>())
            drawable.IsVisible &= drawable is not Particles && !drawable.IsOfInterface();
        foreach (Figure figure in game.App.Scenes.FindAll<Figure>().Where(static figure => figure.IsRunning && figure.ClipName.Length > 0))
            figure.Freeze(figure.ClipName, LastMoment * figure.Design.FindClip(figure.ClipName)!.Length);
    }

    private Sight See(Quad quad)
    {
        Matrix3x2 place = quad.Place
            * Matrix3x2.CreateTranslation(-corner)
            * Matrix3x2.CreateScale(1 / cellSize, -1 / cellSize)
            * Matrix3x2.CreateTranslation(Vector2.One);
        place.Translation = new Vector2(MathF.Round(place.M31, 2), MathF.Round(place.M32, 2));
        float width = new Vector2(place.M11, place.M12).Length();
        string size = FormattableString.Invariant($" {width:0.##}x{-place.GetDeterminant() / width:0.##}");
        int turn = ((int)MathF.Round(MathF.Atan2(-place.M12, place.M11) * (180 / MathF.PI)) + 360) % 360;
        Color tint = quad.Tint;
        string name = game.Senses.NameOf(quad.Picture);
        if (size != " 1x1")
            name += size;
        if (turn != 0)
            name += $" {turn}°";
        if (tint with { Alpha = 1 } != Color.White)
            name += FormattableString.Invariant($" tint {tint.Red:0.##} {tint.Green:0.##} {tint.Blue:0.##}");
        if (tint.Alpha < 1)
            name += FormattableString.Invariant($" {100 * tint.Alpha:0}%");
        return new Sight(quad.IsGlow == 1 ? $"{name} glow" : name, place);
    }

    /// <param name="Name">The picture with its size, rotation and colour.</param>
    /// <param name="Area">Maps the picture to the cells.</param>
    private sealed record Sight(string Name, Matrix3x2 Area)
    {
        public Vector2 Place => Area.Translation;

        public bool Covers(Vector2 cell)
        {
            _ = Matrix3x2.Invert(Area, out Matrix3x2 toPicture);
            return Vector2.Abs(Vector2.Transform(cell, toPicture)) is { X: < 0.5f, Y: < 0.5f };
        }

        public string DescribeIn(Vector2 cell) => Place == cell ? Name : $"{Name} at {ListPlaces([Place])}";
    }
}
