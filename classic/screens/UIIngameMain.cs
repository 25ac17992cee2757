using Gildbrook.Game.Content;
using Gildbrook.Game.Framework.Events;
using Gildbrook.Game.Ingame;
using Gildbrook.Game.Lobby;
using Gildbrook.Game.Lobby.Events;
using R3;

namespace Gildbrook.Classic.Screens;

/// <summary>What stands beside the board: moves and goals at the left, the way to the break at the right.</summary>
public sealed class UIIngameMain : Box
{
    private const float LeftColumn = -806;
    private const float GoalsWidth = 232;
    private const float GoalsHeight = 240;
    private const float LargestGoals = 1.6f;
    private const int FewMoves = 5;

    /// <summary>From the upper edge.</summary>
    private const float TicketsY = -694;

    private readonly Label _moves = new("", Theme.MovesSize, Theme.Coral, Theme.OnRed);
    private readonly Box _movesBox;
    private readonly Dictionary<string, (GoalView View, int Left)> _goals = [];
    private readonly BalanceCounter _tickets = new("Tickets", x: 174, "icon_ticket");

    public UIIngameMain(IngameDataStorage store, Action openOptions)
        : base("UIIngameMain", anchor: Anchor.Fill)
    {
        _movesBox = new Box("Count", at: (0, -14), size: (240, 130)) { _moves };
        Add(new SidePanel("Moves", LocalizationText.Show("Ingame_Moves"), (LeftColumn, 382), (282, 194)) { _movesBox });
        Add(MakeGoals(store));
        _tickets.At = new Vector2(_tickets.At.X, TicketsY);
        _tickets.IsShown = PeriodEpisodeSystem.IsOnPeriodeEpisode();
        Add(_tickets);
        Add(new Box("Settings", at: (-LeftColumn, -406), size: (108, 108)) { new Image("button_settings"), new Button(openOptions) { ClickSound = SoundNames.SFX_Click } });
        Add(new Watcher(this, store));
    }

    /// <summary>Won moves fly from the middle to their counter.</summary>
    public void FlyMoves(int count, Action onLanded) => WonMoves.Fly(this, count, _movesBox, onLanded);

    private Box MakeGoals(IngameDataStorage store)
    {
        const float Gap = 6;
        int count = store.collectGoals.Count;
        int columns = count > 1 ? 2 : 1;
        int rows = (count + columns - 1) / columns;
        (float Width, float Height) size = ((columns * (GoalView.Width + Gap)) - Gap, (rows * (GoalView.Height + Gap)) - Gap);
        var grid = new Box("Goals", at: (0, -14), size) { new Grid(columns, GoalView.Width, GoalView.Height) { Gap = new Vector2(Gap) } };
        foreach ((string code, int left) in store.collectGoals)
        {
            var view = new GoalView(new GoalCount(GoalPictures.Of(code), left));
            _goals[code] = (view, left);
            GoalTargets.Set(code, view.Icon);
            grid.Add(view);
        }

        float scale = MathF.Min(LargestGoals, MathF.Min(GoalsWidth / size.Width, GoalsHeight / size.Height));
        grid.LocalScale = new Vector3(scale, scale, 1);
        return new SidePanel("Goals", LocalizationText.Show("Ingame_Goals"), (LeftColumn, 74), (282, 317)) { grid };
    }

    private void ShowMoves(int count)
    {
        _moves.Text = $"{count}";
        if (count <= FewMoves)
            _movesBox.Bump(0.25f, 0.3f);
    }

    private void ShowTickets(int count)
    {
        _tickets.Show(count);
        if (count > 0)
            _tickets.Bump();
    }

    private void UpdateDisplay(GoalCollectingData collected)
    {
        (GoalView view, int left) = _goals[collected.code];
        left = Math.Max(left + collected.decreaseCount, 0);
        _goals[collected.code] = (view, left);
        view.Change(left);
        EffectFactory.Instance.Show("FX_GoalCollect", BlockBoard.Instance.Object, BlockBoard.Instance.PlaceOf(view.Icon));
    }

    private sealed class Watcher(UIIngameMain display, IngameDataStorage store) : Component
    {
        protected override void OnCreated()
        {
            store.moveCount.Subscribe(display.ShowMoves).AddTo(this);
            store.ticketCount.Subscribe(display.ShowTickets).AddTo(this);
            SignalManager<GoalCollectingData>.AddListener(SignalTypes.UPDATE_GOAL_BLOCK_DISPLAY, display.UpdateDisplay);
        }

        protected override void OnDestroyed() =>
            SignalManager<GoalCollectingData>.RemoveListener(SignalTypes.UPDATE_GOAL_BLOCK_DISPLAY, display.UpdateDisplay);
    }
}
