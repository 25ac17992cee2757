namespace Gildbrook.Game.Previews;

/// <summary>Shows red blocks and the shapes that the match search finds in them, each with its own number and colour.</summary>
internal sealed class PackingShow : Component
{
    private const int Red = 1;
    private const int FirstRow = 3;

    /// <summary>A crossing, a line of five, a square and a corner, from the top row down.</summary>
    private static readonly string[] _area =
    [
        "..#.....",
        "..#..##.",
        "#####.##",
        "......##",
        "#####..#",
        ".....###",
    ];

    private static readonly Color[] _colors = [Theme.OnTeal, Theme.OnAmber, Theme.OnGreen, Theme.Ink, Theme.OnGrey];

    protected override void OnStarted() => StartRoutine(Examine());

    private static IEnumerator<Wait> Examine()
    {
        yield return Wait.Until(SkillShow.IsTurn);
        Board board = SkillShow.FindTurn()!.Board!;
        int columns = _area[0].Length;
        foreach (BoardCell cell in board.Cells.Where(static cell => cell.isUsing))
        {
            int row = _area.Length - 1 - (cell.Row - FirstRow);
            bool isRed = row >= 0 && row < _area.Length && cell.Col < columns && _area[row][cell.Col] == '#';
            MatchShow.Paint(cell, isRed ? Red : 2 + ((cell.Col + (2 * cell.Row)) % 4));
        }

        ColorBombUtil.Instance.ExamineArea(board, (0, FirstRow), columns, _area.Length, Red);
        IReadOnlyList<int> grid = ColorBombUtil.Instance.BestGrid;
        List<int> shapes = [.. grid.Where(static shape => shape > 0).Distinct()];
        var canvas = new Canvas("Shapes", order: 100);
        for (int i = 0; i < grid.Count; i++)
        {
            if (grid[i] <= 0)
                continue;

            int shape = shapes.IndexOf(grid[i]);
            Vector2 place = board.getBoardCellByPos(i % columns, FirstRow + (i / columns))!.GetWorldPosition();
            Vector2 onCanvas = App.Current.Screen.View.WorldToScreen(place) - (new Vector2(Screen.Width, Screen.Height) / 2);
            canvas.Add(new Box($"Cell{i}", at: (onCanvas.X, onCanvas.Y), size: (98, 98))
            {
                new Image(Picture.White) { Tint = _colors[shape % _colors.Length].Fade(0.5f), TakesPointer = false },
                new Label($"{shape + 1}", 56, outline: Theme.OnDark),
            });
        }

        App.Current.Scenes.Add(canvas);
    }
}
