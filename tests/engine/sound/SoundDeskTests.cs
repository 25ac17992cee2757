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
    public void Sounds_of_blocks_that_land_together_play_once_and_later_ones_more_quietly()
    {
        var speaker = new ListeningSpeaker();
        using var app = new App(new AppOptions { Speaker = speaker });

        app.Sound.Play("drop");
        app.Sound.Play("drop");
        app.Advance(0.02);
        app.Sound.Play("drop");
        app.Advance(0.08);
        app.Sound.Play("drop");

        Assert.Equal(["drop", "drop"], speaker.Started);
        Assert.Equal(1, speaker.Volumes[1]);
        Assert.InRange(speaker.Volumes[2], 0.5f, 0.9f);
    }

    [Fact]
    public void One_voice_too_many_ends_the_oldest()
    {
        var speaker = new ListeningSpeaker();
        using var app = new App(new AppOptions { Speaker = speaker });

        for (int i = 0; i < 6; i++)
        {
            app.Sound.Play("piece");
            app.Advance(0.1);
        }

        Assert.Equal(6, speaker.Started.Count);
        Assert.Equal([3, 4, 5, 6], speaker.Volumes.Keys.Order());
        app.Sound.SetCategoryVolume(SoundDesk.Music, 0);
        Assert.All(speaker.Volumes.Values, static volume => Assert.Equal(0, volume));
    }

    [Fact]
    public void A_loop_ends_with_its_scene_and_music_plays_on()
    {
        var speaker = new ListeningSpeaker();
        using var app = new App(new AppOptions { Speaker = speaker });
        app.Scenes.Register("Home", () => app.Sound.Play("birds", loops: true));
        app.Sound.PlayMusic("tune");
        app.Sound.Play("hum", loops: true);

        app.Scenes.Load("Home");
        for (int i = 0; i < 10; i++)
            app.Advance(0.1);

        Assert.Equal(["tune", "hum", "birds"], speaker.Started.Select(static name => name.Split(',')[0]));
        Assert.Equal([1, 3], speaker.Volumes.Keys.Order());
    }

    [Fact]
    public void Music_that_is_replaced_fades_within_a_moment()
    {
        var speaker = new ListeningSpeaker();
        using var app = new App(new AppOptions { Speaker = speaker });
        app.Sound.PlayMusic("tune");
        app.Advance(0.1);
        app.Sound.PlayMusic("jingle");
        Assert.False(app.Sound.IsPlaying("tune"));

        app.Advance(0.1);
        Assert.InRange(speaker.Volumes[1], 0.1f, 0.9f);
        for (int i = 0; i < 5; i++)
            app.Advance(0.1);
        Assert.Equal([2], speaker.Volumes.Keys);
    }

    /// <summary>A scene starts its music, and the dialogue that begins in it starts a jingle at once.</summary>
    [Fact]
    public void Music_that_is_replaced_before_it_was_heard_does_not_fade()
    {
        var speaker = new ListeningSpeaker();
        using var app = new App(new AppOptions { Speaker = speaker });

        app.Sound.PlayMusic("tune");
        app.Sound.PlayMusic("jingle");

        Assert.Equal([2], speaker.Volumes.Keys);
    }

    private sealed class ListeningSpeaker : ISpeaker
    {
        public List<string> Started { get; } = [];

        /// <summary>Volumes of the voices that have not been stopped.</summary>
        public Dictionary<int, float> Volumes { get; } = [];

        public SoundFacts Find(string name) => new(name, 1, Category: SoundDesk.Music, Loops: name == "tune");

        public int Start(SoundFacts sound, float volume, bool loops)
        {
            Started.Add(loops ? $"{sound.Name}, again and again" : sound.Name);
            Volumes.Add(Started.Count, volume);
            return Started.Count;
        }

        public void SetVolume(int voice, float volume) => Volumes[voice] = volume;

        public void Stop(int voice) => Volumes.Remove(voice);
    }
}
