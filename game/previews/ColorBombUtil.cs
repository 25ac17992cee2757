using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Previews;

/// <summary>
/// A tool for authors of levels. It covers the blocks of one colour with the shapes that make specials, and logs the
/// best solution found. Large crossings are placed first. Lines, squares and corners fill the rest.
/// </summary>
public sealed class ColorBombUtil : SingletonForSceneObject<ColorBombUtil>
{
    private const int SCORE_FOUR_BY_ONE = 1;
    private const int SCORE_TWO_BY_TWO = 1;
    private const int SCORE_FIVE_BY_ONE = 5;
    private const int SCORE_THREE_BY_THREE = 1;

    /// <summary>Max steps for each of the two searches, which would take minutes for a full area.</summary>
    private const int MaxSteps = 100_000;

    private const int Excluded = -1;

    /// <summary>Cells row by row: 0 for a free cell, else the number of the shape that covers it.</summary>
    private int[] _grid = [];
    private int[] _copyBestGrid = [];
    private int _maxScore;
    private int _patternuid;
    private int _steps;

    /// <summary>The number of the shape that covers each cell, after an examination. 0 for uncovered cells.</summary>
    public IReadOnlyList<int> BestGrid => _grid;

    /// <param name="pivot">Column and row of the area's lower left cell.</param>
    public void ExamineArea(Board board, (int Column, int Row) pivot, int colcount, int rowcount, int color)
    {
        _patternuid = 1;
        _grid = [.. Enumerable.Range(0, colcount * rowcount).Select(i =>
            board.getBoardCellByPos(pivot.Column + (i % colcount), pivot.Row + (i / colcount))?.block?.color == color ? 0 : Excluded)];
        Examine(MakeFirstPatterns(colcount));
        Examine(MakePatterns(colcount));
    }

    /// <summary>
    /// Returns shapes as offsets in the grid. They may continue in the next row: only the ends of the grid limit them.
    /// </summary>
    private static (int[] Cells, int Score)[] MakeFirstPatterns(int c) =>
    [
        ([-2, -1, 0, 1, 2, -c, -2 * c], 1),
        ([0, 1, 2, -c, -2 * c, c, 2 * c], 1),
        ([0, -1, -2, -c, -2 * c, c, 2 * c], 1),
        ([-2, -1, 0, 1, 2, c, 2 * c], 1),
    ];

    private static (int[] Cells, int Score)[] MakePatterns(int c) =>
    [
        ([0, 1, 2, 3], SCORE_FOUR_BY_ONE),
        ([0, c, 2 * c, 3 * c], SCORE_FOUR_BY_ONE),
        ([0, 1, 2, 3, 4], SCORE_FIVE_BY_ONE),
        ([0, 1, c, c + 1], SCORE_TWO_BY_TWO),
        ([0, 1, 2, -c, -2 * c], SCORE_THREE_BY_THREE),
        ([0, -1, -2, -c, -2 * c], SCORE_THREE_BY_THREE),
        ([0, 1, 2, c, 2 * c], SCORE_THREE_BY_THREE),
        ([0, -1, -2, c, 2 * c], SCORE_THREE_BY_THREE),
        ([0, -1, 1, -c, -2 * c], SCORE_THREE_BY_THREE),
        ([0, 1, 2, -c, c], SCORE_THREE_BY_THREE),
        ([0, -1, 1, c, 2 * c], SCORE_THREE_BY_THREE),
        ([0, -1, -2, c, -c], SCORE_THREE_BY_THREE),
    ];

    /// <summary>Places shapes in the grid. They stay there for the next search.</summary>
    private void Examine((int[] Cells, int Score)[] patterns)
    {
        (_maxScore, _steps, _copyBestGrid) = (0, 0, _grid);
        Examine(patterns, index: 0, score: 0, validpatterncount: 0);
        _grid = _copyBestGrid;
    }

    private void Examine((int[] Cells, int Score)[] patterns, int index, int score, int validpatterncount)
    {
        while (index < _grid.Length && _grid[index] != 0)
            index++;
        if (index == _grid.Length || ++_steps > MaxSteps)
        {
            RecordScore(score, validpatterncount);
            return;
        }

        foreach ((int[] cells, int worth) in patterns)
        {
            int number = ++_patternuid;
            if (TryCover(index, cells, number))
                Examine(patterns, index + 1, score + worth, validpatterncount + 1);
            foreach (int offset in cells)
            {
                if (IsInGrid(index + offset) && _grid[index + offset] == number)
                    _grid[index + offset] = 0;
            }
        }

        Examine(patterns, index + 1, score, validpatterncount);
    }

    private bool TryCover(int index, int[] cells, int number)
    {
        foreach (int offset in cells)
        {
            if (!IsInGrid(index + offset) || _grid[index + offset] != 0)
                return false;

            _grid[index + offset] = number;
        }

        return true;
    }

    private bool IsInGrid(int index) => index >= 0 && index < _grid.Length;

    private void RecordScore(int score, int validpatterncount)
    {
        if (score <= _maxScore)
            return;

        _maxScore = score;
        _copyBestGrid = [.. _grid];
        App.Log.Info($"{validpatterncount} shapes are worth {score}.", nameof(ColorBombUtil));
    }
}
