namespace Gildbrook.Contract.Levels;

/// <summary>One goal: "BA.C1:20" is 20 red blocks. The kind is a value of the category's enumeration.</summary>
/// <param name="Category">T, Y, B, L or M.</param>
/// <param name="Color">−1 for any.</param>
public readonly record struct LevelGoal(char Category, int Kind, int Color, int Count);

/// <summary>What the spawner at the top of a column sends first, in this order.</summary>
public sealed record LevelPreset(int Column, IReadOnlyList<BoardCellData> Blocks);

/// <summary>The path is a run of the letters L, R, U and D.</summary>
public sealed record LevelBelt(BoardPlace Start, string Path)
{
    /// <summary>One for each direction, in the order of <see cref="BoardPlace.Step"/>.</summary>
    internal const string Letters = "DRUL";
}

/// <summary>What a spawner sends besides ordinary blocks.</summary>
public sealed record LevelGenerator(BoardPlace Place, IReadOnlyList<GeneratorChoice> Choices);

public sealed record GeneratorChoice(char Category, char KindLetter, GameBoardObjectParameter Parameter, int MaxCount, int Weight)
{
    /// <summary>NONE for what is no block.</summary>
    public E_Blocktype Block => Category == 'B' ? BoardCellData.ConvertServerTokenToClientEnumForBlock(KindLetter) : E_Blocktype.NONE;

    /// <summary>On an ordinary block. NONE for what is no cover.</summary>
    public E_BlockLayeredType Cover => Category == 'L' ? BoardCellData.ConvertServerTokenToClientEnumForBlockLayered(KindLetter) : E_BlockLayeredType.NONE;
}

/// <summary>Gold bars of one size; each pivot is an upper left cell.</summary>
public sealed record LevelBarGroup(IReadOnlyList<BoardPlace> Pivots, int Width, int Height)
{
    /// <summary>Only these have a picture.</summary>
    internal static readonly (int Width, int Height)[] DrawnSizes = [(1, 1), (2, 1), (1, 2), (2, 2), (3, 2), (2, 3)];
}
