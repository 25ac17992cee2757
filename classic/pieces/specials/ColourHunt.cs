namespace Gildbrook.Classic.Pieces.Specials;

/// <summary>
/// Shows a UFO's beams, which fly to its targets one after another, and a glow on each target that has been reached. It
/// doesn't depend on the UFO, which may have been removed before the beams arrive.
/// </summary>
internal sealed class ColourHunt(TileSlot from)
{
    private const float BetweenBeams = 0.05f;
    private const float FlightSeconds = GameDefine.WILD_LINE_EFFECT_DURATION - 0.05f;
    private const float WaitSeconds = 0.5f;

    /// <summary>Seconds from the arrival of a beam until its last sparks have faded.</summary>
    private const float TrailSeconds = 0.25f;

    private readonly List<Effector> _effects = [];
    private readonly Effector _glow = EffectFactory.Instance.GetEffectByName("FX_Block_W", BlockBoard.Instance.Object);

    /// <param name="onReached">
    /// Called when a beam arrives at its target. May replace the target, and returns the piece that should glow, or
    /// null.
    /// </param>
    /// <param name="onEnd">Called a moment after all targets have been reached.</param>
    public void Start(IReadOnlyList<Block> targets, Func<Block, Block?> onReached, Action onEnd)
    {
        App.Current.Sound.Play(SoundNames.SFX_WILD_LOOP);
        _glow.Object.LocalPosition = new Vector3(from.Place, 0);
        _glow.Play("Block_Wa");
        BlockBoard board = BlockBoard.Instance;
        for (int i = 0; i < targets.Count; i++)
        {
            Block target = targets[i];
            target.After(i * BetweenBeams, () => Send(target, onReached));
        }

        float seconds = ((targets.Count - 1) * BetweenBeams) + GameDefine.WILD_LINE_EFFECT_DURATION + WaitSeconds;
        board.After(targets.Count == 0 ? 0 : seconds, () =>
        {
            foreach (Effector effect in _effects)
                EffectFactory.Instance.ReturnEffect(effect);
            _effects.Clear();
            onEnd();
        });
    }

    /// <summary>Plays the last flash at the UFO's cell.</summary>
    public void Finish(Action? onEnd = null)
    {
        App.Current.Sound.StopOne(SoundNames.SFX_WILD_LOOP);
        App.Current.Sound.Play(SoundNames.SFX_WILD);
        _glow.Play("Block_Wc", () =>
        {
            EffectFactory.Instance.ReturnEffect(_glow);
            onEnd?.Invoke();
        });
    }

    private void Send(Block target, Func<Block, Block?> onReached)
    {
        BlockBoard board = BlockBoard.Instance;
        Effector beam = EffectFactory.Instance.GetEffectByName("FX_Block_WActionTail", board.Object);
        beam.Object.LocalPosition = new Vector3(from.Place, 0);
        beam.Play();
        beam.Object.TweenLocalPosition(target.Object.LocalPosition, FlightSeconds).Ease(Ease.Linear);
        board.After(FlightSeconds + TrailSeconds, () => EffectFactory.Instance.ReturnEffect(beam));
        target.After(FlightSeconds, () =>
        {
            if (onReached(target) is not { } reached)
                return;

            Effector arrived = EffectFactory.Instance.GetEffectByName("FX_Block_WActionBIlde_tidemoor", reached.Object);
            arrived.Play($"Block_WActionBIlde{KindOf(reached)}{reached.Matching_Code}");
            _effects.Add(arrived);
        });
    }

    private static string KindOf(Block block) => block switch
    {
        BlockBoomerang => "B",
        BlockRocket rocket => $"R{(int)rocket.Direction}",
        BlockTNT => "T",
        _ => "",
    };
}
