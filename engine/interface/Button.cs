using System.Numerics;
using Gildbrook.Engine.Logging;
using Gildbrook.Engine.Scenes;
using Gildbrook.Engine.Tweens;

namespace Gildbrook.Engine.Interface;

/// <summary>Makes its box clickable. The whole box shrinks a little under the pointer and springs back.</summary>
public class Button : Component, IPointerSurface, IPressable
{
    private const float PressedScale = 0.94f;
    private const float PressTime = 0.06f;
    private const float SpringScale = 1.04f;
    private const float SpringTime = 0.15f;

    private Vector3 _restScale = Vector3.One;
    private Tween? _movement;

    public Button(Action? click = null)
    {
        if (click is not null)
            Clicked += click;
    }

    public event Action? Clicked;

    public bool IsInteractable
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            InteractableChanged.Raise(value, App.Current.Log);
        }
    } = true;

    /// <summary>Raised when <see cref="IsInteractable"/> has changed, so that the button's look can follow.</summary>
    public event Action<bool>? InteractableChanged;

    public bool TakesPointer { get; set; } = true;

    public bool IsPressed { get; private set; }

    /// <summary>Name of the sound played with each click. None when empty.</summary>
    public string ClickSound { get; set; } = "";

    /// <summary>Whether the box shrinks while it is pressed.</summary>
    public bool GivesWay { get; set; } = true;

    /// <summary>Whether both halves of a double click count, so that players can quickly skip scenes or turn cards.</summary>
    public bool TakesQuickClicks { get; set; }

    protected Box Box => (Box)Object;

    /// <summary>False while the game time stands still, since no tween could restore the size of the box.</summary>
    private bool CanMove => GivesWay && App.Clock.TimeScale > 0;

    private bool IsOutOfShape => _movement is { } movement && (IsPressed || movement.IsRunning);

    /// <summary>Clicks the button from code. Does nothing while the button is disabled or hidden.</summary>
    public void Click()
    {
        if (!IsRunning || !IsInteractable)
            return;

        if (ClickSound.Length > 0)
            App.Sound.Play(ClickSound);
        OnClicked();
        Clicked.Raise(App.Current.Log);
    }

    /// <summary>Tests the box at its normal size. A pressed box is smaller, and the pointer could slip off its edge.</summary>
    public bool Covers(Vector2 worldPoint)
    {
        if (!Matrix3x2.Invert(Box.WorldMatrix, out Matrix3x2 toLocal))
            return false;

        Vector2 point = Vector2.Transform(worldPoint, toLocal);
        if (IsOutOfShape)
            point *= new Vector2(Box.LocalScale.X / _restScale.X, Box.LocalScale.Y / _restScale.Y);
        return Box.Rect.Contains(point);
    }

    public void OnPressed()
    {
        RestoreShape();
        IsPressed = true;
        _restScale = Box.LocalScale;
        _movement = CanMove ? ScaleTo(PressedScale, PressTime) : null;
    }

    public void OnReleased(bool isClick)
    {
        Spring();
        if (isClick)
            Click();
    }

    protected virtual void OnClicked()
    {
    }

    protected override void OnDisabled()
    {
        RestoreShape();
        IsPressed = false;
    }

    private void Spring()
    {
        if (!IsPressed)
            return;

        RestoreShape();
        IsPressed = false;
        if (!CanMove)
            return;

        Box.LocalScale = Scaled(SpringScale);
        _movement = ScaleTo(1, SpringTime);
    }

    private void RestoreShape()
    {
        if (!IsOutOfShape)
            return;

        _movement?.Stop();
        Box.LocalScale = _restScale;
    }

    private Tween ScaleTo(float share, float seconds) =>
        Box.TweenScale(new Vector2(_restScale.X, _restScale.Y) * share, seconds);

    private Vector3 Scaled(float share) => new(_restScale.X * share, _restScale.Y * share, _restScale.Z);
}
