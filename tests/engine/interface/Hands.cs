using System.Numerics;
using Gildbrook.Engine.Input;
using Gildbrook.Engine.Interface;

namespace Gildbrook.Engine.Tests.Interface;

/// <summary>Uses an app as a player does: through the pointer, tick by tick.</summary>
internal static class Hands
{
    extension(App app)
    {
        public void Tick(int ticks = 1)
        {
            for (int i = 0; i < ticks; i++)
                app.Advance(app.Clock.TickLength);
        }

        public Vector2 CentreOf(Box box) => app.Screen.View.WorldToScreen(box.ToWorld(box.Rect.Centre));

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
