using System.Numerics;
using Gildbrook.Engine.Interface;
using Gildbrook.Engine.Logging;
using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Drawing;

/// <summary>The virtual screen of an app: which part of the scenes is visible, and in which order it is drawn.</summary>
public sealed class Screen
{
    public const int Width = 1920;
    public const int Height = 1080;

    private readonly App _app;
    private readonly PointerRouter _pointerRouter;
    private readonly List<Item> _items = [];
    private readonly List<Drawable> _drawn = [];
    private int _walkNumber;

    internal Screen(App app)
    {
        _app = app;
        _pointerRouter = new PointerRouter(app);
    }

    /// <summary>
    /// The visible part of the world. Each scene may set its own. It is <see cref="View.Pixels"/> when a scene enters.
    /// </summary>
    public View View
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            ViewChanged.Raise(_app.Log);
        }
    } = View.Pixels;

    /// <summary>Raised when <see cref="View"/> has changed, for objects that are kept while scenes change.</summary>
    public event Action? ViewChanged;

    /// <summary>
    /// Set by the window. Passes the next drawn frame to the callback, as JPEG when the second argument is true, else
    /// as PNG.
    /// </summary>
    public Action<Action<byte[]>, bool>? Photographer { get; set; }

    /// <summary>
    /// Set by the window, which unloads pictures that were not drawn for some scenes. Call it after replacing most of
    /// what a scene shows, so that this counts as a new scene.
    /// </summary>
    public Action? ReleaseUnseen { get; set; }

    /// <summary>The pointer's position in the world.</summary>
    public Vector2 PointerInWorld => View.ScreenToWorld(_app.Pointer.Position);

    /// <summary>
    /// True when a widget lies under the pointer. A press in this tick then belongs to the widget, not to the world. So does
    /// the second half of a double click, even if the first has closed the widget.
    /// </summary>
    public bool IsPointerOverInterface => _pointerRouter.IsOverInterface;

    /// <summary>True when a clickable button lies under the pointer. The window then shows a hand as the pointer.</summary>
    public bool IsPointerOverButton => _pointerRouter.IsOverButton;

    /// <summary>
    /// Captures the next drawn frame. The callback gets the image file in a later tick, or null when there is no
    /// window.
    /// </summary>
    /// <param name="isJpeg">Creates a JPEG instead of a PNG.</param>
    public void TakePicture(Action<byte[]?> onTaken, bool isJpeg = false)
    {
        if (Photographer is { } photographer)
            photographer(picture => _app.Post(() => onTaken(picture)), isJpeg);
        else
            _app.Post(() => onTaken(null));
    }

    /// <summary>Fills the list with everything visible, at positions interpolated between the last two ticks.</summary>
    public void Draw(DrawList list)
    {
        _app.Enter();
        list.Clear();
        _items.Clear();
        _walkNumber = 0;
        Walk(_app.Scenes.Current);
        Walk(_app.Scenes.Kept);
        _items.Sort(static (left, right) => left.Order.CompareTo(right.Order));

        float share = _app.TickShare;
        Matrix3x2 toScreen = View.ToScreen;
        foreach (Item item in _items)
        {
            list.Alpha = item.Alpha;
            list.Clip = item.Clip;
            item.Drawable.Draw(list, item.Drawable.BlendedPlace(share) * toScreen);
        }

        RememberDrawn();
    }

    internal void DispatchPointer() => _pointerRouter.Dispatch();

    internal void RememberPlaces()
    {
        foreach (Drawable drawable in _drawn)
        {
            if (drawable.IsRunning)
                drawable.RememberPlace();
        }
    }

    private void RememberDrawn()
    {
        _drawn.Clear();
        foreach (Item item in _items)
            _drawn.Add(item.Drawable);
    }

    private void Walk(Scene scene)
    {
        for (int i = 0; i < scene.Roots.Count; i++)
            Walk(scene.Roots[i], Surroundings.World);
    }

    private void Walk(SceneObject item, Surroundings around)
    {
        if (!item.IsActive || item.IsMissing())
            return;

        around = around.Enter(item, View, _app.TickShare);
        if (around.Alpha <= 0)
            return;

        IReadOnlyList<Component> components = item.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is Drawable { IsRunning: true, IsVisible: true } drawable)
                _items.Add(new Item(drawable, around.OrderOf(item, _walkNumber++), around.Alpha, around.Clip));
        }

        IReadOnlyList<SceneObject> children = item.Children;
        for (int i = 0; i < children.Count; i++)
            Walk(children[i], around);
    }

    private readonly record struct Item(Drawable Drawable, DrawOrder Order, float Alpha, Vector4 Clip);
}
