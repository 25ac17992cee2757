namespace Gildbrook.Game.Lobby.Promotion;

/// <summary>What has come of another game of the house, and which places may show it.</summary>
[Flags]
public enum CrossPromotionCondition
{
    None = 0,
    IsInitialized = 1,
    LobbyIcon_On = 2,
    LifeZero_On = 4,
    FailLobby_On = 8,
    CP_IconImageReady = 16,
    CP_BannerImageReady = 32,
    ShowLobbyIcon = IsInitialized | LobbyIcon_On | CP_IconImageReady,
    ShowLifeZero = IsInitialized | LifeZero_On | CP_BannerImageReady,
    ShowFailLobby = IsInitialized | FailLobby_On | CP_BannerImageReady,
}

/// <summary>Where another game of the house is shown.</summary>
public enum CrossPromotionType
{
    LobbyIcon = 0,

    /// <summary>After somebody without lives has turned down more of them.</summary>
    LifeZero = 1,

    /// <summary>In the first lobby after a lost level.</summary>
    FailLobby = 2,
}
