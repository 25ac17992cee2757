using System.Numerics;
using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Interface;

/// <summary>
/// Arranges the visible children of its box at the end of each tick in which one of them was added, removed or resized.
/// Call <see cref="Arrange"/> to do it at once.
/// </summary>
public abstract class Layout : Component
{
    internal bool IsUpdateRequested { get; set; }

    protected Box Box => (Box)Object;

    public abstract void Arrange();

    private protected static bool Takes(SceneObject child, out Box box)
    {
        box = (child as Box)!;
        return box is { IsShown: true } && !box.IsMissing();
    }

    private protected static void Put(Box child, Vector2 topLeft)
    {
        Rect rect = child.Rect;
        child.LocalPosition = new Vector3(topLeft.X - rect.Min.X, topLeft.Y - rect.Max.Y, child.LocalPosition.Z);
    }

    private protected static float Share(Packing packing) => packing == Packing.Start ? 0 : 0.5f;

    internal void RequestUpdate()
    {
        if (IsUpdateRequested)
            return;

        IsUpdateRequested = true;
        Object.App.Layouts.Add(this);
    }

    private protected override void OnAdded() => Box.Attach(this);
}
