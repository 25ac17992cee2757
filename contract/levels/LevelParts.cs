namespace Gildbrook.Contract.Levels;

/// <summary>A goal, such as "BA.C1:20" for 20 red blocks. The kind is a value of the category's enumeration.</summary>
/// <param name="Category">T, Y, B, L or M.</param>
/// <param name="Color">−1 for any colour.</param>
public readonly record struct LevelGoal(char Category, int Kind, int Color, int Count);

/// <summary>The first blocks that the spawner of a column sends, in this order.</summary>
public sealed record LevelPreset(int Column, IReadOnlyList<BoardCellData> Blocks);

/// <summary>A conveyor belt. Its path consists of the letters L, R, U and D.</summary>
public sealed record LevelBelt(BoardPlace Start, string Path)
{
    /// <summary>One letter for each direction, in the order of <see cref="BoardPlace.Step"/>.</summary>
    internal const string Letters = "DRUL";
}

/// <summary>The pieces that a spawner sends besides ordinary blocks.</summary>
public sealed record LevelGenerator(BoardPlace Place, IReadOnlyList<GeneratorChoice> Choices);

public sealed record GeneratorChoice(char Category, char KindLetter, GameBoardObjectParameter Parameter, int MaxCount, int Weight)
{
    /// <summary>NONE when the choice is not a block.</summary>
    public E_Blocktype Block => Category == 'B' ? BoardCellData.ConvertServerTokenToClientEnumForBlock(KindLetter) : E_Blocktype.NONE;

    /// <summary>The cover of an ordinary block, or NONE.</summary>
    public E_BlockLayeredType Cover =>
        Category == 'L' ? BoardCellData.ConvertServerTokenToClientEnumForBlockLayered(KindLetter) : E_BlockLayeredType.NONE;
}

/// <summary>Gold bars of the same size. Each pivot is the upper left cell of a bar.</summary>
public sealed record LevelBarGroup(IReadOnlyList<BoardPlace> Pivots, int Width, int Height)
{
    /// <summary>The sizes for which there is a picture.</summary>
    internal static readonly (int Width, int Height)[] DrawnSizes = [(1, 1), (2, 1), (1, 2), (2, 2), (3, 2), (2, 3)];
}
