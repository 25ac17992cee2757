using Gildbrook.Contract.Rules;
using Gildbrook.Game.Content;
using Gildbrook.Game.Framework.Effects;

namespace Gildbrook.Classic.Tutorials;

/// <summary>
/// Shows a step of the tutorial. All cells but a few are darkened, Rosalind explains what to do, and a hand shows the
/// swap.
/// </summary>
internal sealed class UIIngameTutorialView
{
    private const float BalloonDistance = 2;
    private const float HandSize = 150;
    private const float ArrowHeight = 70;
    private const float SlideSeconds = 1;
    private const float TapHintDelay = 2;

    /// <summary>Offset from the tip of the hand's finger to the middle of the picture.</summary>
    private static readonly Vector2 _finger = new Vector2(0.255f, -0.433f) * HandSize;

    private readonly SceneObject _firstTool;
    private readonly SceneObject _arrow = ParticlePoolManager.Instance.FX_TutoArrow.Build();
    private readonly Image _veil = new(Picture.White) { Tint = Color.Black.Fade(0.6f) };
    private readonly Button _anywhere;
    private readonly Canvas _back;
    private readonly Canvas _front;
    private readonly TutorialHost _host = new();
    private readonly Box _tapHint;
    private readonly Box _hand = new("Hand", size: (HandSize, HandSize)) { new Image("tuto_hand") { TakesPointer = false } };
    private IReadOnlyList<TileSlot> _floatedTiles = [];

    /// <param name="touch">Called when the player taps the darkened screen.</param>
    public UIIngameTutorialView(Action touch, SceneObject firstTool)
    {
        _firstTool = firstTool;
        _anywhere = new Button(touch) { GivesWay = false };
        _tapHint = new Box("Tap hint", at: (0, -450), size: (900, 60))
        {
            new Label(LocalizationText.Show("Dialogue_Next"), Theme.BodySize, outline: Theme.OnDark),
        };
        _back = new Canvas("Tutorial", (int)BoardLayer.TutorialVeil) { new Box("TouchToSkip", anchor: Anchor.Fill) { _veil, _anywhere } };
        _front = new Canvas("Tutorial guide", (int)BoardLayer.TutorialGuide) { _host, _tapHint, _hand, _arrow };
        _back.Hide();
        _front.Hide();
        App.Current.Scenes.Add(_back);
        App.Current.Scenes.Add(_front);
    }

    /// <param name="anchor">The slot above or below which the speech bubble is placed. Null for the middle of the board.</param>
    /// <param name="way">The slots of the swap. The hand slides from the first to the second.</param>
    /// <param name="lifted">The slots that are not darkened.</param>
    public void Show(TutorialIngameData data, TileSlot? anchor, IReadOnlyList<TileSlot> way, IReadOnlyList<TileSlot> lifted)
    {
        bool isTapped = data.is_action == 0;
        _anywhere.TakesPointer = _veil.TakesPointer = isTapped;
        _back.Show();
        _front.Show();
        float distance = data.text_location == 0 ? BalloonDistance : -BalloonDistance;
        _host.Say(data.text_key, PlaceOf((anchor?.Place ?? BlockBoard.Middle) + new Vector2(0, distance)).Y);
        ShowHand(way);
        _arrow.IsShown = data.arrow_position.Length > 0;
        _arrow.LocalPosition = new Vector3(_front.ToLocal(_firstTool.ToWorld(Vector2.Zero)) + new Vector2(0, ArrowHeight), 0);
        _tapHint.Hide();
        if (isTapped)
            _tapHint.TweenNothing(TapHintDelay).OnEnd(_tapHint.Show);
        _floatedTiles = lifted;
        foreach (TileSlot slot in lifted)
            slot.ChangeAllObjectLayer(BoardLayer.TutorialCells, 0);
    }

    public void Hide()
    {
        foreach (TileSlot slot in _floatedTiles)
            slot.ChangeAllObjectPrevLayer();
        _floatedTiles = [];
        _tapHint.StopTweens();
        _hand.StopTweens();
        _back.Hide();
        _front.Hide();
    }

    private Vector2 PlaceOf(Vector2 cell) => _front.ToLocal(BlockBoard.Instance.Object.ToWorld(cell));

    private void ShowHand(IReadOnlyList<TileSlot> way)
    {
        _hand.IsShown = way.Count > 1;
        if (_hand.IsShown)
            Slide(new Vector3(PlaceOf(way[0].Place) + _finger, 0), new Vector3(PlaceOf(way[1].Place) + _finger, 0));
    }

    /// <summary>
    /// Moves the hand from the first place to the second again and again. It is hidden between two moves, so that the
    /// cells can be seen.
    /// </summary>
    private void Slide(Vector3 from, Vector3 to)
    {
        _hand.Show();
        _hand.LocalPosition = from;
        _hand.TweenLocalPosition(to, SlideSeconds).Ease(Ease.InOutSine).OnEnd(_hand.Hide);
        _hand.TweenNothing(2 * SlideSeconds).OnEnd(() => Slide(from, to));
    }
}
