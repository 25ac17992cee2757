using System.Numerics;
using Gildbrook.Engine.Drawing;

namespace Gildbrook.Engine.Interface;

/// <summary>
/// The root of an interface. Its 1920 × 1080 units always fill the screen, independent of <see cref="Screen.View"/>,
/// which must be set first. Canvases with a higher order are drawn on top.
/// </summary>
public sealed class Canvas : Box
{
    public Canvas(string name = "Canvas", int order = 1)
        : base(name, size: (Screen.Width, Screen.Height))
    {
        Add(new DrawGroup { Order = order });
        FitView();
    }

    /// <summary>Fits the canvas to the screen again after the scene has changed its view.</summary>
    public void FitView()
    {
        View view = App.Screen.View;
        LocalPosition = new Vector3(view.Centre, 0);
        LocalScale = new Vector3(Vector2.One / view.Scale, 1);
    }
}
