namespace Gildbrook.Contract.Levels;

/// <summary>What a level puts on one cell, read from a token such as "TA:BA.C3:LC.L2".</summary>
public sealed class BoardCellData
{
    private const string UnusedCell = "O";

    private static readonly E_Blocktype[] _blocks =
    [
        E_Blocktype.NORMAL, E_Blocktype.BOOMERANG, E_Blocktype.HORIZONTAL, E_Blocktype.VERTICAL, E_Blocktype.BOMB,
        E_Blocktype.BRINGDOWN, E_Blocktype.BOX, E_Blocktype.RAINBOW, E_Blocktype.WOODBLOCK, E_Blocktype.SHIELD,
        E_Blocktype.BUBBLE, E_Blocktype.JACKINTHEBOX, E_Blocktype.BIGPLATE, E_Blocktype.GAMCHO,
    ];

    public bool isNotUsing;
    public E_Tiletype tiletype;
    public GameBoardObjectParameter? tileparam;
    public E_TileLayeredType tilelayeredtype;
    public GameBoardObjectParameter? tilelayeredparam;
    public E_Blocktype blocktype;
    public GameBoardObjectParameter? blockparam;
    public E_BlockLayeredType blocklayeredtype;
    public GameBoardObjectParameter? blocklayeredparam;

    public static E_Tiletype ConvertServerTokenToClientEnumForTile(char kind) => kind switch
    {
        'A' => E_Tiletype.NORMAL,
        'B' => E_Tiletype.PIPE,
        _ => E_Tiletype.NONE,
    };

    public static E_TileLayeredType ConvertServerTokenToClientEnumForTileLayered(char kind) => kind switch
    {
        'A' => E_TileLayeredType.GRASS,
        'B' => E_TileLayeredType.CARPET,
        _ => E_TileLayeredType.NONE,
    };

    public static E_Blocktype ConvertServerTokenToClientEnumForBlock(char kind) =>
        kind is >= 'A' and <= 'N' ? _blocks[kind - 'A'] : E_Blocktype.NONE;

    public static E_BlockLayeredType ConvertServerTokenToClientEnumForBlockLayered(char kind) => kind switch
    {
        'A' => E_BlockLayeredType.SPRINGJAIL,
        'B' => E_BlockLayeredType.SLIME,
        'C' => E_BlockLayeredType.ICE,
        _ => E_BlockLayeredType.NONE,
    };

    public static E_MissionType ConvertServerTokenToClientEnumForETC(char kind) =>
        kind == 'A' ? E_MissionType.GOLDBAR : E_MissionType.NONE;

    /// <summary>Objects apply from left to right; a second one of the same category replaces the first.</summary>
    public void ParseData(string token)
    {
        if (token == UnusedCell)
        {
            isNotUsing = true;
            return;
        }

        foreach (string item in token.Split(':'))
            ParseToken(item);
    }

    public void ParseToken(string item)
    {
        string[] pieces = item.Split('.');
        if (pieces[0].Length < 2)
            throw new LevelFormatException($"\"{item}\" is no object");

        char kind = pieces[0][1];
        var parameter = new GameBoardObjectParameter();
        parameter.ParseData(pieces.AsSpan(1));
        switch (pieces[0][0])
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
}
