using Gildbrook.Engine.Particles;
using Gildbrook.Game.Framework.Effects;
using Gildbrook.Game.Framework.Pooling;

namespace Gildbrook.Game.Unused;

/// <summary>
/// An icon that follows the pointer while it is held and returns when released. Its destination is the middle of its
/// parent.
/// </summary>
public sealed class DragableIcon : Component, IPressable, IFrameStep
{
    /// <summary>Distance of the icon above the pointer, so that a finger doesn't hide it.</summary>
    private const float ThumbSize = 30;

    /// <summary>Min distance of the icon from the edges of the screen.</summary>
    private const float EdgeDistance = 20;
    private const float TouchReachSquared = 12000;
    private const float HeldScale = 1.5f;
    private const string Idle = "CIRCLE_FAST";

    private static readonly FigureDesign _circle = new("Circle")
    {
        Parts = [MakeSpark("first", 104), MakeSpark("second", -104)],
        Clips =
        [
            new Clip(Idle, 1)
            {
                new ClipTrack("first") { Rotation = [(0, 0), (1, -360, Ease.Linear)] },
                new ClipTrack("second") { Rotation = [(0, 0), (1, -360, Ease.Linear)] },
            },
        ],
    };

    private static readonly Template _sparks = new("Touch", static () =>
    {
        SceneObject effect = Bursts.MakeLayers("Touch", new ParticleDesign("fx_star", "fx_spark")
        {
            Rate = 40, Loops = true, Life = (0.4f, 0.8f), Speed = (120, 320), Drag = 2, Rotation = (0, 360), Spin = (-200, 200),
            Size = (0.4f, 0.9f),
            SizeOverLife = [(0.5f, 1), (1, 0)],
        });
        effect.Add(new UIParticlePlayer());
        return effect;
    });

    private readonly Image _frame = new("thumb_frame") { TakesPointer = false };
    private readonly Figure _animHere = new(_circle);
    private Vector2 _homePosition;
    private Action? _onTouchDown;
    private Action? _onDragStart;
    private Action? _onDragStop;
    private UIParticlePlayer? _touch;
    private bool _isDragging;

    private DragableIcon()
    {
    }

    public bool IsInteractable => true;

    public static Box Build(string picture, (float X, float Y) home)
    {
        var icon = new DragableIcon();
        return new Box("DragableIcon", home, size: (170, 178))
        {
            new SceneObject("Here") { icon._animHere },
            new Image("thumb_paper"),
            new Box("Icon", at: (0, 4), size: (116, 116)) { new Image(picture) { TakesPointer = false, KeepsShape = true } },
            new Box("Frame", anchor: Anchor.Fill) { icon._frame },
            icon,
        };
    }

    /// <param name="onTouchDown">Called when the icon was released at its destination.</param>
    public void SetTouchAction(Action? onTouchDown, Action? onDragStart = null, Action? onDragStop = null) =>
        (_onTouchDown, _onDragStart, _onDragStop) = (onTouchDown, onDragStart, onDragStop);

    public void SetFrame(bool isSpecial) => _frame.PictureName = isSpecial ? "thumb_frame_on" : "thumb_frame";

    public void OnPressed()
    {
        _isDragging = true;
        _onDragStart?.Invoke();
        Object.TweenScale(HeldScale, 0.2f);
        _animHere.Object.Hide();
    }

    public void OnReleased(bool isClick)
    {
        if (!_isDragging)
            return;

        _isDragging = false;
        Object.StopTweens();
        _onDragStop?.Invoke();
        ((Box)Object).At = _homePosition;
        Object.LocalScale = Vector3.One;
        ShowHome();
        if (_touch is null)
            return;

        _touch.HardStop();
        _touch = null;
        if (!App.Pointer.WasCancelled)
            _onTouchDown?.Invoke();
    }

    public void FrameStep(float seconds)
    {
        if (!_isDragging)
            return;

        var reach = new Vector2((Screen.Width / 2) - EdgeDistance, (Screen.Height / 2) - EdgeDistance);
        Vector2 place = Vector2.Clamp(Object.Parent!.ToLocal(App.Screen.PointerInWorld) + new Vector2(0, ThumbSize), -reach, reach);
        ((Box)Object).At = place;
        Touch(place.LengthSquared() < TouchReachSquared);
    }

    protected override void OnEnabled()
    {
        _homePosition = ((Box)Object).At;
        ShowHome();
    }

    private static FigurePart MakeSpark(string name, float y) =>
        new(name, "fx_spark") { Position = new Vector2(0, y), Pivot = new Vector2(0, -y), Scale = new Vector2(1.5f) };

    private void ShowHome()
    {
        _animHere.Object.Show();
        _animHere.Play(Idle, loops: true);
    }

    private void Touch(bool isTouched)
    {
        if (isTouched && _touch is null)
        {
            _touch = _sparks.Spawn<UIParticlePlayer>(Object.Parent);
            _touch.Play();
        }
        else if (!isTouched)
        {
            _touch?.SoftStop();
            _touch = null;
        }
    }
}
