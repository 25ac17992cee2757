using System.Numerics;
using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Drawing;

/// <summary>Order, transparency, clipping and pointer access that an object's parents impose on it.</summary>
internal readonly record struct Surroundings(int Order, bool SortsByDepth, float Alpha, bool TakesPointer, Vector4 Clip)
{
    public static Surroundings World => new(0, true, 1, true, DrawList.WholeScreen);

    /// <inheritdoc cref="IClipsBelow.ClipOnScreen"/>
    public Surroundings Enter(SceneObject item, View view, float share)
    {
        Surroundings around = this;
        IReadOnlyList<Component> components = item.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (!components[i].IsRunning)
                continue;

            if (components[i] is DrawGroup group)
                around = around with { Order = group.Order, SortsByDepth = false };
            else if (components[i] is Fade fade)
                around = around with { Alpha = around.Alpha * fade.Alpha, TakesPointer = around.TakesPointer && fade.TakesPointer };
            else if (components[i] is IClipsBelow clip)
                around = around with { Clip = Intersect(around.Clip, clip.ClipOnScreen(view, share)) };
        }

        return around;
    }

    /// <summary>
    /// Returns the drawing order for the object. <paramref name="walkNumber"/> is the drawable's index in tree order.
    /// </summary>
    public DrawOrder OrderOf(SceneObject item, int walkNumber) =>
        SortsByDepth ? new DrawOrder(Order, item.Position.Z, item.Id, walkNumber) : new DrawOrder(Order, 0, 0, walkNumber);

    private static Vector4 Intersect(Vector4 a, Vector4 b) =>
        new(Math.Max(a.X, b.X), Math.Max(a.Y, b.Y), Math.Min(a.Z, b.Z), Math.Min(a.W, b.W));
}

/// <summary>Sorts by group, then from far to near, then from old to new, then in tree order.</summary>
internal readonly record struct DrawOrder(int Group, float Depth, int Age, int WalkNumber)
{
    public int CompareTo(in DrawOrder other)
    {
        int result = Group.CompareTo(other.Group);
        if (result == 0)
            result = other.Depth.CompareTo(Depth);
        if (result == 0)
            result = Age.CompareTo(other.Age);
        return result != 0 ? result : WalkNumber.CompareTo(other.WalkNumber);
    }
}
