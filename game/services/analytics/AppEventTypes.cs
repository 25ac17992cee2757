namespace Gildbrook.Game.Services.Analytics;

// The names of these values are sent to the services.

public enum Enum_AppEvent_ButtonType
{
    LevelStart = 0,
    BluePrint = 1,
    Episode = 2,
    Slot = 3,
    Jewel = 4,
    Life = 5,
    Object = 6,
    Option = 7,
    Episode_Special = 8,
    NA = 9,
}

/// <summary>The screen from which the player came to a purchase.</summary>
public enum Enum_Purchase_Access_Type
{
    LOGIN = 0,
    AFTER_LEVEL = 1,
    CLICK_ICON = 2,
    ETC = 3,
}

public enum IAP_PURCHASE_STEP
{
    UI_CLICK = 0,
    IAP_REQUEST = 1,
    IAP_SUCCES = 2,
    IAP_FAIL = 3,
    PURCHASE_REQUEST = 4,
    PURCHASE_SUCCESS = 5,
    PURCHASE_FAIL = 6,
    RESTORE_REQUEST = 7,
    RESTORE_SUCCES = 8,
    RESTORE_FAIL = 9,
    RESTORE_ERROR = 10,
}
