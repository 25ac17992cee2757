using System.Numerics;
using Gildbrook.Engine.Interface;
using Gildbrook.Engine.Logging;
using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Drawing;

/// <summary>The virtual screen of an app: what is seen of the scenes, in which order.</summary>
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

    /// <summary>Each scene sets its own; it stands at <see cref="View.Pixels"/> when a scene enters.</summary>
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

    /// <summary>For what is kept while scenes change.</summary>
    public event Action? ViewChanged;

    /// <summary>Set by the window: hands over the next picture that it shows, as PNG or for true as JPEG.</summary>
    public Action<Action<byte[]>, bool>? Photographer { get; set; }

    /// <summary>
    /// Set by the window, which lets go of pictures that have not been seen for some scenes. Whoever exchanges most of what
    /// a scene shows says so by this: it counts as a new one.
    /// </summary>
    public Action? ReleaseUnseen { get; set; }

    /// <summary>The pointer in the world.</summary>
    public Vector2 PointerInWorld => View.ScreenToWorld(_app.Pointer.Position);

    /// <summary>A widget lies under the pointer: a press in this tick belongs to it and not to the world.</summary>
    public bool IsPointerOverInterface => _pointerRouter.IsOverInterface;

    /// <summary>For the pointer's shape.</summary>
    public bool IsPointerOverButton => _pointerRouter.IsOverButton;

    /// <summary>Tells the picture as it stands after this tick in a later one; null without a window.</summary>
    /// <param name="isJpeg">Else it is PNG.</param>
    public void TakePicture(Action<byte[]?> onTaken, bool isJpeg = false)
    {
        if (Photographer is { } photographer)
            photographer(picture => _app.Post(() => onTaken(picture)), isJpeg);
        else
            _app.Post(() => onTaken(null));
    }

    /// <summary>Fills the list with the picture between the last two ticks.</summary>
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
            else
                drawable.ForgetPlace();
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

        around = around.Enter(item, View);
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
