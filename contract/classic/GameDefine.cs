namespace Gildbrook.Contract.Classic;

/// <summary>Codes and timings of the classic board. Times are in seconds, distances in cells.</summary>
public static class GameDefine
{
    public const int MAX_COL = 9;
    public const int MAX_ROW = 9;
    public const int CURRENT_MAX_COL = 8;
    public const int CURRENT_MAX_ROW = 8;
    public const float TILE_ROW_INTERVAL = 1;

    /// <summary>The squared distance that a falling block keeps from the one below it.</summary>
    public const float BLOCK_DROP_DISTANCE = .95f;

    public const string ROCKET = "R";
    public const string TNT = "T";
    public const string UFO = "UFO";
    public const string BOOMERANG = "B";
    public const string BOOMERANG_X2 = "boox2";
    public const string RocketBoomerang = "r_boo";
    public const string TNTBoomerang = "t_boo";
    public const string RocketX2 = "13";
    public const string TNT_Rocket = "14";
    public const string TNTX2 = "15";
    public const string UFO_Rocket = "16";
    public const string UFO_TNT = "17";
    public const string UFOX2 = "18";
    public const string UFO_Boomerang = "19";
    public const string UFO_General = "20";

    /// <summary>An open cell without a piece that stays locked until the first drop.</summary>
    public const string BLOCK_LOCKED = "bla";

    /// <summary>A place that is not a cell of the board.</summary>
    public const string BLOCK_NONE = "0";
    public const string BLOCK_RANDOM = "br";

    public const string BLOCK_WOOD_DEFAULT_CODE = "ot";
    public const string BLOCK_TOASTER_DEFAULT_CODE = "oto";
    public const string BLOCK_CUSHION = "ocu";
    public const string BLOCK_ACRYLIC_DEFAULT_CODE = "oac";
    public const string BLOCK_PUDDING_DEFAULT_CODE = "opu";
    public const string BLOCK_ROPE_DEFAULT_CODE = "oro";
    public const string BLOCK_BUBBLE = "obu";
    public const string BLOCK_CHERRY = "och";
    public const string BLOCK_FLAMINGO = "brf";
    public const string BLOCK_POPCORN = "opo";
    public const string TILE_SPLASH_CODE = "tsp";
    public const string TILE_WATER = "twa";
    public const string TILE_PIPE = "tpi";
    public const string TILE_HIDE_COVER_CODE = "th";
    public const string TILE_HIDE_SOFA_CODE1 = "tsf1";
    public const string TILE_HIDE_SOFA_CODE2 = "tsf2";

    /// <summary>Time that a rocket takes from one cell to the next.</summary>
    public const float ROCKET_INTERVAL = .05f;
    public const float ROCKET_LOCK_TIME = .3f;
    public const float TNT_ROCKET_LOCK_TIME = 1;
    public const float TNT_LOCK_TIME = .7f;
    public const float SWAP_DURATION = .2f;
    public const float WILD_LINE_EFFECT_DURATION = .2f;

    public const float COLLECTING_MAX_SCALE = 1.5f;

    public const int COLLECT_MODE = 0;
    public const int BRING_DOWN_MODE = 1;
    public const int TILE_MODE = 2;
    public const int SPLASH_MODE = 3;

    /// <summary>Returns the name of a mode in statistics, or an empty text for an unknown mode.</summary>
    public static string GetGameModeString(int mode) => mode switch
    {
        COLLECT_MODE => "COLLECT_MODE",
        BRING_DOWN_MODE => "BRING_DOWN_MODE",
        TILE_MODE => "COLLECTTILE_MODE_MODE",
        SPLASH_MODE => "SPLASH_MODE",
        _ => "",
    };

    /// <summary>Whether the code is an ordinary block of one colour, "b1" to "b7".</summary>
    public static bool IsGeneralBlockCode(string code) => code is ['b', >= '1' and <= '7'];
}
