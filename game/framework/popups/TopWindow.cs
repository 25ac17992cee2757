namespace Gildbrook.Game.Framework.Popups;

/// <summary>
/// A window of an external service above everything else: an ad, the store, the social network. While it is open, the
/// back key affects only this window.
/// </summary>
public abstract class TopWindow : Component
{
    private const int Order = 95;
    private const float ComeSeconds = 0.25f;
    private const float LeaveSeconds = 0.15f;

    private readonly Fade _fade = new() { Alpha = 0 };

    /// <param name="shade">Darkness of the game behind the window, 0 to 1.</param>
    protected void Open(string name, WindowFrame frame, float shade = 0.6f) => App.Current.Scenes.Add(new Canvas(name, Order)
    {
        new Box("Shade", anchor: Anchor.Fill)
        {
            new Image(Picture.White) { Tint = Color.Black.Fade(shade) },
            new Button { GivesWay = false },
        },
        frame,
        _fade,
        new Entrance(_fade, frame),
        this,
    });

    /// <summary>Called for the back key.</summary>
    protected abstract void Cancel();

    /// <summary>Closes the window. Returns false when it was closed before.</summary>
    protected bool End()
    {
        if (this.IsMissing())
            return false;

        App.Sound.Play(SoundNames.SFX_PopupClose);
        Destroy();
        Object.Get<Entrance>()!.Enabled = false;
        _fade.TakesPointer = false;
        _fade.TweenAlpha(0, LeaveSeconds).OnEnd(Object.Destroy);
        return true;
    }

    protected override void OnCreated()
    {
        BackButtonHandler.Instance.GiveTo(Cancel);
        App.Sound.Play(SoundNames.SFX_PopupOpen);
    }

    protected override void OnDestroyed()
    {
        if (BackButtonHandler.HasInstance)
            BackButtonHandler.Instance.TakeFrom(Cancel);
    }

    /// <summary>Runs on real time, since game time stands still during an ad.</summary>
    private sealed class Entrance(Fade fade, WindowFrame frame) : Component, IFrameStep
    {
        private double _startTime;

        public void FrameStep(float seconds)
        {
            float share = Math.Min((float)(App.Clock.RealTime - _startTime) / ComeSeconds, 1);
            float size = 0.8f + (0.2f * Ease.OutBack.Apply(share));
            fade.Alpha = Math.Min(2 * share, 1);
            frame.LocalScale = new Vector3(size, size, 1);
            Enabled = share < 1;
        }

        protected override void OnCreated() => _startTime = App.Clock.RealTime;
    }
}
