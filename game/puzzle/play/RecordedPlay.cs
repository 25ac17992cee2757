using System.Globalization;
using Gildbrook.Contract.Json;
using Gildbrook.Engine.Chance;

namespace Gildbrook.Game.Puzzle.Play;

/// <summary>
/// A recorded play of a level: the player's action in each turn, and the checksum of the board after it. Playing it
/// again finds the first turn in which a rule behaves differently.
/// </summary>
/// <remarks>
/// The file contains "seed 3", "boosters 7", "tools 5" for a tool in every fifth turn, "turns 30" and "level" with the
/// record, then one line per turn. <see cref="Renew"/> writes the turns. A new file needs only the other lines.
/// </remarks>
public sealed class RecordedPlay
{
    private const string Start = "Start";

    private readonly Dictionary<string, string> _settings = [];
    private readonly List<string> _turns = [];

    private ulong Seed => (ulong)Setting("seed");

    public static RecordedPlay Read(string text)
    {
        var play = new RecordedPlay();
        foreach (string line in text.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            if (char.IsLower(line[0]))
                play._settings.Add(line[..line.IndexOf(' ')], line[(line.IndexOf(' ') + 1)..]);
            else
                play._turns.Add(line);
        }

        return play;
    }

    /// <summary>
    /// Plays the recorded moves again. Returns null when each turn ends as before. The result must not depend on
    /// <paramref name="hasAudience"/>.
    /// </summary>
    public string? FindDifference(bool hasAudience)
    {
        using App app = Open(hasAudience, out LevelPlay level);
        for (int i = 0; i < _turns.Count; i++)
        {
            string move = _turns[i][.._turns[i].LastIndexOf(' ')];
            if (move != Start)
                level.Make(PlayerMove.Parse(move, level.Board));
            string turn = Finish(app, level, move);
            if (turn != _turns[i])
                return $"turn {i}: \"{turn}\" instead of \"{_turns[i]}\"";
        }

        return null;
    }

    /// <summary>Records the level again, with moves that suit the current rules.</summary>
    public void Renew()
    {
        using App app = Open(hasAudience: false, out LevelPlay level);
        var chance = new RandomStream(Seed);
        _turns.Clear();
        _turns.Add(Finish(app, level, Start));
        for (int turn = 1; turn <= Setting("turns") && !level.HasEnded && level.ChooseMove(chance) is { } move; turn++)
        {
            string text = move.ToString();
            level.Make(move);
            _turns.Add(Finish(app, level, text));
        }
    }

    public override string ToString() =>
        string.Concat(
            _settings.Select(static setting => $"{setting.Key} {setting.Value}\n").Concat(_turns.Select(static turn => $"{turn}\n")));

    /// <summary>Returns the line for a turn, after the board has come to rest.</summary>
    private static string Finish(App app, LevelPlay level, string move)
    {
        string? fault = level.Settle() is null ? "the board never rests" : level.FindFault();
        fault ??= app.Log.ErrorCount > 0 ? "an error was logged" : null;
        return fault is null ? $"{move} {level.Checksum():x8}" : throw new InvalidOperationException($"After {move}: {fault}");
    }

    private int Setting(string name) => _settings.TryGetValue(name, out string? value) ? int.Parse(value, CultureInfo.InvariantCulture) : 0;

    private App Open(bool hasAudience, out LevelPlay level)
    {
        var app = new App(new AppOptions { Seed = Seed, HasAudience = hasAudience });
        GameLevelData data = GameLevelData.Read(RecordJson.Read<LevelDataByFNW>(_settings["level"])!);
        level = new LevelPlay(app, data, Setting("boosters"), isCounted: true) { Tools = Setting("tools") };
        return app;
    }
}
