namespace Gildbrook.Game.Unused.Resources;

public enum E_AssetBundleType
{
    /// <summary>Stored encrypted and read from memory.</summary>
    JSON_DATA = 0,

    /// <summary>Stored unencrypted.</summary>
    RESOURCE = 1,
}
