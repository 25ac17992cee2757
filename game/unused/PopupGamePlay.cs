using Gildbrook.Game.Ingame.Start;

namespace Gildbrook.Game.Unused;

/// <summary>
/// Offers to play a lost level again within its scene. Not used by the game, where a loss leads to the lobby first.
/// </summary>
public sealed class PopupGamePlay : LevelStartPopup
{
    private PopupGamePlay()
    {
    }

    protected override bool IsRetry => true;

    public static SceneObject Build() => new PopupGamePlay().Assemble("PopupGamePlay", hasBoosters: true);

    /// <summary>Sets a flag that the level's scene checks at the end.</summary>
    protected override void OnStartLevel()
    {
        GameState.Instance.isRetryRequested = true;
        Close();
    }
}
