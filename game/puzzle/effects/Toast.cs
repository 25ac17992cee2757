namespace Gildbrook.Game.Puzzle.Effects;

/// <summary>A word on a ribbon that pops up over the board, stays a moment and rises away.</summary>
internal sealed class Toast : SceneObject
{
    private const int Order = 3;
    private const float AppearTime = 0.3f;
    private const float LeaveDelay = 0.9f;
    private const float LeaveTime = 0.3f;
    private const float Rise = 140;

    private readonly Box _ribbon;
    private readonly Fade _fade = new();

    public Toast(string text, string ribbon)
        : base("Toast")
    {
        var label = new Label(text, 64, Color.White, new Color(0.36f, 0.16f, 0.06f)) { SmallestSize = 30 };
        _ribbon = new Box("Ribbon", size: (640, 220)) { new Image(ribbon) { TakesPointer = false, KeepsShape = true }, _fade, new Box("Text", size: (430, 90)) { label } };
        Add(new Canvas("Canvas", Order) { _ribbon });
    }

    public void Play(Action onEnd)
    {
        _ribbon.LocalScale = new Vector3(0.6f, 0.6f, 1);
        _ribbon.TweenScale(1, AppearTime).Ease(Ease.OutBack);
        _ribbon.TweenLocalY(_ribbon.LocalPosition.Y + Rise, LeaveTime).Ease(Ease.InQuad).Delay(LeaveDelay);
        _ribbon.TweenValue(() => _fade.Alpha, alpha => _fade.Alpha = alpha, 0, LeaveTime).Delay(LeaveDelay).OnEnd(() =>
        {
            onEnd();
            Destroy();
        });
    }
}
