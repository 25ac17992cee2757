namespace Gildbrook.Game.Unused.Resources;

/// <summary>Why resource bundles are not available.</summary>
public enum E_FailReason
{
    NONE = 0,

    /// <summary>The server's list could not be downloaded, but there is an older one. Not reported to the caller.</summary>
    MANAGE_NETWORK = 1,

    /// <summary>The server's list is damaged, and there is no older one.</summary>
    MANAGE_INVALID = 2,

    /// <summary>The server's list could not be downloaded, and there is no older one.</summary>
    MANAGE_NOT_EXIST = 3,

    /// <summary>A bundle was downloaded, but not the list of its assets.</summary>
    MANIFEST_NETWORK = 4,

    /// <summary>The list of a bundle's assets can't be stored.</summary>
    MANIFEST_INVALID = 5,
    RESOURCE_NETWORK = 6,

    /// <summary>The downloaded file is not a bundle.</summary>
    RESOURCE_FILE_NULL = 7,

    /// <summary>The downloaded bundle differs from the listed one.</summary>
    RESOURCE_INVALID = 8,

    /// <summary>A stored list can't be read any more.</summary>
    RESOURCE_MANIFEST_DECRYPT = 9,
    RESOURCE_NOT_IN_LIST = 10,
    DISK_FULL = 11,
}
