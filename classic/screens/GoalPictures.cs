namespace Gildbrook.Classic.Screens;

internal static class GoalPictures
{
    /// <summary>Most goals show the piece whose code they have.</summary>
    public static string Of(string goalCode) => goalCode switch
    {
        GameDefine.BLOCK_TOASTER_DEFAULT_CODE => "oto_toast",
        GameDefine.TILE_SPLASH_CODE => "tsp_splat",
        GameDefine.BLOCK_POPCORN => "opo1",
        GameDefine.BLOCK_ACRYLIC_DEFAULT_CODE => "oac2",
        GameDefine.BLOCK_ROPE_DEFAULT_CODE => "oro4",
        _ => goalCode,
    };
}
