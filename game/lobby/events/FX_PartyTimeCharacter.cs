using Gildbrook.Contract.Player;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Effects;

namespace Gildbrook.Game.Lobby.Events;

/// <summary>A host at a party with a box of boosters: either those earned by the streak, or those lost with it.</summary>
internal sealed class FX_PartyTimeCharacter : Box
{
    public const string Rosalind = "rosalind";
    public const string Barnaby = "barnaby";

    /// <summary>Time until the host has risen beside the window.</summary>
    private const float ArrivalSeconds = 0.7f;
    private const float IconSize = 100;

    /// <summary>Positions of one or two boosters above the box.</summary>
    private static readonly (float X, float Y)[][] _places = [[(0, -124)], [(-49, -130), (49, -130)]];

    private readonly Fade _fade = new();
    private readonly Fade _lostFade = new() { Alpha = 0 };
    private readonly Box[] _boosters;

    private FX_PartyTimeCharacter(string name, (float X, float Y) at, BOOSTER_IID[] boosters, bool isLost)
        : base("PartyTimeCharacter", at, size: (492, 738))
    {
        Add(MakePicture($"host_party_{name}", _fade));
        if (isLost)
            Add(MakePicture($"host_party_{name}_lost", _lostFade));
        _boosters = [.. boosters.Select((iid, i) => new Box($"{iid}", _places[boosters.Length - 1][i], (IconSize, IconSize))
        {
            new Image(ItemPictures.Of((int)iid)) { KeepsShape = true, TakesPointer = false },
        })];
        foreach (Box booster in _boosters)
            Add(booster);
        Add(new Play(this, isLost));
    }

    /// <summary>
    /// Creates the host with a share of the boosters for a number of wins. The two hosts take them in turn. Returns null
    /// when there is none for this host.
    /// </summary>
    /// <param name="name">One of the names above.</param>
    /// <param name="wins">Number of consecutive wins, each with a booster.</param>
    public static FX_PartyTimeCharacter? Invite(string name, (float X, float Y) at, int wins, bool isLost = false)
    {
        BOOSTER_IID[] boosters = [.. Enum.GetValues<BOOSTER_IID>().Take(wins).Where((_, i) => i % 2 == (name == Rosalind ? 0 : 1))];
        return boosters.Length > 0 ? new FX_PartyTimeCharacter(name, at, boosters, isLost) : null;
    }

    private static Box MakePicture(string picture, Fade fade) =>
        new("Picture", anchor: Anchor.Fill) { new Image(picture) { KeepsShape = true, TakesPointer = false }, fade };

    /// <summary>The boosters jump out of the box and hover above it.</summary>
    private void Present()
    {
        App.Current.Sound.Play(SoundNames.SFX_party_time_get);
        this.Burst(Bursts.Sparks, at: new Vector2(0, -130));
        for (int i = 0; i < _boosters.Length; i++)
        {
            Box booster = _boosters[i];
            booster.TweenScale(1, 0.45f).Ease(Ease.OutBack).Delay(0.12f * i);
            booster.TweenLocalY(booster.LocalPosition.Y + 12, 1.1f).Ease(Ease.InOutSine).Delay(0.6f + (0.3f * i)).Repeat(0, swings: true);
        }
    }

    /// <summary>The boosters fall back into the box.</summary>
    private void Lose()
    {
        App.Current.Sound.Play(SoundNames.sfx_party_time_loss);
        foreach (Box booster in _boosters)
        {
            booster.TweenLocalY(booster.LocalPosition.Y - 60, 0.4f).Ease(Ease.InBack);
            booster.TweenScale(0, 0.4f).Ease(Ease.InBack);
        }

        _fade.TweenAlpha(0, 0.3f).Delay(0.4f);
        _lostFade.TweenAlpha(1, 0.3f).Delay(0.3f);
    }

    private sealed class Play(FX_PartyTimeCharacter host, bool isLost) : Component
    {
        protected override void OnStarted()
        {
            if (!isLost)
                Array.ForEach(host._boosters, static booster => booster.LocalScale = Vector3.Zero);
            host.TweenNothing(ArrivalSeconds).OnEnd(isLost ? host.Lose : host.Present);
        }
    }
}
