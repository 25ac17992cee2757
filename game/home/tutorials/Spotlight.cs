using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Home.Tutorials;

/// <summary>Darkens the screen except for a circle, and blocks the pointer everywhere else.</summary>
internal sealed class Spotlight : Box
{
    public const float FadeSeconds = 0.25f;

    private const float PictureSize = 600;
    private const float HoleSize = 304;

    private readonly Fade _fade = new() { Alpha = 0 };
    private readonly Box _hole = new("Hole", size: (PictureSize, PictureSize));
    private bool _isOn;

    public Spotlight()
        : base("Spotlight", anchor: Anchor.Fill, isShown: false)
    {
        _hole.Add(new Image("tuto_spotlight") { TakesPointer = false });
        Surround(PictureSize / 2, static () => new Image(Picture.White) { Tint = Theme.Veil.Fade(0.66f), TakesPointer = false });
        Surround(HoleSize / 2, static () => new Image());
        Add(_hole);
        Add(_fade);
        Add(new Fader(this));
    }

    /// <param name="place">Position in the world.</param>
    /// <param name="scale">1 makes a circle of 300 units.</param>
    public void ShowAt(Vector2 place, float scale)
    {
        Show();
        _isOn = true;
        _hole.Position = new Vector3(place, 0);
        _hole.StopTweens();
        _hole.LocalScale = new Vector3(3, 3, 1);
        _hole.TweenScale(scale, 0.45f);
    }

    /// <summary>Fades out, and no longer blocks the pointer.</summary>
    public void TurnOff() => _isOn = false;

    /// <summary>Adds four areas around a square, which extend beyond the screen.</summary>
    private void Surround(float from, Func<Image> makeImage)
    {
        const float far = 4 * Screen.Width;
        _hole.Add(new Box("Above", at: (0, from), size: (far, far), pivot: (0.5f, 0)) { makeImage() });
        _hole.Add(new Box("Below", at: (0, -from), size: (far, far), pivot: (0.5f, 1)) { makeImage() });
        _hole.Add(new Box("Left", at: (-from, 0), size: (far, 2 * from), pivot: (1, 0.5f)) { makeImage() });
        _hole.Add(new Box("Right", at: (from, 0), size: (far, 2 * from), pivot: (0, 0.5f)) { makeImage() });
    }

    /// <summary>
    /// Also fades out the spotlight below a popup, which has its own shade. Both fade together, so that the screen doesn't
    /// flash in between.
    /// </summary>
    private sealed class Fader(Spotlight spotlight) : Component, ILateStep
    {
        public void LateStep(float seconds)
        {
            bool isSeen = spotlight._isOn && !PopupManager.Instance.AreThereActivePopups;
            float change = seconds / FadeSeconds;
            spotlight._fade.Alpha = Math.Clamp(spotlight._fade.Alpha + (isSeen ? change : -change), 0, 1);
            spotlight._fade.TakesPointer = isSeen;
        }
    }
}
