using Gildbrook.Classic.Screens;
using Gildbrook.Game.Data;

namespace Gildbrook.Classic.Lobby.AutoPlay;

/// <summary>
/// Plays a range of levels automatically, one after another, and collects their results. The lobby shows them
/// afterwards.
/// </summary>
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

    /// <summary>Returns the results of the run that has just ended, or null. A second call returns null.</summary>
    public static IReadOnlyList<AutoPlayResult>? TakeResults()
    {
        AutoPlayRun? run = _ended.Value;
        _ended.Value = null;
        return run?._results;
    }

    /// <summary>Requests the next level. The run ends when the level can't be loaded, as happens after the last one.</summary>
    private void Load() => LevelRequest.Send(_level, isSandbox: false, answer =>
    {
        if (answer.Level is { } level)
        {
            ClassicScene.Replace(() => AutoTestInputController.Build(level, PlayNext, Finish));
            return;
        }

        _results.Add(new AutoPlayResult(_level, IsWon: false, Moves: 0, MovesLeft: 0, answer.Refusal));
        Finish();
    });

    private void PlayNext(AutoPlayResult result)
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
