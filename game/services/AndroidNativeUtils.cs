namespace Gildbrook.Game.Services;

/// <summary>Functions that exist only on phones. On a desktop they do nothing.</summary>
public static class AndroidNativeUtils
{
    public static int GetMediaVolume() => 0;
}
