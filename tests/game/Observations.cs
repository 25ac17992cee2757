using System.Numerics;
using Gildbrook.Engine;
using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Interface;
using Gildbrook.Engine.Scenes;

namespace Gildbrook.Game.Tests;

/// <summary>Describes what players see and hear, so that one list checks a whole window.</summary>
internal static class Observations
{
    extension(SceneObject part)
    {
        /// <summary>Returns the pictures and texts of this part from back to front, without those that are hidden.</summary>
        public IEnumerable<string> Look() => part.GetAll<BoxDrawable>().Where(IsVisible).Select(Describe).Where(static name => name.Length > 0);
    }

    extension(App app)
    {
        /// <summary>Returns the pictures and texts on the whole screen, without those that are hidden.</summary>
        public IEnumerable<string> Look() => app.Scenes.FindAll<BoxDrawable>()
            .Where(IsVisible)
            .Where(IsOnScreen)
            .Select(Describe)
            .Where(static name => name.Length > 0);

        /// <summary>Runs the app and returns the sounds that begin meanwhile, each once.</summary>
        /// <param name="act">Called at the beginning.</param>
        public string[] Listen(double seconds, Action? act = null)
        {
            var senses = (Senses)app.Options.Speaker;
            senses.Listen();
            act?.Invoke();
            app.Run(seconds);
            return senses.Listen();
        }
    }

    /// <summary>Whether something belongs to the panels and windows, and not to the board.</summary>
    public static bool IsOfInterface(this Drawable drawable)
    {
        SceneObject root = drawable.Object;
        while (root.Parent is { } parent)
            root = parent;
        return root is Canvas;
    }

    private static string Describe(BoxDrawable drawable) => drawable switch
    {
        Image image => image.PictureName,
        Label label => label.Text,
        _ => "",
    };

    /// <summary>Whether the middle of a picture or text is on the screen. Windows and hosts also enter from outside.</summary>
    private static bool IsOnScreen(BoxDrawable drawable)
    {
        Vector2 place = drawable.App.CentreOf((Box)drawable.Object);
        return place.X is > 0 and < Screen.Width && place.Y is > 0 and < Screen.Height;
    }

    private static bool IsVisible(Component drawable)
    {
        for (SceneObject? item = drawable.Object; item is not null; item = item.Parent)
        {
            if (item.LocalScale.X == 0 || item.Get<Fade>() is { Alpha: 0 })
                return false;
        }

        return drawable.IsRunning;
    }
}
