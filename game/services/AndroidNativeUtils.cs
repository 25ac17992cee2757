namespace Gildbrook.Game.Services;

/// <summary>What only a phone's own utilities know. A desktop has none of them.</summary>
public static class AndroidNativeUtils
{
    public static int GetMediaVolume() => 0;
}
