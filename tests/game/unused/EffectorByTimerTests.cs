using Gildbrook.Engine;
using Gildbrook.Engine.Figures;
using Gildbrook.Engine.Scenes;
using Gildbrook.Game.Unused;

namespace Gildbrook.Game.Tests.Unused;

public sealed class EffectorByTimerTests : IDisposable
{
    private static readonly FigureDesign _lamp = new("Lamp")
    {
        Clips = [new Clip("FX_Glow", 0.76f), new Clip("FX_Swing", 0.76f), new Clip("FX_Flicker", 0.76f)],
    };

    private readonly App _app = new();
    private readonly List<string> _received = [];
    private readonly EffectorByTimer _effector = new(
        new Dictionary<string, float> { ["Glow"] = float.PositiveInfinity, ["Swing"] = 0.3f, ["Flicker"] = 5 });

    public EffectorByTimerTests() => _app.Scenes.Add(new SceneObject("Lamp") { new Figure(_lamp), _effector });

    public void Dispose() => _app.Dispose();

    [Theory]
    [InlineData("Glow", 38)]
    [InlineData("Swing", 15)]
    [InlineData("Flicker", 38)]
    public void An_effect_ends_after_the_shorter_of_clip_and_table_time(string trigger, int ticks)
    {
        _effector.Play(trigger, () => _received.Add($"{_app.Clock.TickNumber}"));
        _app.Run(2);
        Assert.Equal([$"{ticks}"], _received);
    }

    [Fact]
    public void The_next_play_ends_the_one_before_at_once()
    {
        _effector.Play("Glow", () => _received.Add("first"));
        _app.Run(0.1);
        _effector.Play("Swing", () => _received.Add("second"));
        Assert.Equal(["first"], _received);
        _app.Run(2);
        Assert.Equal(["first", "second"], _received);
    }
}
