/*
 * Measures ticks and pictures of a scene made of 100 groups with ten objects each, and then
 * pictures of the same scene with ten particle fountains added. BuildGroup makes a group and
 * starts its clips and tweens, while Popper and Walker keep clips, steps and routines busy without
 * end. All measurements share one app and one draw list, so each continues from the state that the
 * previous one left.
 */
using Gildbrook.Engine;
using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Figures;
using Gildbrook.Engine.Particles;
using Gildbrook.Engine.Routines;
using Gildbrook.Engine.Scenes;
using Gildbrook.Engine.Tweens;

namespace Gildbrook.Benchmarks;

/// <summary>A busy scene of 1,000 objects: 200 are moved by tweens, 200 play clips and 100 run routines.</summary>
internal static class EngineBenchmark
{
    /// <summary>
    /// All 200 figures share this design. IDLE moves only the face, POP only the back.
    /// </summary>
    private static readonly FigureDesign _block = new("Block")
    {
        Parts = [new FigurePart("back", "back"), new FigurePart("face", "face")],
        Clips =
        [
            new Clip("IDLE", 0.5f) { new ClipTrack("face") { Y = [(0, 0), (0.25f, 5), (0.5f, 0)] } },
            new Clip("POP", 0.3f) { new ClipTrack("back") { Scale = [(0, 1), (0.1f, 1.2f), (0.3f, 0)], Alpha = [(0.2f, 1), (0.3f, 0)] } },
        ],
    };

    public static void Run()
    {
        using var app = new App();
        for (int i = 0; i < 100; i++)
            app.Scenes.Add(BuildGroup(i));
        var list = new DrawList();

        Measure.Repeat("one tick", 5000, app.Clock.TickLength, () => app.Advance(app.Clock.TickLength));
        Measure.Repeat("one picture", 2000, 1 / 60.0, () => app.Screen.Draw(list));
        Measure.Repeat("one picture with its tick", 2000, 1 / 60.0, () =>
        {
            app.Advance(1 / 60.0);
            app.Screen.Draw(list);
        });
        for (int i = 0; i < 10; i++)
        {
            SceneObject.Spawn("Fountain").Add(new Particles(new ParticleDesign("spark")
            {
                Rate = 100,
                Loops = true,
                Speed = (100, 300),
                Gravity = 400,
                AlphaOverLife = [(0.5f, 1), (1, 0)],
            }));
        }

        app.Advance(0.1);
        // Together 0.1 + 100 × 0.02 = 2.1 seconds pass, so that particles are in the air. The
        // measurement below only draws and never advances the app.
        for (int i = 0; i < 100; i++)
            app.Advance(0.02);
        Measure.Repeat("one picture with 1,000 particles more", 2000, 1 / 60.0, () => app.Screen.Draw(list));
    }

    /// <summary>Builds ten objects: a moving parent, figures, sprites and a component with a frame step.</summary>
    private static SceneObject BuildGroup(int number)
    {
        var group = new SceneObject("Group") { new Walker() };
        for (int i = 0; i < 9; i++)
            group.Add(new SceneObject("Piece") { i is 1 or 2 ? (Drawable)new Figure(_block) : new Sprite($"picture_{i}") });
        // Children 1 and 2 are the figures made in the loop above; at any other index Get would
        // find none.
        group.Children[1].Get<Figure>()!.Play("IDLE", loops: true);
        group.Children[2].Add(new Popper());
        // The target depends on the number, from 100 to 199, so the groups move by different
        // distances.
        group.TweenLocalX(100 + number, 0.7f).Repeat(0, swings: true);
        group.Children[0].TweenScale(1.5f, 0.4f).Ease(Ease.InOutQuad).Repeat(0, swings: true);
        return group;
    }

    private sealed class Popper : Component
    {
        /// <summary>
        /// Kept in a field so that replaying the clip needs no new delegate each time.
        /// </summary>
        private readonly Action<ClipEnd> _again;
        private Figure? _figure;

        public Popper() => _again = reason =>
        {
            // Only a clip that ran to its end is played again. Any other reason ends the chain.
            if (reason == ClipEnd.Finished)
                Pop();
        };

        protected override void OnStarted()
        {
            _figure = Object.Get<Figure>();
            Pop();
        }

        private void Pop() => _figure!.Play("POP", onEnd: _again);
    }

    private sealed class Walker : Component, IFixedStep, IFrameStep
    {
        private float _way;

        public void FixedStep(float seconds) => _way += seconds;

        /// <summary>
        /// Shows in each frame what the fixed steps have added up. The remainder keeps Y below 100:
        /// a way of 130 gives 30.
        /// </summary>
        public void FrameStep(float seconds) => Object.LocalPosition = Object.LocalPosition with { Y = _way % 100 };

        protected override void OnCreated() => StartRoutine(Wait());

        private IEnumerator<Wait> Wait()
        {
            // The routine does nothing but wake every 0.1 seconds, which leaves only the cost of
            // resuming it. The type needs its namespace here because this method is also called
            // Wait.
            while (true)
                yield return Engine.Routines.Wait.Seconds(0.1f);
        }
    }
}
