namespace Gildbrook.Game.Services.Ads;

/// <summary>The place where an ad was requested. The names are sent in analytics events.</summary>
public enum Enum_AD_Type
{
    Life_Popup = 0,
    Booster_Slide = 1,
    Item_Popup = 2,
    move3_Popup = 3,
    move3_Popup_Ingame = 4,
    x2_Coin = 5,
    Fail_Count = 6,
    Clear_Count = 7,
    etc = 8,
}

/// <summary>The steps of a rewarded ad.</summary>
public enum Enum_AD_Step
{
    AD_Start = 0,
    AD_Loading_fail = 1,
    AD_Not_Ready = 2,
    AD_to_game = 3,
}
