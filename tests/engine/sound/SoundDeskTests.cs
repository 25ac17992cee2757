using Gildbrook.Engine.Sound;

namespace Gildbrook.Engine.Tests.Sound;

public sealed class SoundDeskTests
{
    [Fact]
    public void A_jingle_ends_by_itself_and_can_be_asked_for_again()
    {
        var speaker = new ListeningSpeaker();
        using var app = new App(new AppOptions { Speaker = speaker });

        app.Sound.PlayMusic("tune");
        app.Sound.PlayMusic("tune");
        app.Sound.PlayMusic("jingle");
        app.Sound.PlayMusic("jingle");
        app.Advance(2);
        Assert.False(app.Sound.IsPlaying("jingle"));
        app.Sound.PlayMusic("jingle");

        Assert.Equal(["tune, again and again", "jingle", "jingle"], speaker.Started);
    }

    [Fact]
    public void Pieces_that_land_together_are_heard_once()
    {
        var speaker = new ListeningSpeaker();
        using var app = new App(new AppOptions { Speaker = speaker });

        app.Sound.Play("drop");
        app.Sound.Play("drop");
        app.Advance(0.1);
        app.Sound.Play("drop");

        Assert.Equal(["drop", "drop"], speaker.Started);
    }

    private sealed class ListeningSpeaker : ISpeaker
    {
        public List<string> Started { get; } = [];

        public SoundFacts Find(string name) => new(name, 1, Category: SoundDesk.Music, Loops: name == "tune");

        public int Start(SoundFacts sound, float volume, bool loops)
        {
            Started.Add(loops ? $"{sound.Name}, again and again" : sound.Name);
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
