using Gildbrook.Game.Data;

namespace Gildbrook.Game.Services.Intro;

/// <summary>Plays the intro once per installation, before the title shows its buttons.</summary>
public sealed class VideoController : Component
{
    private const string IntroVideoKey = "IntroVideoPlayed";

    private bool _isIntroCompleted;
    private Action? _onComplete;

    /// <summary>Sets the action to run when the intro has ended. It runs at once when the intro is over.</summary>
    public void SetCompleteAction(Action onComplete)
    {
        if (_isIntroCompleted)
            onComplete();
        else
            _onComplete = onComplete;
    }

    /// <summary>Starts the intro before the first frame, which would otherwise show the title.</summary>
    protected override void OnCreated() => PlayVideo();

    private void PlayVideo()
    {
        if (App.Preferences.GetInt(IntroVideoKey) == 1 || !DataManager.IsIntroOn)
        {
            Complete();
            return;
        }

        App.Preferences.SetInt(IntroVideoKey, 1);
        IntroFilm.Play(Complete);
    }

    private void Complete()
    {
        _isIntroCompleted = true;
        Action? onComplete = _onComplete;
        _onComplete = null;
        onComplete?.Invoke();
    }
}
