using Gildbrook.Contract.Home;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Events;
using Gildbrook.Game.Framework.Screens;
using Gildbrook.Game.Home.Slots;

namespace Gildbrook.Game.Home;

/// <summary>The room as it is seen. It is higher than the screen and slides so that the items' window doesn't cover the slot it is for.</summary>
public sealed class UIEpisodeView : Component
{
    private const float RoomHeight = 1440;
    private const float SlideSeconds = 0.5f;

    private const float LandingSeconds = 0.45f;
    private const float NearScale = 1.3f;
    private const float NearSeconds = 0.4f;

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
        App.Screen.ReleaseUnseen?.Invoke();
    }

    /// <summary>The piece that finishes something has the stage to itself, before anything covers it.</summary>
    public void Present(UIEpisodeSlotItem slot, Action onEnd) => StartRoutine(LookAt(slot, onEnd));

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

    private IEnumerator<Wait> LookAt(UIEpisodeSlotItem slot, Action onEnd)
    {
        UILoadingBlocker.Instance.ShowLoadingBlocker(bHideLoadingAnimation: true);
        yield return Wait.Seconds(LandingSeconds);

        Vector2 free = ((new Vector2(Screen.Width, RoomHeight) * NearScale) - new Vector2(Screen.Width, Screen.Height)) / 2;
        MoveCamera(Vector2.Clamp(-slot.MySlotInfo.Place * NearScale, -free, free), NearScale);
        yield return Wait.Seconds(NearSeconds);

        slot.Piece.Shine();
        App.Sound.Play(SoundNames.SFX_UI_GET_GOAL_COMPLETE);
        yield return Wait.Seconds(FurniturePiece.ShineSeconds);

        MoveCamera(Vector2.Zero, 1);
        yield return Wait.Seconds(NearSeconds);

        UILoadingBlocker.Instance.CloseLoadingBlocker();
        onEnd();
    }

    private void MoveCamera(Vector2 place, float scale)
    {
        Root.StopTweens();
        Root.TweenAt(place, NearSeconds).Ease(Ease.InOutQuad);
        Root.TweenScale(scale, NearSeconds).Ease(Ease.InOutQuad);
    }

    private void MoveForSlot(DecorationItemSlot slot)
    {
        const float hidden = RoomHeight - Screen.Height;
        float y = slot.Place.Y;
        Slide(y switch
        {
            < -Screen.Height / 4 => hidden / 2,
            > Screen.Height / 4 => -hidden / 2,
            _ => Math.Min(FindCovered(slot), hidden / 2),
        });
    }

    /// <summary>How much of the items at their feet the window would hide.</summary>
    private float FindCovered(DecorationItemSlot slot)
    {
        Rect window = UISlotItemSelectWindow.Place;
        Vector2 half = App.Pictures.Get(slot.GetSlotDecorationImage(0)!).Size / 2;
        bool isBeside = Math.Abs(slot.Place.X) - half.X > window.Max.X;
        return isBeside ? 0 : Math.Max(window.Max.Y - (slot.Place.Y - half.Y), 0);
    }

    private void MoveBack(bool isConfirmed) => Slide(0);

    private void Slide(float y)
    {
        Root.StopTweens();
        Root.TweenAt(new Vector2(0, y), SlideSeconds);
    }
}
