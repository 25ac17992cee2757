using System.Numerics;
using Gildbrook.Engine;
using Gildbrook.Engine.Input;
using Gildbrook.Engine.Interface;

namespace Gildbrook.Tests;

/// <summary>Controls an app as a player does: through the pointer, tick by tick.</summary>
internal static class Hands
{
    extension(App app)
    {
        public void Tick(int ticks = 1)
        {
            for (int i = 0; i < ticks; i++)
                app.Advance(app.Clock.TickLength);
        }

        public void Run(double seconds) => app.Tick((int)Math.Round(seconds / app.Clock.TickLength));

        /// <summary>
        /// Runs the app until the condition is met. Fails when that takes longer than the given number of seconds.
        /// </summary>
        public void Until(Func<bool> isReached, double seconds = 30)
        {
            for (double end = app.Clock.RealTime + seconds; !isReached(); app.Tick())
                Assert.True(app.Clock.RealTime < end, $"Not reached within {seconds} s.");
        }

        public Vector2 CentreOf(Box box) => app.Screen.View.WorldToScreen(box.ToWorld(box.Rect.Centre));

        /// <summary>Returns the newest button with this name that can be clicked now.</summary>
        public Button? FindButton(string name) =>
            app.Scenes.FindAll<Button>().LastOrDefault(button => button.Object.Name == name && button.IsRunning && button.IsInteractable);

        /// <summary>
        /// Waits for a button with this name, clicks it as soon as a person could, then runs the app for the given
        /// number of seconds.
        /// </summary>
        public void Click(string name, double seconds = 0.5)
        {
            app.Until(() => app.FindButton(name) is not null, seconds: 10);
            app.Run(0.4);
            app.Click((Box)app.FindButton(name)!.Object);
            app.Run(seconds);
        }

        public void Click(Box box) => app.Click(app.CentreOf(box));

        public void Click(Vector2 place)
        {
            app.Press(place);
            app.Release(place);
        }

        public void Press(Vector2 place) => app.Do(PointerAction.Press, place);

        public void MovePointer(Vector2 place) => app.Do(PointerAction.Move, place);

        public void Release(Vector2 place) => app.Do(PointerAction.Release, place);

        private void Do(PointerAction action, Vector2 place)
        {
            app.Pointer.Add(new PointerEvent(action, place));
            app.Tick();
        }
    }
}
