using System.Globalization;
using Gildbrook.Contract.Rules;
using Gildbrook.Game.Data;

namespace Gildbrook.Classic.Tutorials;

/// <summary>
/// Leads through the first moves of a level. Most steps end with a tap; the others wait for the swap that they show, and
/// the next one for the board to rest again.
/// </summary>
public sealed class TutorialManager : Component, IFrameStep
{
    /// <summary>Rows about tools and boosters have a view of their own.</summary>
    private const int ItemRow = 2;

    private readonly UIIngameTutorialView _view;
    private readonly Queue<TutorialIngameData> _steps = [];
    private IReadOnlyList<TileSlot> _touchTargetTiles = [];
    private Action? _onTutorialComplete;
    private bool _isWaitWhileDrop;
    private TurnCompleteController _turns = null!;

    /// <param name="firstTool">Where the arrow of a step points.</param>
    public TutorialManager(SceneObject firstTool) => _view = new UIIngameTutorialView(Touch, firstTool);

    /// <summary>Null while nothing is shown.</summary>
    public TutorialIngameData? CurrentData { get; private set; }

    /// <summary>Plays the steps of the level, if it has any.</summary>
    public void Check(int level, Action onTutorialComplete)
    {
        _onTutorialComplete = onTutorialComplete;
        _turns = GameManager.Instance.getController<TurnCompleteController>();
        GameManager.Instance.getController<InputController>().CheckTouchEnableTile = slot => _touchTargetTiles.Contains(slot);
        foreach (TutorialIngameData row in DataManager.GameInfo.GetTargetTutorials(level).Where(static row => row.t_type != ItemRow).OrderBy(static row => row.order))
            _steps.Enqueue(row);
        CheckNextTutorial();
    }

    /// <summary>Somewhere beside the board's cells.</summary>
    public void Touch()
    {
        if (CurrentData is { is_action: 0 })
        {
            CompleteCurrentTutorial();
            CheckNextTutorial();
        }
    }

    /// <summary>The level has ended before its steps did.</summary>
    public void Stop()
    {
        _steps.Clear();
        _onTutorialComplete = null;
        _isWaitWhileDrop = false;
        if (CurrentData is not null)
            CompleteCurrentTutorial();
    }

    void IFrameStep.FrameStep(float seconds)
    {
        if (CurrentData is { is_action: 1 } && !_turns.IS_TURN_COMPLETE)
        {
            CompleteCurrentTutorial();
            _isWaitWhileDrop = true;
        }
        else if (_isWaitWhileDrop && _turns.IS_TURN_COMPLETE)
        {
            _isWaitWhileDrop = false;
            CheckNextTutorial();
        }
    }

    /// <summary>Cells are written column "_" row and joined by "^". What names none is left out.</summary>
    private static IReadOnlyList<TileSlot> FindSlots(string places) =>
        [.. places.Split('^').Select(static place => FindSlot(place.Split('_'))).OfType<TileSlot>()];

    private static TileSlot? FindSlot(string[] place) =>
        place.Length == 2
        && int.TryParse(place[0], NumberStyles.None, CultureInfo.InvariantCulture, out int column)
        && int.TryParse(place[1], NumberStyles.None, CultureInfo.InvariantCulture, out int row)
            ? MapDataManager.Instance.getTileSlot(column, row)
            : null;

    private void CheckNextTutorial()
    {
        if (!_steps.TryDequeue(out TutorialIngameData? next))
        {
            _touchTargetTiles = [];
            _onTutorialComplete?.Invoke();
            return;
        }

        CurrentData = next;
        _touchTargetTiles = FindSlots(next.finger_position);
        _view.Show(next, FindSlots(next.text_location_y).FirstOrDefault(), _touchTargetTiles, FindSlots(next.blocker_position));
    }

    private void CompleteCurrentTutorial()
    {
        CurrentData = null;
        _view.Hide();
    }
}
