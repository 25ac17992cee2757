namespace Gildbrook.Game.Data.Delivery.Resources;

public enum E_AssetBundleType
{
    /// <summary>Stored encrypted, and opened from memory.</summary>
    JSON_DATA = 0,

    /// <summary>Stored as they are.</summary>
    RESOURCE = 1,
}
