using Gildbrook.Engine;
using Gildbrook.Engine.Sound;
using Gildbrook.Engine.Time;
using Gildbrook.Game.Puzzle.State;

namespace Gildbrook.Game.Tests.Puzzle.State;

public sealed class GameSoundManagerTests
{
    [Fact]
    public void Matches_of_one_moment_are_heard_as_a_climbing_scale()
    {
        var speaker = new TimingSpeaker();
        using var app = new App(new AppOptions { Speaker = speaker });
        speaker.Clock = app.Clock;

        app.Post(static () =>
        {
            for (int match = 1; match <= 20; match++)
                GameSoundManager.PlayCascade(match);
        });
        for (int i = 0; i < 100; i++)
            app.Advance(0.02);

        Assert.Equal(
            Enumerable.Range(1, 8).Select(static step => $"sfx_block_match_combo_{step}"),
            speaker.Started.Select(static note => note.Name));
        Assert.All(
            speaker.Started.Zip(speaker.Started.Skip(1)), static pair => Assert.Equal(0.08, pair.Second.Time - pair.First.Time, 0.001));
    }

    private sealed class TimingSpeaker : ISpeaker
    {
        public Clock? Clock { get; set; }

        public List<(string Name, double Time)> Started { get; } = [];

        public SoundFacts Find(string name) => new(name, 0.5f);

        public int Start(SoundFacts sound, float volume, bool loops)
        {
            Started.Add((sound.Name, Clock!.RealTime));
            return Started.Count;
        }

        public void SetVolume(int voice, float volume)
        {
        }

        public void Stop(int voice)
        {
        }
    }
}
