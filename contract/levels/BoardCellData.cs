namespace Gildbrook.Contract.Levels;

/// <summary>The content of one cell in a level, read from a token such as "TA:BA.C3:LC.L2".</summary>
public sealed class BoardCellData
{
    private const string UnusedCell = "O";

    // The kinds for the letters A, B, C and so on. Kinds without a letter are created only by the game.
    private static readonly E_Tiletype[] _tiles = [E_Tiletype.NORMAL, E_Tiletype.PIPE];
    private static readonly E_TileLayeredType[] _floors = [E_TileLayeredType.GRASS, E_TileLayeredType.CARPET];
    private static readonly E_Blocktype[] _blocks =
    [
        E_Blocktype.NORMAL, E_Blocktype.BOOMERANG, E_Blocktype.HORIZONTAL, E_Blocktype.VERTICAL, E_Blocktype.BOMB,
        E_Blocktype.BRINGDOWN, E_Blocktype.BOX, E_Blocktype.RAINBOW, E_Blocktype.WOODBLOCK, E_Blocktype.SHIELD,
        E_Blocktype.BUBBLE, E_Blocktype.JACKINTHEBOX, E_Blocktype.BIGPLATE, E_Blocktype.GAMCHO,
    ];

    private static readonly E_BlockLayeredType[] _covers =
    [
        E_BlockLayeredType.SPRINGJAIL,
        E_BlockLayeredType.SLIME,
        E_BlockLayeredType.ICE,
    ];
    private static readonly E_MissionType[] _missions = [E_MissionType.GOLDBAR];

    public bool isNotUsing;
    public E_Tiletype tiletype;
    public GameBoardObjectParameter? tileparam;
    public E_TileLayeredType tilelayeredtype;
    public GameBoardObjectParameter? tilelayeredparam;
    public E_Blocktype blocktype;
    public GameBoardObjectParameter? blockparam;
    public E_BlockLayeredType blocklayeredtype;
    public GameBoardObjectParameter? blocklayeredparam;

    public static E_Tiletype ConvertServerTokenToClientEnumForTile(char kind) => KindOf(_tiles, kind);

    public static E_TileLayeredType ConvertServerTokenToClientEnumForTileLayered(char kind) => KindOf(_floors, kind);

    public static E_Blocktype ConvertServerTokenToClientEnumForBlock(char kind) => KindOf(_blocks, kind);

    public static E_BlockLayeredType ConvertServerTokenToClientEnumForBlockLayered(char kind) => KindOf(_covers, kind);

    public static E_MissionType ConvertServerTokenToClientEnumForETC(char kind) => KindOf(_missions, kind);

    /// <summary>Reads the objects from left to right. A second one of the same category replaces the first.</summary>
    public void ParseData(ReadOnlySpan<char> token)
    {
        if (token is UnusedCell)
        {
            isNotUsing = true;
            return;
        }

        foreach (Range item in token.Split(':'))
            ParseToken(token[item]);
    }

    public void ParseToken(ReadOnlySpan<char> item)
    {
        (char category, char kind, GameBoardObjectParameter parameter) = ParseObject(item);
        switch (category)
        {
            case 'T':
                (tiletype, tileparam) = (ConvertServerTokenToClientEnumForTile(kind), parameter);
                break;
            case 'Y':
                (tilelayeredtype, tilelayeredparam) = (ConvertServerTokenToClientEnumForTileLayered(kind), parameter);
                break;
            case 'B':
                (blocktype, blockparam) = (ConvertServerTokenToClientEnumForBlock(kind), parameter);
                break;
            case 'L':
                (blocklayeredtype, blocklayeredparam) = (ConvertServerTokenToClientEnumForBlockLayered(kind), parameter);
                break;
        }
    }

    /// <summary>Splits "BA.C3" into category, kind and parameters.</summary>
    internal static (char Category, char Kind, GameBoardObjectParameter Parameter) ParseObject(ReadOnlySpan<char> item)
    {
        int end = item.IndexOf('.');
        if (item.Length < 2 || end is 0 or 1)
            throw new LevelFormatException($"\"{item}\" is no object");

        var parameter = new GameBoardObjectParameter();
        if (end > 0)
            parameter.ParseData(item[(end + 1)..]);
        return (item[0], item[1], parameter);
    }

    /// <summary>Returns NONE for an unknown letter.</summary>
    private static T KindOf<T>(T[] kinds, char letter)
        where T : struct, Enum => letter >= 'A' && letter - 'A' < kinds.Length ? kinds[letter - 'A'] : default;
}
