using Gildbrook.Engine;
using Gildbrook.Engine.Figures;
using Gildbrook.Engine.Scenes;
using Gildbrook.Game.Framework.Animation;
using Gildbrook.Game.Unused;

namespace Gildbrook.Game.Tests.Unused;

public sealed class SkeletalAnimationOnActivateTests
{
    [Fact]
    public void A_figure_that_is_shown_again_plays_its_clip_anew()
    {
        using var app = new App();
        var figure = new Figure(new FigureDesign("Lamp") { Clips = [new Clip("GLOW", 0.2f)] });
        SceneObject lamp = app.Scenes.Add(new SceneObject("Lamp") { figure, new SkeletalAnimationOnActivate() });
        int ends = 0;
        figure.Finished += () => ends++;
        AnimationPlayer.PlaySkeletal(figure, "GLOW");
        app.Run(1);
        lamp.Hide();
        lamp.Show();
        Assert.True(figure.IsPlayingOnce);
        app.Run(1);
        Assert.Equal(2, ends);
    }
}
