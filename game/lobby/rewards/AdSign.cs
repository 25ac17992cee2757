using Gildbrook.Game.Content;

namespace Gildbrook.Game.Lobby.Rewards;

/// <summary>
/// A sign beside the continue button that announces an ad. It falls off its nail when the player has taken more coins.
/// </summary>
internal sealed class AdSign : Box
{
    private const float Scale = 0.8f;
    private const float Swing = 4;
    private const float SwingSeconds = 1.3f;
    private const float FallSeconds = 0.5f;

    private static readonly Color _ink = Color.Hex("#5A2E14");

    /// <param name="at">Position of the nail, relative to the lower edge of the window.</param>
    public AdSign((float X, float Y) at)
        : base("AdSign", at, size: (290, 180), Anchor.Bottom, pivot: (0.5f, 161f / 180), isShown: false)
    {
        Add(new Image("sign_ad") { TakesPointer = false });
        Add(new Box("Text", at: (32, -25), size: (148, 44))
        {
            new Label(LocalizationText.Show("Reward_Ad_Sign"), 30, _ink) { SmallestSize = 20 },
        });
    }

    public void Appear()
    {
        Show();
        this.Pop(0.3f, Scale);
        LocalRotation = -Swing;
        this.TweenRotation(Swing, SwingSeconds).Ease(Ease.InOutSine).Repeat(0, swings: true);
    }

    public void Fall()
    {
        this.StopTweens();
        this.TweenRotation(-70, FallSeconds).Ease(Ease.InQuad);
        this.TweenLocalY(LocalPosition.Y - Screen.Height, FallSeconds).Delay(0.15f).Ease(Ease.InQuad).OnEnd(Hide);
    }
}
