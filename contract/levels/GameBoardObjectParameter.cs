namespace Gildbrook.Contract.Levels;

/// <summary>What a level says of one object; −1 where it says nothing and the kind's own default holds.</summary>
public sealed class GameBoardObjectParameter
{
    /// <summary>Health.</summary>
    public int L = -1;

    /// <summary>Colour, or the group of a crate; on a tile 1 makes an exit for cans.</summary>
    public int C = -1;

    /// <summary>Direction; on a tile the way blocks fall: 0 south, 1 east, 2 north, 3 west.</summary>
    public int D = -1;

    /// <summary>Distance or heading; on a tile 1 or 2 makes a spawner.</summary>
    public int S = -1;

    /// <summary>Reads tokens such as "C3.L2"; only the first digit counts, and a later token of the same letter wins.</summary>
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
