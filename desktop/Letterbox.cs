using Gildbrook.Engine.Drawing;
using Microsoft.Xna.Framework;

namespace Gildbrook.Desktop;

/// <summary>The largest area with the game's proportions inside a window, in pixels, and the conversion between both.</summary>
public readonly record struct Letterbox(int Left, int Top, int Width, int Height)
{
    public float Scale => Width / (float)Screen.Width;

    public Rectangle Area => new(Left, Top, Width, Height);

    public static Letterbox Fit(int windowWidth, int windowHeight)
    {
        float scale = Math.Min(windowWidth / (float)Screen.Width, windowHeight / (float)Screen.Height);
        // Rounded up, so that no line of the window stays black on screens that are one pixel wider than the game's
        // proportions.
        int width = Math.Max(Math.Min((int)MathF.Ceiling(Screen.Width * scale), windowWidth), 1);
        int height = Math.Max(Math.Min((int)MathF.Ceiling(Screen.Height * scale), windowHeight), 1);
        return new Letterbox((windowWidth - width) / 2, (windowHeight - height) / 2, width, height);
    }

    /// <summary>Converts a pixel of the window, y down, to the virtual screen, y up.</summary>
    public System.Numerics.Vector2 ToScreen(int x, int y) =>
        new((x + 0.5f - Left) / Scale, Screen.Height - ((y + 0.5f - Top) / Scale));
}
