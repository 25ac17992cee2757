namespace Gildbrook.Engine.Sound;

/// <summary>Sounds and music by name, on real time. An unknown name is logged once and stays silent.</summary>
public sealed class SoundDesk
{
    public const string Effects = "SFX";
    public const string Music = "BGM";

    /// <summary>Closer together two equal sounds are heard as one that rattles.</summary>
    private const double ShortestGap = 0.05;

    private const float MusicFadeSeconds = 0.3f;

    private readonly App _app;
    private readonly ISpeaker _speaker;
    private readonly List<Voice> _voices = [];

    /// <summary>Music that has been replaced; <see cref="Voice.EndTime"/> is when it falls silent.</summary>
    private readonly List<Voice> _fading = [];

    private readonly Dictionary<string, float> _categoryVolumes = [];
    private (string Name, float Volume, double DueTime)? _nextMusic;

    internal SoundDesk(App app, ISpeaker speaker)
    {
        _app = app;
        _speaker = speaker;
    }

    /// <summary>The music that plays or waits for its start.</summary>
    public string MusicName { get; private set; } = "";

    public void Play(string name, float volume = 1, bool loops = false)
    {
        if (!_app.HasAudience || Find(name) is not { } sound || HasJustBegun(sound))
            return;

        int voices = CountVoices(name);
        if (voices >= sound.MaxVoices)
            return;

        // Each joins more quietly: many are some dB louder than one, and never drown the rest.
        bool isLoop = loops || sound.Loops;
        Start(sound, isLoop ? volume : volume / MathF.Sqrt(voices + 1), isLoop);
    }

    /// <summary>Stops every voice of that sound.</summary>
    public void Stop(string name) => StopWhere(voice => voice.Sound.Name == name);

    /// <summary>Stops the voice that began first; the others of that sound play on.</summary>
    public void StopOne(string name)
    {
        int index = _voices.FindIndex(voice => voice.Sound.Name == name);
        if (index < 0)
            return;

        _speaker.Stop(_voices[index].Number);
        _voices.RemoveAt(index);
    }

    public bool IsPlaying(string name) => CountVoices(name) > 0;

    /// <summary>Replaces the music that plays. Asking for the same music again lets it run on.</summary>
    public void PlayMusic(string name, float volume = 1, float delay = 0)
    {
        if (MusicName == name && (_nextMusic is not null || IsPlaying(name)))
            return;

        StopMusic();
        MusicName = name;
        _nextMusic = (name, volume, _app.Clock.RealTime + delay);
        if (delay <= 0)
            StartNextMusic();
    }

    /// <summary>It fades within a moment instead of breaking off.</summary>
    public void StopMusic()
    {
        _nextMusic = null;
        for (int i = _voices.Count - 1; i >= 0; i--)
        {
            if (_voices[i].Sound.Name != MusicName)
                continue;

            _fading.Add(_voices[i] with { EndTime = Math.Min(_voices[i].EndTime, _app.Clock.RealTime + MusicFadeSeconds) });
            _voices.RemoveAt(i);
        }

        MusicName = "";
    }

    public void StopAll()
    {
        StopMusic();
        StopWhere(static _ => true);
        foreach (Voice voice in _fading)
            _speaker.Stop(voice.Number);
        _fading.Clear();
    }

    /// <summary>0 to 1, heard at once.</summary>
    public void SetCategoryVolume(string category, float volume)
    {
        _categoryVolumes[category] = Math.Clamp(volume, 0, 1);
        foreach (Voice voice in _voices)
            _speaker.SetVolume(voice.Number, VolumeOf(voice.Sound, voice.Volume));
    }

    public float GetCategoryVolume(string category) => _categoryVolumes.GetValueOrDefault(category, 1);

    internal void EndTick()
    {
        if (_nextMusic is { } next && _app.Clock.RealTime >= next.DueTime)
            StartNextMusic();
        for (int i = _voices.Count - 1; i >= 0; i--)
        {
            if (_voices[i].EndTime <= _app.Clock.RealTime)
                _voices.RemoveAt(i);
        }

        FadeMusic();
    }

    private void FadeMusic()
    {
        for (int i = _fading.Count - 1; i >= 0; i--)
        {
            Voice voice = _fading[i];
            float share = (float)(voice.EndTime - _app.Clock.RealTime) / MusicFadeSeconds;
            if (share > 0)
            {
                _speaker.SetVolume(voice.Number, VolumeOf(voice.Sound, voice.Volume) * share);
                continue;
            }

            _speaker.Stop(voice.Number);
            _fading.RemoveAt(i);
        }
    }

    private void StartNextMusic()
    {
        if (_nextMusic is not { } next)
            return;

        _nextMusic = null;
        if (Find(next.Name) is { } sound)
            Start(sound, next.Volume, sound.Loops);
    }

    private void Start(SoundFacts sound, float volume, bool loops)
    {
        int number = _speaker.Start(sound, VolumeOf(sound, volume), loops);
        double end = loops ? double.PositiveInfinity : _app.Clock.RealTime + sound.Length;
        _voices.Add(new Voice(sound, volume, number, end));
    }

    private SoundFacts? Find(string name)
    {
        if (name.Length == 0)
            return null;

        SoundFacts? sound = _speaker.Find(name);
        if (sound is null)
            _app.Log.ErrorOnce($"There is no sound named {name}.");
        return sound;
    }

    private float VolumeOf(SoundFacts sound, float volume) => sound.Volume * volume * GetCategoryVolume(sound.Category);

    private int CountVoices(string name)
    {
        int count = 0;
        for (int i = 0; i < _voices.Count; i++)
        {
            if (_voices[i].Sound.Name == name)
                count++;
        }

        return count;
    }

    /// <summary>Never true of loops: they are stopped one by one.</summary>
    private bool HasJustBegun(SoundFacts sound)
    {
        double lastBegin = _app.Clock.RealTime - ShortestGap;
        for (int i = 0; i < _voices.Count; i++)
        {
            if (_voices[i].Sound.Name == sound.Name && double.IsFinite(_voices[i].EndTime) && _voices[i].EndTime - sound.Length > lastBegin)
                return true;
        }

        return false;
    }

    private void StopWhere(Predicate<Voice> isWanted)
    {
        foreach (Voice voice in _voices)
        {
            if (isWanted(voice))
                _speaker.Stop(voice.Number);
        }

        _voices.RemoveAll(isWanted);
    }

    private readonly record struct Voice(SoundFacts Sound, float Volume, int Number, double EndTime);
}
