using System.Numerics;
using System.Reflection;
using Gildbrook.Contract.Assets;
using Gildbrook.Engine;
using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Sound;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Assets;

namespace Gildbrook.Game.Tests;

/// <summary>Lists what the player of a shipped app hears and sees.</summary>
internal sealed class Senses(AssetIndex index) : ISpeaker
{
    private const float MinVisibleAlpha = 0.05f;

    /// <summary>Sounds that depend on the pieces which a random move hits.</summary>
    private static readonly string[] _random =
        [SoundNames.SFX_UI_GET_GOAL, SoundNames.SFX_JELLY_HIT, SoundNames.SFX_JELLY_POP, SoundNames.SFX_CRATE];

    /// <summary>The sounds of the blocks aren't among them.</summary>
    private static readonly HashSet<string> _recorded =
    [
        .. typeof(SoundNames).GetFields(BindingFlags.Public | BindingFlags.Static)
            .Select(static field => (string)field.GetRawConstantValue()!)
            .Except(_random),
    ];

    private readonly ShippedSounds _sounds = new(index);
    private readonly List<string> _heard = [];
    private readonly Dictionary<int, (string Name, float Volume)> _loops = [];
    private int _voices;

    /// <summary>Names of the loops that can be heard, including the music.</summary>
    public IEnumerable<string> Loops => _loops.Values.Where(static loop => loop.Volume > 0).Select(static loop => loop.Name).Order();

    /// <summary>Whether the sounds of blocks are recorded too. On most boards they depend on chance.</summary>
    public bool HearsBlocks { get; set; }

    /// <summary>
    /// Returns the sounds that have started since the last call, each once. The name of quiet music is followed by its
    /// volume.
    /// </summary>
    public string[] Listen() => [.. ListenToEach().Distinct()];

    /// <summary>Does the same as <see cref="Listen"/>, but returns a sound as often as it has started.</summary>
    public string[] ListenToEach()
    {
        string[] heard = [.. _heard];
        _heard.Clear();
        return heard;
    }

    public string NameOf(int picture) => index.Pictures[picture - 1].Name;

    /// <summary>Returns the visible pictures whose names begin with one of the words, in alphabetical order.</summary>
    public string[] Look(App app, params string[] words)
    {
        var list = new DrawList();
        app.Screen.Draw(list);
        return
        [
            .. list.Quads.ToArray()
                .Where(static quad => quad.Tint.Alpha > MinVisibleAlpha && quad.Picture > 0 && IsOnScreen(quad.Place))
                .Select(quad => NameOf(quad.Picture))
                .Where(name => Array.Exists(words, word => name.StartsWith(word, StringComparison.Ordinal)))
                .Distinct()
                .Order(StringComparer.Ordinal),
        ];
    }

    public SoundFacts? Find(string name) => _sounds.Find(name);

    public int Start(SoundFacts sound, float volume, bool loops)
    {
        int voice = ++_voices;
        if (loops)
            _loops.Add(voice, (sound.Name, volume));
        float share = volume / sound.Volume;
        if (share <= 0)
            return voice;

        if (HearsBlocks || _recorded.Contains(sound.Name))
            _heard.Add(sound.Category == SoundDesk.Music && share < 1 ? FormattableString.Invariant($"{sound.Name} {share:0.#}") : sound.Name);
        return voice;
    }

    public void SetVolume(int voice, float volume)
    {
        if (_loops.TryGetValue(voice, out (string Name, float Volume) loop))
            _loops[voice] = loop with { Volume = volume };
    }

    public void Stop(int voice) => _loops.Remove(voice);

    private static bool IsOnScreen(Matrix3x2 place)
    {
        var reach = new Vector2(Math.Abs(place.M11) + Math.Abs(place.M21), Math.Abs(place.M12) + Math.Abs(place.M22));
        Vector2 fromMiddle = Vector2.Abs(place.Translation - (new Vector2(Screen.Width, Screen.Height) / 2));
        return fromMiddle.X < (Screen.Width + reach.X) / 2 && fromMiddle.Y < (Screen.Height + reach.Y) / 2;
    }
}
