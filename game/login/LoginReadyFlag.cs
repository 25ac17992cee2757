namespace Gildbrook.Game.Login;

/// <summary>
/// Completed steps between the title and the lobby. Their sums are compared exactly, so the steps have a fixed order.
/// </summary>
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
