using System.Numerics;

namespace Gildbrook.Engine.Interface;

/// <summary>
/// Blocks the pointer for everything behind it. The topmost surface under the pointer is found first. A press then goes
/// to the nearest suitable component on its object or an ancestor.
/// </summary>
public interface IPointerSurface
{
    bool TakesPointer { get; }

    bool Covers(Vector2 worldPoint);
}

public interface IPressable
{
    /// <summary>While false, a press has no effect, but still reaches nothing behind.</summary>
    bool IsInteractable { get; }

    void OnPressed();

    /// <summary>
    /// Called at the end of a press. It is a click when the pointer is still over the widget and has not dragged
    /// anything.
    /// </summary>
    void OnReleased(bool isClick);
}

/// <summary>A drag in world coordinates. <paramref name="Step"/> leads from the last reported place to this one.</summary>
public readonly record struct PointerDrag(Vector2 Start, Vector2 Place, Vector2 Step);

/// <summary>
/// Receives a press that moves away. The pressed widget then gets no click, unless it is the dragged one itself.
/// </summary>
public interface IDraggable
{
    void OnDragBegan(in PointerDrag drag);

    void OnDragged(in PointerDrag drag);

    /// <summary>Called at the end of a drag, also when the dragged component is hidden or disabled meanwhile.</summary>
    void OnDragEnded(in PointerDrag drag);
}

public interface IHoverable
{
    void OnPointerEntered();

    void OnPointerLeft();
}

public interface IWheelTarget
{
    /// <summary>Called with the number of notches, positive for up.</summary>
    void OnWheel(float notches);
}
