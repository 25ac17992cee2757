using System.Numerics;
using Gildbrook.Engine.Scenes;
using Gildbrook.Engine.Tweens;

namespace Gildbrook.Engine.Tests.Tweens;

public sealed class TweenTests : IDisposable
{
    private readonly App _app = new();
    private readonly SceneObject _item;
    private readonly List<string> _received = [];

    public TweenTests() => _item = SceneObject.Spawn("Item");

    public void Dispose() => _app.Dispose();

    [Fact]
    public void Every_ease_leads_from_start_to_end()
    {
        foreach (Ease ease in Enum.GetValues<Ease>())
        {
            Assert.Equal(0, ease.Apply(0), 1e-3);
            Assert.Equal(1, ease.Apply(1), 1e-3);
        }
    }

    [Fact]
    public void A_sequence_plays_its_parts_in_time()
    {
        new Sequence(_item)
            .Append(_item.TweenLocalX(100, 0.1f).OnEnd(() => Say("right")))
            .Join(_item.TweenScale(2, 0.06f).OnEnd(() => Say("large")))
            .AppendPause(0.04f)
            .Append(_item.TweenLocalX(0, 0.1f).Ease(Ease.Linear).OnEnd(() => Say("back")))
            .OnEnd(() => Say("end"));
        _app.Tick(8);
        Assert.Equal(80, _item.LocalPosition.X, 0.01);
        _app.Tick(12);
        Assert.Equal(["3 large", "5 right", "12 back", "12 end"], _received);

        new Sequence(_item).OnEnd(() => Say("empty"));
        _app.Tick();
        Assert.Equal("21 empty", _received[^1]);
    }

    [Fact]
    public void Tweens_repeat_swing_stop_and_complete()
    {
        Tween swing = _item.TweenLocalX(10, 0.1f).Ease(Ease.Linear).Repeat(2, swings: true).OnEnd(() => Say("swung"));
        _app.Tick(7);
        Assert.Equal(6, _item.LocalPosition.X, 0.01);
        _app.Tick(3);
        Assert.Equal((0, false), (_item.LocalPosition.X, swing.IsRunning));

        Tween stopped = _item.TweenLocalX(10, 0.1f).OnEnd(() => Say("never"));
        _app.Tick(2);
        _item.StopTweens();
        stopped.Complete();
        Assert.NotEqual(10, _item.LocalPosition.X);

        Tween completed = _item.TweenLocalX(20, 5).OnEnd(() => Say("completed"));
        completed.Complete();
        completed.Complete();
        Assert.Equal(20, _item.LocalPosition.X);
        Assert.Equal(["10 swung", "12 completed"], _received);
    }

    [Fact]
    public void An_ended_tween_does_not_affect_later_ones()
    {
        Tween ended = _item.TweenLocalX(10, 0);
        _app.Tick();
        Tween later = _item.TweenLocalX(20, 0.1f).OnEnd(() => Say("later"));
        ended.OnEnd(() => Say("never")).Delay(1).Stop();
        ended.Complete();
        Assert.Equal((false, true), (ended.IsRunning, later.IsRunning));
        _app.Tick(5);
        Assert.Equal(20, _item.LocalPosition.X);
        Assert.Equal(["6 later"], _received);
    }

    [Fact]
    public void Each_way_point_is_reported_once_and_a_shaken_object_returns()
    {
        _item.TweenPath([new Vector3(10, 0, 0), new Vector3(10, 10, 0)], 0.2f, point => Say($"point {point}")).Ease(Ease.Linear);
        _app.Tick(10);
        Assert.Equal(["5 point 0", "10 point 1"], _received);
        Assert.Equal(new Vector3(10, 10, 0), _item.LocalPosition);
        _item.TweenPath([new Vector3(10, 10, 0)], 0).Complete();

        _item.TweenShake(30, 0.3f);
        _item.TweenPunchScale(0.3f, 0.3f);
        _app.Tick(3);
        Assert.NotEqual(new Vector3(10, 10, 0), _item.LocalPosition);
        _app.Tick(15);
        Assert.Equal((new Vector3(10, 10, 0), Vector3.One), (_item.LocalPosition, _item.LocalScale));
    }

    private void Say(string text) => _received.Add($"{_app.Clock.TickNumber} {text}");
}
