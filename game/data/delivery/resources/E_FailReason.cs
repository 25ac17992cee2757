namespace Gildbrook.Game.Data.Delivery.Resources;

/// <summary>Why resource bundles can't be had.</summary>
public enum E_FailReason
{
    NONE = 0,

    /// <summary>The server's list did not arrive, but an older one serves. Nobody is told.</summary>
    MANAGE_NETWORK = 1,

    /// <summary>The server's list is damaged, and there is no older one.</summary>
    MANAGE_INVALID = 2,

    /// <summary>The server's list can't be had, and there is no older one.</summary>
    MANAGE_NOT_EXIST = 3,

    /// <summary>A bundle arrived, but not the text that lists its assets.</summary>
    MANIFEST_NETWORK = 4,

    /// <summary>That text can't be stored.</summary>
    MANIFEST_INVALID = 5,
    RESOURCE_NETWORK = 6,

    /// <summary>What arrived is no bundle.</summary>
    RESOURCE_FILE_NULL = 7,

    /// <summary>What arrived is another bundle than the listed one.</summary>
    RESOURCE_INVALID = 8,

    /// <summary>A stored text can't be read any more.</summary>
    RESOURCE_MANIFEST_DECRYPT = 9,
    RESOURCE_NOT_IN_LIST = 10,
    DISK_FULL = 11,
}
