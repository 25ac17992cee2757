namespace Gildbrook.Game.Lobby;

/// <summary>What may open by itself when the player comes into the lobby: one after the other, then the completion.</summary>
public sealed class InitialPopUpSequenceController
{
    private readonly Queue<Action> _actionQueue = [];
    private Action? _onComplete;

    /// <summary>The action calls <see cref="Next"/> once: at once when it shows nothing, else when its popup has gone.</summary>
    public void RegisterAction(Action action) => _actionQueue.Enqueue(action);

    public void CheckStart(Action onComplete)
    {
        _onComplete = onComplete;
        Next();
    }

    public void Next()
    {
        if (_actionQueue.TryDequeue(out Action? action))
        {
            action();
            return;
        }

        Action? onComplete = _onComplete;
        _onComplete = null;
        onComplete?.Invoke();
    }
}
