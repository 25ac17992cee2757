namespace Gildbrook.Game.Home.Picker;

/// <summary>A row of cards to drag or flick; one always comes to rest in the middle, and stands a little larger.</summary>
public sealed class UICoverFlowView : Component, IDraggable, IFrameStep
{
    private const float SideGap = 610;
    private const float SideScale = 0.8f;

    /// <summary>From the middle, in cards. Two are in sight, and the next is ready to come in; the pictures of all would take long.</summary>
    private const float ShownReach = 3;

    /// <summary>How eagerly the cards follow, per second.</summary>
    private const float Pull = 12;
    private const float Overshoot = 0.4f;
    private const float FlickSeconds = 0.3f;
    private const float FlickDistance = 600;

    private readonly Action<int> _onFocused;
    private readonly List<Box> _cells = [];
    private float _shownIndex;
    private double _dragStartTime;
    private bool _isHeld;

    /// <param name="onFocused">Told the number of the card in the middle, whenever it changes or has come to rest.</param>
    public UICoverFlowView(Action<int> onFocused) => _onFocused = onFocused;

    /// <summary>The card in the middle; between two cards while it is dragged.</summary>
    public float CurrentIndex { get; private set; }

    /// <summary>No card is on its way.</summary>
    public bool IsAtRest => !_isHeld && Math.Abs(_shownIndex - CurrentIndex) < 0.01f;

    /// <summary>The cards belong to the view's own box.</summary>
    public void SetCells(IEnumerable<Box> cells, int centre)
    {
        foreach (Box old in _cells)
            old.Destroy();
        _cells.Clear();
        foreach (Box cell in cells)
        {
            _cells.Add(cell);
            Object.Add(cell);
        }

        SelectCellIndex(centre);
        _shownIndex = CurrentIndex;
        Layout();
    }

    public void SelectCellIndex(int index)
    {
        CurrentIndex = Math.Clamp(index, 0, Math.Max(_cells.Count - 1, 0));
        _onFocused((int)CurrentIndex);
    }

    public void OnDragBegan(in PointerDrag drag)
    {
        _isHeld = true;
        _dragStartTime = App.Clock.RealTime;
    }

    public void OnDragged(in PointerDrag drag) =>
        CurrentIndex = Math.Clamp(CurrentIndex - (drag.Step.X / SideGap), -Overshoot, _cells.Count - 1 + Overshoot);

    public void OnDragEnded(in PointerDrag drag)
    {
        _isHeld = false;
        float way = drag.Start.X - drag.Place.X;
        bool isFlick = App.Clock.RealTime - _dragStartTime <= FlickSeconds && Math.Abs(way) <= FlickDistance;
        // From where the flick began it leads to the next card, however short it was.
        float start = CurrentIndex - (way / SideGap);
        SelectCellIndex((int)MathF.Round(isFlick ? MathF.Round(start) + MathF.Sign(way) : CurrentIndex));
    }

    public void FrameStep(float seconds)
    {
        if (_shownIndex == CurrentIndex)
            return;

        float rest = (_shownIndex - CurrentIndex) * (_isHeld ? 0 : MathF.Exp(-Pull * seconds));
        _shownIndex = Math.Abs(rest) < 0.001f ? CurrentIndex : CurrentIndex + rest;
        Layout();
    }

    private void Layout()
    {
        for (int i = 0; i < _cells.Count; i++)
        {
            float offset = i - _shownIndex;
            float scale = 1 - ((1 - SideScale) * Math.Min(Math.Abs(offset), 1));
            _cells[i].IsShown = Math.Abs(offset) < ShownReach;
            _cells[i].At = new Vector2(offset * SideGap, 0);
            _cells[i].LocalScale = new Vector3(scale, scale, 1);
        }
    }
}
