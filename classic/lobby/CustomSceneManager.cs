namespace Gildbrook.Classic.Lobby;

public static class CustomSceneManager
{
    private static readonly AppState<bool> _isFromTestLobby = new(static () => false);

    /// <summary>
    /// Whether levels are opened from the developers' lobby. Those levels are not reported to analytics, and the
    /// player's statistics don't count them as started, won or failed.
    /// </summary>
    public static bool IS_FROM_TEST_LOBBY
    {
        get => _isFromTestLobby.Value;
        set => _isFromTestLobby.Value = value;
    }
}
