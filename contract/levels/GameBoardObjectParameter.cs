namespace Gildbrook.Contract.Levels;

/// <summary>Parameters of an object in a level. −1 stands for the default of its kind.</summary>
public sealed class GameBoardObjectParameter
{
    /// <summary>Health.</summary>
    public int L = -1;

    /// <summary>Colour, or the group of a crate. On a tile, 1 makes it an exit for cans.</summary>
    public int C = -1;

    /// <summary>Direction. On a tile, the direction in which blocks fall: 0 south, 1 east, 2 north, 3 west.</summary>
    public int D = -1;

    /// <summary>Distance or heading. On a tile, 1 or 2 makes it a spawner.</summary>
    public int S = -1;

    /// <summary>
    /// Reads tokens such as "C3.L2". Only the first digit is used, and a later token with the same letter replaces an
    /// earlier one.
    /// </summary>
    public void ParseData(ReadOnlySpan<char> tokens)
    {
        foreach (Range range in tokens.Split('.'))
        {
            ReadOnlySpan<char> token = tokens[range];
            if (token.Length < 2)
                continue;

            int value = char.IsAsciiDigit(token[1]) ? token[1] - '0' : -1;
            switch (token[0])
            {
                case 'L':
                    L = value;
                    break;
                case 'C':
                    C = value;
                    break;
                case 'D':
                    D = value;
                    break;
                case 'S':
                    S = value;
                    break;
            }
        }
    }
}
