using Gildbrook.Contract.Home;
using Gildbrook.Game.Framework.Events;

namespace Gildbrook.Game.Home;

/// <summary>The room as it is seen. It is higher than the screen and slides so that the items' window doesn't cover the slot it is for.</summary>
public sealed class UIEpisodeView : Component
{
    private const float RoomHeight = 1440;
    private const float SlideSeconds = 0.5f;

    private readonly Image _mainBG = new();
    private readonly Box _walls;

    private UIEpisodeView(Action clickBackground) =>
        _walls = new Box("Walls", size: (Screen.Width, RoomHeight)) { _mainBG, new Button(clickBackground) { GivesWay = false } };

    public Box Root { get; } = new("Room");

    /// <summary>What stands in the slots, the first at the back.</summary>
    public Box Pieces { get; } = new("Pieces");

    /// <summary>The slots' icons, above all pieces.</summary>
    public Box Marks { get; } = new("Marks");

    public static UIEpisodeView AddTo(SceneObject canvas, Action clickBackground)
    {
        var view = new UIEpisodeView(clickBackground);
        view.Root.Add(view._walls);
        view.Root.Add(view.Pieces);
        view.Root.Add(view.Marks);
        view.Root.Add(view);
        canvas.Add(view.Root);
        return view;
    }

    /// <summary>Everything in the old room goes.</summary>
    public void ShowRoom(string background)
    {
        _mainBG.PictureName = background;
        foreach (SceneObject item in Pieces.Children.Concat(Marks.Children))
            item.Destroy();
        Root.StopTweens();
        Root.LocalPosition = new Vector3(0, 0, 0);
        Root.LocalScale = Vector3.One;
    }

    protected override void OnEnabled()
    {
        SignalManager<DecorationItemSlot>.AddListener(SignalTypes.OPEN_SLOT_WINDOW, MoveForSlot);
        SignalManager<bool>.AddListener(SignalTypes.CLOSE_SLOT_WINDOW, MoveBack);
    }

    protected override void OnDisabled()
    {
        SignalManager<DecorationItemSlot>.RemoveListener(SignalTypes.OPEN_SLOT_WINDOW, MoveForSlot);
        SignalManager<bool>.RemoveListener(SignalTypes.CLOSE_SLOT_WINDOW, MoveBack);
    }

    private void MoveForSlot(DecorationItemSlot slot)
    {
        const float hidden = RoomHeight - Screen.Height;
        float y = slot.iconPos[1];
        Slide(y switch
        {
            < -Screen.Height / 4 => hidden / 2,
            > Screen.Height / 4 => -hidden / 2,
            _ => 0,
        });
    }

    private void MoveBack(bool isConfirmed) => Slide(0);

    private void Slide(float y)
    {
        Root.StopTweens();
        Root.TweenAt(new Vector2(0, y), SlideSeconds);
    }
}
