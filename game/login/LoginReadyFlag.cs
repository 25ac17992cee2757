namespace Gildbrook.Game.Login;

/// <summary>What has been done on the way from the title to the lobby. The sums are compared exactly, so there is one order only.</summary>
[Flags]
public enum LoginReadyFlag
{
    None = 0,
    Synced = 1,
    VersionChecked = 2,
    LeagueInfo = 4,
    StartButtonClicked = 8,
    ADIDLoaded = 16,
    ReadyToLogin = Synced | VersionChecked | ADIDLoaded,
    StartLogin = ReadyToLogin | StartButtonClicked,
    MoveToLobby = StartLogin | LeagueInfo,
}
