namespace Gildbrook.Classic.Lobby;

public static class CustomSceneManager
{
    private static readonly AppState<bool> _isFromTestLobby = new(static () => false);

    /// <summary>Levels of this run are tests: they stay out of the player's statistics and of the reports about levels.</summary>
    public static bool IS_FROM_TEST_LOBBY
    {
        get => _isFromTestLobby.Value;
        set => _isFromTestLobby.Value = value;
    }
}
