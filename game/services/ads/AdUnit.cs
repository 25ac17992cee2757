namespace Gildbrook.Game.Services.Ads;

/// <summary>One kind of ad: the next one is loaded ahead, and loading is tried again after 2, 4, 8 … 64 seconds.</summary>
internal sealed class AdUnit(SceneObject host, Func<bool> isOnline)
{
    private const float LoadTime = 1;
    private const int MostDoublings = 6;

    private bool _isLoading;

    public bool IsReady { get; private set; }

    /// <summary>To load one, in a row.</summary>
    public int Failures { get; private set; }

    public void Load()
    {
        if (IsReady || _isLoading)
            return;

        _isLoading = true;
        host.TweenNothing(LoadTime).OnEnd(() =>
        {
            _isLoading = false;
            if (isOnline())
            {
                IsReady = true;
                Failures = 0;
                return;
            }

            Failures++;
            host.TweenNothing(MathF.Pow(2, Math.Min(Failures, MostDoublings))).OnEnd(Load);
        });
    }

    /// <param name="onClosed">Hears whether the ad was seen to its end.</param>
    public void Show(Action<bool> onClosed)
    {
        IsReady = false;
        // Not when it is closed: it may go with its scene.
        Load();
        AdPanel.Show(onClosed);
    }
}
