using System.Numerics;
using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Drawing;

/// <summary>The virtual screen of an app: what is seen of the scenes, in which order.</summary>
public sealed class Screen
{
    public const int Width = 1920;
    public const int Height = 1080;

    private readonly App _app;
    private readonly List<Item> _items = [];
    private readonly List<Drawable> _drawn = [];
    private int _walkNumber;

    internal Screen(App app) => _app = app;

    /// <summary>Each scene sets its own; it stands at <see cref="View.Pixels"/> when a scene enters.</summary>
    public View View { get; set; } = View.Pixels;

    /// <summary>The pointer in the world.</summary>
    public Vector2 PointerInWorld => View.ScreenToWorld(_app.Pointer.Position);

    /// <summary>Fills the list with the picture between the last two ticks.</summary>
    public void Draw(DrawList list)
    {
        _app.Enter();
        list.Clear();
        _items.Clear();
        _walkNumber = 0;
        Walk(_app.Scenes.Current);
        Walk(_app.Scenes.Kept);
        _items.Sort(static (left, right) => left.CompareTo(right));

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
        foreach (SceneObject root in scene.Roots)
            Walk(root, new Surroundings(0, true, 1, DrawList.WholeScreen));
    }

    private void Walk(SceneObject item, Surroundings around)
    {
        if (!item.IsActive || item.IsMissing())
            return;

        IReadOnlyList<Component> components = item.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (!components[i].IsRunning)
                continue;

            if (components[i] is DrawGroup group)
                around = around with { Order = group.Order, SortsByDepth = group.SortsByDepth };
            else if (components[i] is Fade fade)
                around = around with { Alpha = around.Alpha * fade.Alpha };
            else if (components[i] is IClipsBelow clip)
                around = around with { Clip = Intersect(around.Clip, clip.ClipOnScreen(View)) };
        }

        if (around.Alpha <= 0)
            return;

        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is Drawable { IsRunning: true, IsVisible: true } drawable)
                _items.Add(new Item(drawable, around, around.SortsByDepth ? item.Position.Z : 0, around.SortsByDepth ? item.Id : 0, _walkNumber++));
        }

        IReadOnlyList<SceneObject> children = item.Children;
        for (int i = 0; i < children.Count; i++)
            Walk(children[i], around);
    }

    private static Vector4 Intersect(Vector4 a, Vector4 b) =>
        new(Math.Max(a.X, b.X), Math.Max(a.Y, b.Y), Math.Min(a.Z, b.Z), Math.Min(a.W, b.W));

    private readonly record struct Surroundings(int Order, bool SortsByDepth, float Alpha, Vector4 Clip);

    private readonly record struct Item(Drawable Drawable, Surroundings Around, float Depth, int Age, int WalkNumber)
    {
        public float Alpha => Around.Alpha;

        public Vector4 Clip => Around.Clip;

        /// <summary>By group, then the farthest first, then the oldest first, then as met on the walk.</summary>
        public int CompareTo(in Item other)
        {
            int result = Around.Order.CompareTo(other.Around.Order);
            if (result == 0)
                result = other.Depth.CompareTo(Depth);
            if (result == 0)
                result = Age.CompareTo(other.Age);
            return result != 0 ? result : WalkNumber.CompareTo(other.WalkNumber);
        }
    }
}
