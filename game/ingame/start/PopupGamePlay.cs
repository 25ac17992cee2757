namespace Gildbrook.Game.Ingame.Start;

/// <summary>Asks within a lost level whether to play it again. No level opens it: whoever loses goes home first.</summary>
public sealed class PopupGamePlay : LevelStartPopup
{
    private PopupGamePlay()
    {
    }

    protected override bool IsRetry => true;

    public static SceneObject Build() => new PopupGamePlay().Assemble("PopupGamePlay", hasBoosters: true);

    /// <summary>The level's scene looks at it when the level ends.</summary>
    protected override void OnStartLevel()
    {
        GameState.Instance.isRetryRequested = true;
        Close();
    }
}
