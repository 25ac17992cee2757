using System.Numerics;
using Gildbrook.Contract.Levels;
using Gildbrook.Engine;
using Gildbrook.Engine.Chance;
using Gildbrook.Engine.Input;
using Gildbrook.Engine.Logging;
using Gildbrook.Game.Puzzle.Grid;
using Gildbrook.Game.Puzzle.Play;
using Gildbrook.Game.Puzzle.State;

namespace Gildbrook.Tools.Bot;

/// <summary>
/// One long run of the app through random levels, with boosters and hammers. Each level is left at a random moment, so
/// that anything it fails to clean up accumulates.
/// </summary>
internal sealed class Soak(IReadOnlyList<LevelDataByFNW> levels, ulong seed) : IDisposable
{
    private const string SceneName = "Level";

    private readonly App _app = new(new AppOptions { Seed = seed });
    private readonly RandomStream _chance = new(seed);
    private string? _error;
    private string _last = "the start";
    private LevelPlay? _play;

    public int Levels { get; private set; }

    public int Hammers { get; private set; }

    /// <summary>Description of a problem, or null. After a problem the run is over.</summary>
    public string? Problem { get; private set; }

    public void Dispose() => _app.Dispose();

    public void Run(int moves)
    {
        _app.Log.Written += Record;
        try
        {
            for (int i = 0; i < moves && Problem is null; i++)
            {
                if (_play is null || _play.HasEnded || _chance.Next(25) == 0)
                    Enter(levels[_chance.Next(levels.Count)]);
                Rest();
                Act();
            }
        }
        catch (Exception exception)
        {
            _error = exception.ToString();
        }

        _app.Log.Written -= Record;
        Problem ??= _error is null ? null : Describe(_error);
    }

    private void Record(LogEntry entry)
    {
        if (entry.Kind is not (LogKind.Log or LogKind.Warning))
            _error ??= $"{entry.Message} {entry.StackTrace}";
    }

    /// <summary>Enters a level. The previous one may be in any state.</summary>
    private void Enter(LevelDataByFNW record)
    {
        for (int ticks = _chance.Next(150); ticks > 0; ticks--)
            _app.Advance(_app.Clock.TickLength);

        GameLevelData level = GameLevelData.Read(record);
        _app.Scenes.Register(SceneName, () => _play = new LevelPlay(_app, level, boosterBits: _chance.Next(8), isCounted: true));
        _app.Scenes.Load(SceneName);
        _app.Advance(_app.Clock.TickLength);
        Levels++;
        _last = "the start";
    }

    private void Act()
    {
        if (_play!.HasEnded || Problem is not null)
            return;

        if (_chance.Next(10) == 0)
            Strike(_play.Board.Cells[_chance.Next(_play.Board.Cells.Length)]);
        else if (!_play.PlayMove(_app.LooksRandom))
            Problem = Describe("there is no move");
        else
            _last = "a move";
    }

    /// <summary>Aims a hammer with the pointer. When the cell can't be hit, the hammer is put back.</summary>
    private void Strike(BoardCell cell)
    {
        GameState state = GameState.Instance;
        state.CurrentItem = _chance.Next(2) == 0 ? E_ItemsType.SINGLEHAMMER : E_ItemsType.CROSSHAMMER;
        _last = $"{state.CurrentItem} on {cell}";
        Vector2 place = _app.Screen.View.WorldToScreen(cell.GetWorldPosition());
        _app.Pointer.Add(new PointerEvent(PointerAction.Press, place));
        _app.Pointer.Add(new PointerEvent(PointerAction.Release, place));
        for (int i = 0; i < 3; i++)
            _app.Advance(_app.Clock.TickLength);
        if (state.IsItemTurn)
            Hammers++;
        else
            state.CurrentItem = E_ItemsType.NONE;
    }

    private void Rest()
    {
        string? fault = _play!.Settle() is null ? "the board does not rest" : _play.FindFault();
        if (fault is not null || _error is not null)
            Problem = Describe(_error ?? fault!);
    }

    private string Describe(string fault) => $"seed {seed}, level {GameState.Instance.CurrentLevel}, after {_last}: {fault}";
}
