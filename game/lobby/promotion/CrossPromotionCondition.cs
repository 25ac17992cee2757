namespace Gildbrook.Game.Lobby.Promotion;

/// <summary>The state of the promotion for another game, with the places that may show it.</summary>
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

/// <summary>Places where another game of this company can be shown.</summary>
public enum CrossPromotionType
{
    LobbyIcon = 0,

    /// <summary>Shown when a player without lives has declined to get more.</summary>
    LifeZero = 1,

    /// <summary>Shown in the first lobby after a lost level.</summary>
    FailLobby = 2,
}
