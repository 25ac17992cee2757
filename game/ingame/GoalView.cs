using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Ingame;

/// <summary>One goal: its icon and how many are wanted, or a tick.</summary>
public sealed class GoalView : Box
{
    public const float Width = 112;
    public const float Height = 118;

    private const float BumpScale = 0.2f;

    private readonly CollectData _goal;
    private readonly Label _count = Theme.Counter("");
    private readonly Box _tick;

    /// <param name="isTarget">Collected pieces fly to this view.</param>
    public GoalView(CollectData goal, bool isTarget = true)
        : base("Goal", size: (Width, Height))
    {
        _goal = goal;
        _tick = new Box("Tick", at: (30, -30), size: (48, 48)) { new Image("icon_tick") { TakesPointer = false } };
        Icon = new Box("Icon", at: (0, 14), size: (84, 84)) { new Image(GoalIcons.PictureOf(goal)) { TakesPointer = false, KeepsShape = true } };
        Add(new Image("panel_well") { TakesPointer = false });
        Add(Icon);
        Add(new Box("Count", at: (0, -36), size: (110, 46)) { _count });
        Add(_tick);
        if (isTarget)
            goal.targetUI = Icon;
        Add(new Watcher(this));
        Refresh();
    }

    /// <summary>Where collected pieces land.</summary>
    public Box Icon { get; }

    private void Refresh()
    {
        _count.Text = _goal.currentcount > 0 ? $"{_goal.currentcount}" : "";
        _tick.IsShown = _goal.currentcount <= 0;
    }

    private void Change()
    {
        Refresh();
        Icon.Bump(BumpScale, 0.25f);
        if (_goal.targetUI == Icon)
            App.Current.Sound.Play(_goal.currentcount == 0 ? SoundNames.SFX_UI_GET_GOAL_COMPLETE : SoundNames.SFX_UI_GET_GOAL);
    }

    private sealed class Watcher(GoalView view) : Component
    {
        protected override void OnEnabled() => view._goal.VALUE_CHANGED += view.Change;

        protected override void OnDisabled() => view._goal.VALUE_CHANGED -= view.Change;
    }
}
