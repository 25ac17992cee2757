namespace Gildbrook.Game.Framework.Widgets;

/// <summary>A light that runs over its box once when started. Nothing is drawn before and after.</summary>
public sealed class Gleam : Component
{
    private const float Seconds = 0.7f;
    private const float Width = 260;

    private readonly Box _light = new("Gleam", isShown: false)
    {
        new Image("fx_shine") { Tint = Color.White.Fade(0.5f), IsGlow = true, TakesPointer = false },
    };

    public void Play()
    {
        Vector2 area = ((Box)Object).Size;
        float way = (area.X + Width) / 2;
        _light.Size = new Vector2(Width, 2.4f * area.Y);
        _light.StopTweens();
        _light.At = new Vector2(-way, 0);
        _light.Show();
        _light.TweenAt(new Vector2(way, 0), Seconds).Ease(Ease.InOutSine).OnEnd(_light.Hide);
    }

    protected override void OnCreated() => Object.Add(_light);
}
