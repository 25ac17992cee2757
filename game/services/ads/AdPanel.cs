using Gildbrook.Game.Content;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Services.Ads;

/// <summary>Shows an ad of some seconds while the game is paused. Closing it early forfeits the reward.</summary>
internal sealed class AdPanel : TopWindow, IFrameStep
{
    public const int SpotCount = 3;
    private const int Seconds = 3;

    private readonly Label _countdown = Theme.Heading("");
    private readonly PlateButton _continue;
    private readonly Action<bool> _onClosed;
    private double _endTime;
    private double _gameSpeed;
    private int _shown;

    private AdPanel(Action<bool> onClosed)
    {
        _onClosed = onClosed;
        _continue = new PlateButton("EndAd", Plate.Primary, LocalizationText.Show("Common_Button_Continue"), Cancel, width: 380)
        {
            IsShown = false,
        };
    }

    /// <param name="onClosed">Called with whether the ad was watched to its end.</param>
    public static void Show(Action<bool> onClosed) => Show(App.Current.LooksRandom.Next(1, SpotCount + 1), onClosed);

    /// <param name="spot">Number of the commercial, from 1 to <see cref="SpotCount"/>.</param>
    public static void Show(int spot, Action<bool> onClosed)
    {
        var panel = new AdPanel(onClosed);
        var frame = new WindowFrame("Ad", LocalizationText.Show("Ad_Title"), width: 1100, panel.Cancel);
        frame.Content.Add(new WindowStage($"ad_{spot}", size: (704, 396)));
        frame.Content.Add(new Box("Text", size: (920, 116)) { Theme.Message(LocalizationText.Show($"Ad_Spot_{spot}")) });
        frame.Content.Add(new Box("End", size: (420, PlateButton.Height)) { panel._countdown, panel._continue });
        panel.Open("Ads", frame, shade: 0.9f);
    }

    public void FrameStep(float seconds)
    {
        int left = (int)Math.Ceiling(Math.Max(_endTime - App.Clock.RealTime, 0));
        if (left == _shown)
            return;

        _shown = left;
        _countdown.Text = left > 0 ? LocalizationText.Show("Ad_Countdown", left) : "";
        _continue.IsShown = left == 0;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _endTime = App.Clock.RealTime + Seconds;
        _gameSpeed = App.Clock.TimeScale;
        App.Clock.TimeScale = 0;
    }

    protected override void OnDestroyed()
    {
        App.Clock.TimeScale = _gameSpeed;
        base.OnDestroyed();
    }

    protected override void Cancel()
    {
        if (End())
            _onClosed(App.Clock.RealTime >= _endTime);
    }
}
