namespace Gildbrook.Game.Services.Ads;

/// <summary>One kind of ad. The next ad is loaded in advance. A failed load is repeated after 2, 4, 8 … 64 seconds.</summary>
internal sealed class AdUnit(SceneObject host, Func<bool> isOnline)
{
    private const float LoadTime = 1;
    private const int MaxDoublings = 6;

    private bool _isLoading;

    public bool IsReady { get; private set; }

    /// <summary>Number of failed loads in a row.</summary>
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
            host.TweenNothing(MathF.Pow(2, Math.Min(Failures, MaxDoublings))).OnEnd(Load);
        });
    }

    /// <param name="onClosed">Called with whether the ad was watched to its end.</param>
    public void Show(Action<bool> onClosed)
    {
        IsReady = false;
        // Loads the next ad now, since the callback may come too late when the scene changes.
        Load();
        AdPanel.Show(onClosed);
    }
}
