namespace Gildbrook.Game.Data.Delivery.Resources;

/// <summary>Why resource bundles can't be had.</summary>
public enum E_FailReason
{
    NONE = 0,

    /// <summary>The server's list is damaged, and there is no older one.</summary>
    MANAGE_INVALID = 2,

    /// <summary>The server's list can't be had, and there is no older one.</summary>
    MANAGE_NOT_EXIST = 3,
    RESOURCE_NETWORK = 6,
    RESOURCE_INVALID = 8,
    RESOURCE_NOT_IN_LIST = 10,
    DISK_FULL = 11,
}
