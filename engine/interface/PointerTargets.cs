using System.Numerics;

namespace Gildbrook.Engine.Interface;

/// <summary>Stands between the pointer and what is below. The topmost surface takes a press; the nearest component on its object or above that wants the press gets it.</summary>
public interface IPointerSurface
{
    bool TakesPointer { get; }

    bool Covers(Vector2 worldPoint);
}

public interface IPressable
{
    /// <summary>While false the press is swallowed, so that it reaches nothing behind either.</summary>
    bool IsInteractable { get; }

    void OnPressed();

    /// <summary>A click ends where it began, without a drag in between.</summary>
    void OnReleased(bool isClick);
}

/// <summary>Places in the world; the step leads from the place told last.</summary>
public readonly record struct PointerDrag(Vector2 Start, Vector2 Place, Vector2 Step);

/// <summary>Hears a press that moves away. What was pressed then gets no click, unless it is the dragged one itself.</summary>
public interface IDraggable
{
    void OnDragBegan(in PointerDrag drag);

    void OnDragged(in PointerDrag drag);

    /// <summary>Also when the dragged component is hidden or switched off on the way.</summary>
    void OnDragEnded(in PointerDrag drag);
}

public interface IHoverable
{
    void OnPointerEntered();

    void OnPointerLeft();
}

public interface IWheelTarget
{
    /// <summary>Notches, up being positive.</summary>
    void OnWheel(float notches);
}
