using Gildbrook.Classic.Screens;
using Gildbrook.Game.Data;

namespace Gildbrook.Classic.Lobby.AutoPlay;

/// <summary>Plays a range of levels by itself, one after the other, and keeps how they went. The lobby shows it afterwards.</summary>
public sealed class AutoPlayRun
{
    private static readonly AppState<AutoPlayRun?> _ended = new(static () => null);

    private readonly FenLarkGlobalDataStorage _settings = FenLarkGlobalDataStorage.Instance;
    private readonly List<AutoPlayResult> _results = [];
    private int _level;

    private AutoPlayRun() => _level = _settings.AutoPlayStartLevel;

    public static void Start()
    {
        FenLarkGlobalDataStorage.Instance.AutoCurrentRepeatCount = 1;
        new AutoPlayRun().Load();
    }

    /// <summary>Of the run that has just ended; null when there is none. Answered once.</summary>
    public static IReadOnlyList<AutoPlayResult>? TakeResults()
    {
        AutoPlayRun? run = _ended.Value;
        _ended.Value = null;
        return run?._results;
    }

    /// <summary>A level that can't be had ends the run: there is none behind the last one.</summary>
    private void Load() => LevelRequest.Send(_level, isSandbox: false, answer =>
    {
        if (answer.Level is { } level)
        {
            ClassicScene.Replace(() => AutoTestInputController.Build(level, GoOn, Finish));
            return;
        }

        _results.Add(new AutoPlayResult(_level, IsWon: false, Moves: 0, MovesLeft: 0, answer.Refusal));
        Finish();
    });

    private void GoOn(AutoPlayResult result)
    {
        _results.Add(result);
        App.Current.Log.Info($"Level {result.Level}: {result.Outcome}, {result.Moves} moves, {result.MovesLeft} left", nameof(AutoPlayRun));
        _level++;
        if (_level > _settings.AutoPlayEndLevel)
        {
            _level = _settings.AutoPlayStartLevel;
            _settings.AutoCurrentRepeatCount++;
        }

        if (_settings.AutoCurrentRepeatCount > _settings.AutoPlayRepeatCount)
            Finish();
        else
            Load();
    }

    private void Finish()
    {
        _ended.Value = this;
        SceneController.ReloadScene(EnumSceneNames._2_Lobby_AutoTest);
    }
}
