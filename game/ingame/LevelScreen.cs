using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Ingame;

/// <summary>What stands around the board: moves and goals at the left with the host, tools and settings at the right.</summary>
public sealed class LevelScreen : Box
{
    private const float LeftColumn = -806;
    private const float RightColumn = 807;
    private const float GoalsRow = 74;
    private const int FewMoves = 5;
    private const float GoalsWidth = 232;
    private const float GoalsHeight = 240;
    private const float MovesScale = 0.78f;
    private const float LargestGoals = 1.6f;

    private readonly GameState _state = GameState.Instance;
    private readonly Label _moves = new("", Theme.MovesSize, Theme.Coral, Theme.OnRed);
    private readonly Button _settings;
    private readonly Box _movesBox;
    private readonly ToolBar _tools;
    private readonly LevelHost _host = new();
    private readonly Box _aimHint = new("Aim", at: (RightColumn, -112), size: (290, 90), isShown: false)
    {
        new Image("panel_tooltip") { TakesPointer = false },
        new Box("Text", size: (-50, -30), anchor: Anchor.Fill) { new Label(LocalizationText.Show("Ingame_Tool_Aim"), Theme.BodySize) { SmallestSize = Theme.SmallestSize } },
    };
    private bool _hasWarned;

    public LevelScreen(Action openSettings, Action<int> openShop)
        : base("LevelScreen", anchor: Anchor.Fill)
    {
        _settings = new Button(openSettings) { ClickSound = SoundNames.SFX_Click };
        _movesBox = new Box("Count", size: (240, 130)) { _moves };
        var moves = new Box("Above the level", size: (240, 130)) { _movesBox };
        moves.LocalScale = new Vector3(MovesScale, MovesScale, 1);
        int level = FenLarkGlobalDataStorage.Instance.loadLevelDataFNW!.gid;
        Add(new SidePanel("Moves", LocalizationText.Show("Ingame_Moves"), (LeftColumn, 382), (282, 194))
        {
            moves,
            new Box("Level", at: (0, 42), size: (230, 34), Anchor.Bottom) { new Label(LocalizationText.Show("Level_Title", level), 26, Theme.Ink) { SmallestSize = 18 } },
        });
        Add(MakeGoals());
        Add(_host);
        _tools = new ToolBar(openShop);
        Add(new SidePanel("Tools", LocalizationText.Show("Ingame_Tools"), (RightColumn, 220), (268, 518)) { _tools });
        Add(new Box("Settings", at: (RightColumn, -406), size: (108, 108)) { new Image("button_settings"), _settings });
        Add(_aimHint);
        Add(new Watcher(this));
    }

    /// <summary>In the world.</summary>
    public Vector2 GoalsPlace => ToWorld(new Vector2(LeftColumn, GoalsRow));

    public void EnableButtons(bool areUsable)
    {
        _settings.IsInteractable = areUsable;
        _tools.EnableButtons(areUsable);
    }

    /// <summary>While a tool waits for its cell.</summary>
    public void ShowAimHint(bool isShown) => _aimHint.IsShown = isShown;

    public void ShowHost(bool isShown) => _host.Appear(isShown);

    /// <summary>Won moves fly from the middle to their counter.</summary>
    public void FlyMoves(int count, Action? onLanded = null) => WonMoves.Fly(this, count, _movesBox, onLanded);

    private Box MakeGoals()
    {
        const float Gap = 6;
        int count = _state.collectTargets.Count;
        int columns = count > 1 ? 2 : 1;
        int rows = (count + columns - 1) / columns;
        (float Width, float Height) size = ((columns * (GoalView.Width + Gap)) - Gap, (rows * (GoalView.Height + Gap)) - Gap);
        var grid = new Box("Goals", at: (0, -14), size) { new Grid(columns, GoalView.Width, GoalView.Height) { Gap = new Vector2(Gap) } };
        foreach (CollectData goal in _state.collectTargets)
        {
            var view = new GoalView(GoalCount.Of(goal));
            view.Add(new GoalWatcher(goal, view, _host));
            grid.Add(view);
        }

        float scale = MathF.Min(LargestGoals, MathF.Min(GoalsWidth / size.Width, GoalsHeight / size.Height));
        grid.LocalScale = new Vector3(scale, scale, 1);
        return new SidePanel("Goals", LocalizationText.Show("Ingame_Goals"), (LeftColumn, GoalsRow), (282, 317)) { grid };
    }

    private void ShowMoves()
    {
        _moves.Text = $"{_state.CurrentMove}";
        _host.IsWorried = _state is { isFirstUserturnStarted: true, CurrentMove: <= FewMoves } && !_state.IsCleared();
        if (_state.CurrentMove > FewMoves || !_state.isFirstUserturnStarted)
            return;

        _movesBox.Bump(0.25f, 0.3f);
        if (_state.CurrentMove != FewMoves || _hasWarned || _state.IsCleared())
            return;

        _hasWarned = true;
        GameSceneEffectManager.Instance.AddFewMovesEffect();
    }

    /// <summary>Lets collected pieces fly to the view, and shows their count.</summary>
    private sealed class GoalWatcher(CollectData goal, GoalView view, LevelHost host) : Component
    {
        protected override void OnCreated() => goal.targetUI = view.Icon;

        protected override void OnEnabled() => goal.VALUE_CHANGED += Show;

        protected override void OnDisabled() => goal.VALUE_CHANGED -= Show;

        private void Show()
        {
            view.Change(goal.currentcount);
            if (goal.currentcount == 0)
                host.Cheer();
        }
    }

    private sealed class Watcher(LevelScreen screen) : Component
    {
        private readonly GameSceneEffectManager _effects = GameSceneEffectManager.Instance;

        protected override void OnEnabled()
        {
            screen._state.MOVE_CHANGED += screen.ShowMoves;
            _effects.Praised += screen._host.Cheer;
            screen.ShowMoves();
        }

        protected override void OnDisabled()
        {
            screen._state.MOVE_CHANGED -= screen.ShowMoves;
            _effects.Praised -= screen._host.Cheer;
        }
    }
}
