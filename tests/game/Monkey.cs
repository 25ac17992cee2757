using System.Globalization;
using System.Numerics;
using Gildbrook.Contract.Player;
using Gildbrook.Engine;
using Gildbrook.Engine.Chance;
using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Input;
using Gildbrook.Engine.Interface;
using Gildbrook.Engine.Scenes;
using Gildbrook.Game.Data;
using Gildbrook.Game.Data.Network;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Home.Slots;
using Gildbrook.Game.Puzzle.Play;
using Gildbrook.Game.Puzzle.State;
using Gildbrook.Game.Puzzle.Turns;
using Gildbrook.Game.Tests.Data.Network;
using Gildbrook.Server.Local;

namespace Gildbrook.Game.Tests;

/// <summary>
/// Performs random actions: clicks, drags, presses keys and lets days pass. The same seed always repeats the same
/// actions.
/// </summary>
internal sealed class Monkey(ServedGame game, ulong seed)
{
    private const int MaxIdle = 120;
    private const int LoggedActions = 25;
    private const int MaxChoices = 3;

    /// <summary>Reply delays in seconds. The game waits five seconds for a reply.</summary>
    private static readonly double[] _delays = [0, 0.1, 0.7, 3, 8];

    private readonly RandomStream _chance = new(seed);
    private readonly List<string> _actions = [];
    private string _screen = "";
    private bool _hasLostRecord;
    private int _idleActions;
    private double _idleSeconds;

    private App App => game.App;

    private string Story =>
        $"seed {seed}, {_actions.Count} actions, the last ones:\n"
        + string.Join('\n', _actions.SkipLast(_idleActions).TakeLast(LoggedActions));

    public void Play(int actions)
    {
        for (int i = 0; i < actions; i++)
        {
            Do(_chance.Next(104));
            if (App.IsQuitting)
                StartAgain("quit");
            Assert.True(game.OwnErrors.All(IsExpected), $"{string.Join('\n', game.OwnErrors)}\n{Story}");
            Assert.False(
                PopupManager.Instance.GetActivePopup()?.Object.Name == "LevelRefused",
                $"The server does not know how far the player is\n{Story}");
            CheckProgress();
        }
    }

    /// <summary>
    /// Checks that game and server have the same record of the player, and that the player can get back to the lobby.
    /// </summary>
    public void GoHome()
    {
        CompareSides();
        StartAgain("go home");
        for (int i = 0; i < 100 && App.Scenes.Current.Name != "_2_Lobby"; i++)
        {
            ClickSomething();
            game.Run(0.5);
        }

        Assert.True(App.Scenes.Current.Name == "_2_Lobby", $"No way home\n{Story}");
    }

    /// <summary>
    /// Whether the error is a consequence of injected faults. A player whose record was lost may briefly see the rooms
    /// of another player on this computer. The server then refuses changes to these rooms. After a win that injected
    /// faults have refused twice, the server also refuses the start of the next level.
    /// </summary>
    private bool IsExpected(string error) =>
        error.StartsWith("Fatal error", StringComparison.Ordinal)
        || IsDropped(error)
        || (error == "message dropped 2: 1 IndexError" && game.OwnErrors.Any(IsDropped))
        || (_hasLostRecord && error == "message dropped 2: 2 NotEnoughCoin");

    private static bool IsDropped(string error) => error.StartsWith("message dropped 1", StringComparison.Ordinal);

    /// <summary>Compares the records of game and server after all requests have arrived.</summary>
    private void CompareSides()
    {
        game.Switches.IsOffline = false;
        game.Switches.Delay = TimeSpan.Zero;
        game.Switches.FailNext(ServerFault.None);
        game.Run(20);
        // After a fatal error the game restarts and requests everything again. A player who changes the account offline
        // keeps playing as the former player until the next login.
        bool isPlaying = App.Scenes.Current.Name != "_1_Login"
            && (DataManager.Instance.LoggedInAt is not null || DataManager.GetTRUID() == game.Player)
            && PopupManager.Instance.GetActivePopup() is not ErrorPopup;
        if (!isPlaying || NetworkClient.Instance.IsSyncingOfflineData)
            return;

        Compare(ServedGame.Describe(DataManager.UserInfo), game.Balance);
        // Asking the server for the balance is a login. On a new day it has earned tickets of which the game doesn't know yet.
        if (DataManager.Instance.IsOutdated)
            DataManager.Instance.MarkOutdated();
    }

    /// <summary>
    /// Compares both records. A game that started without a reply may show older data, but nothing that it shows may be
    /// missing on the server.
    /// </summary>
    private void Compare(string shown, string known)
    {
        bool isSame = DataManager.Instance.LoggedInAt is null
            ? _hasLostRecord || Count(known).Zip(Count(shown)).All(static balance => balance.First >= balance.Second)
            : known == shown;
        Assert.True(isSame, $"Server: {known}\nGame: {shown}\n{Story}");
    }

    private static IEnumerable<int> Count(string balances) =>
        balances
            .Split(' ', ',')
            .Where(static word => int.TryParse(word, out _))
            .Select(static word => int.Parse(word, CultureInfo.InvariantCulture));

    private void Do(int dice)
    {
        switch (dice)
        {
            case < 55:
                ClickSomething();
                break;
            case < 62:
                LogAction("click anywhere");
                Click(AnyPlace());
                break;
            case < 70:
                Drag();
                break;
            case < 76:
                PlayLevel();
                break;
            case < 86:
                Press(_chance.Next(4) > 0 ? KeyCommand.Back : KeyCommand.Enter);
                break;
            case < 91:
                Wait(_chance.NextFloat(1, 9));
                break;
            case < 94:
                // Sometimes players set the clock back.
                LetTimePass(TimeSpan.FromHours(Math.Pow(10, _chance.NextFloat(-2, 2))) * (_chance.Next(5) == 0 ? -1 : 1));
                break;
            case < 96:
                LogAction("leave and return");
                App.SetFocus(false);
                App.SetFocus(true);
                break;
            case < 97:
                game.Switches.Delay = TimeSpan.FromSeconds(_delays[_chance.Next(_delays.Length)]);
                LogAction($"answers take {game.Switches.Delay.TotalSeconds} s");
                break;
            case < 98:
                game.Switches.IsOffline = !game.Switches.IsOffline;
                LogAction(game.Switches.IsOffline ? "offline" : "online");
                break;
            case < 99:
                ServerFault[] faults = Enum.GetValues<ServerFault>();
                ServerFault fault = faults[_chance.Next(faults.Length)];
                LogAction($"fault {fault}");
                game.Switches.FailNext(fault);
                break;
            case < 100:
                LogAction("compare");
                CompareSides();
                break;
            case < 101:
                LogAction("lose all lives");
                DataManager.LifeData.life_count = 0;
                break;
            default:
                string[] files = [.. game.Files.List("").Where(static name => name.StartsWith("cache", StringComparison.Ordinal))];
                string? lost = files.Length > 0 && _chance.Next(2) == 0 ? files[_chance.Next(files.Length)] : null;
                StartAgain($"power cut {lost}", lost);
                break;
        }

        game.Run(_chance.NextFloat(0.02f, 1.2f));
    }

    private void LogAction(string action) =>
        _actions.Add($"{App.Scenes.Current.Name} {PopupManager.Instance.GetActivePopup()?.Object.Name}: {action}");

    private void ClickSomething()
    {
        Box[] buttons = [.. App.Scenes.FindAll<Button>()
            .Where(button => button is { IsRunning: true, IsInteractable: true } && IsOnScreen(PlaceOf((Box)button.Object)))
            .Select(static button => (Box)button.Object)];
        if (buttons.Length == 0)
            return;

        Box box = buttons[_chance.Next(buttons.Length)];
        for (int i = 0; i < MaxChoices && !IsOnTop(box); i++)
            box = buttons[_chance.Next(buttons.Length)];
        LogAction($"click {box.Name}");
        Click(PlaceOf(box));
    }

    /// <summary>
    /// Whether a click would reach the button. Covered buttons are still clicked sometimes, because such a click must
    /// do no harm.
    /// </summary>
    private bool IsOnTop(Box box)
    {
        App.Pointer.Add(new PointerEvent(PointerAction.Move, PlaceOf(box)));
        game.Run(0.02);
        return App.Screen.IsPointerOverButton;
    }

    private Vector2 PlaceOf(Box box) => App.Screen.View.WorldToScreen(box.ToWorld(box.Rect.Centre));

    private static bool IsOnScreen(Vector2 place) => place is { X: > 0 and < Screen.Width, Y: > 0 and < Screen.Height };

    private Vector2 AnyPlace() => new(_chance.Next(Screen.Width), _chance.Next(Screen.Height));

    private void Click(Vector2 place)
    {
        App.Pointer.Add(new PointerEvent(PointerAction.Press, place));
        App.Pointer.Add(new PointerEvent(PointerAction.Release, place));
        game.Run(0.06);
    }

    private void Drag()
    {
        // Rooms are furnished by dragging a handle.
        var handle = App.Scenes.FindAll<UIDragDrop>().LastOrDefault(static handle => handle.IsRunning)?.Object as Box;
        var target = handle?.Parent?.Find("Target") as Box;
        LogAction(target is null ? "drag" : "drag a handle");
        Vector2 from = handle is null ? AnyPlace() : PlaceOf(handle);
        Vector2 to = target is null ? AnyPlace() : PlaceOf(target);
        App.Pointer.Add(new PointerEvent(PointerAction.Press, from));
        for (int i = 1; i <= 5; i++)
        {
            App.Pointer.Add(new PointerEvent(PointerAction.Move, Vector2.Lerp(from, to, i / 5f)));
            game.Run(0.04);
        }

        App.Pointer.Add(new PointerEvent(PointerAction.Release, to));
    }

    private void Press(KeyCommand key)
    {
        LogAction($"key {key}");
        App.Keys.Add(key);
    }

    /// <summary>Makes a few good moves, plays until the level ends, or runs out of moves.</summary>
    private void PlayLevel()
    {
        if (App.Scenes.Find<GameEngine>() is not { State: E_EngineState.USERTURN } engine || PopupManager.Instance.AreThereActivePopups)
            return;

        int moves = _chance.Next(1, 6);
        switch (_chance.Next(3))
        {
            case 0:
                LogAction("play to the end");
                GameState.Instance.CurrentMove += 30;
                moves = 300;
                break;
            case 1:
                LogAction("run out of moves");
                GameState.Instance.CurrentMove = moves;
                break;
            default:
                LogAction("play some moves");
                break;
        }

        for (int ticks = 0; ticks < 20000 && moves > 0 && !engine.IsMissing() && !PopupManager.Instance.AreThereActivePopups; ticks++)
        {
            if (engine.State == E_EngineState.USERTURN && MoveChooser.Play(engine, App.LooksRandom))
                moves--;
            game.Run(0.1);
        }
    }

    private void Wait(float seconds)
    {
        LogAction(string.Create(CultureInfo.InvariantCulture, $"wait {seconds:0.0}"));
        game.Run(seconds);
        _idleSeconds += seconds;
    }

    private void LetTimePass(TimeSpan time)
    {
        LogAction($"{time} later");
        App.Clock.MoveCalendar(time);
    }

    private void StartAgain(string why, string? lostFile = null)
    {
        LogAction(why);
        _hasLostRecord |= lostFile == new UserInfoToSave().FileName;
        game.Restart(lostFile);
        GameScenes.Start();
        game.Run(3);
        // After a restart the game first sends all earlier requests again, which takes a while on a slow connection.
        if (NetworkClient.Instance.HasUnsent)
            (_idleActions, _idleSeconds) = (0, 0);
    }

    /// <summary>Fails when the screen has not changed for a long time in spite of all clicks.</summary>
    private void CheckProgress()
    {
        string screen = $"{App.Scenes.Current.Name} {PopupManager.Instance.GetActivePopup()?.FrameCreated} {GameMoves()} "
            + $"{ServedGame.Describe(DataManager.UserInfo)} "
            + string.Join(
                ' ',
                App.Scenes
                    .FindAll<Button>()
                    .Where(static button => button is { IsRunning: true, IsInteractable: true })
                    .Select(static button => button.Object.Name));
        (_idleActions, _idleSeconds) = screen == _screen ? (_idleActions + 1, _idleSeconds + 0.7) : (0, 0);
        _screen = screen;
        Assert.False(_idleActions > MaxIdle && _idleSeconds > MaxIdle, $"Stuck: {screen}\n{Story}");
    }

    private string GameMoves() => App.Scenes.Find<GameEngine>() is null ? "" : $"{GameState.Instance.CurrentMove}";
}
