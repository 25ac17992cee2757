namespace Gildbrook.Classic.Screens;

internal static class GoalPictures
{
    /// <summary>Returns the picture of a goal. Most goals use the picture that is named like their code.</summary>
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
