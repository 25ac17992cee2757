/*
 * Builds the board's short effects as data: each EffectDesign names its parts, the tracks that
 * move them and its particles. A track finds its part by the string both carry, so the two names
 * must stay equal. Reading EffectDesign.Figure turns parts and tracks into a figure with one clip,
 * or gives null where a design has only particles. Most tracks and particles come from the
 * factories of EffectParts, and the lists of BurstEffects and RainbowEffects and the design of
 * CombineEffect are merged into the same sequence. Explosion makes both bomb effects from one size
 * factor, which scales the parts and the smoke but not the timing.
 */
using Gildbrook.Engine.Particles;
using static Gildbrook.Game.Puzzle.Looks.EffectParts;

namespace Gildbrook.Game.Puzzle.Looks;

/// <summary>Beams, explosions and glows of the board. They are short, so that players can see the board.</summary>
internal static class EffectDesigns
{
    /// <summary>
    /// The list is built again on each read, with new designs whose cached Figure starts empty, so
    /// a caller should read it once and keep the result. In the designs written out here the last
    /// track key falls no later than the design's length: LINEEFFECT lasts 0.45 s and its beam is
    /// gone at 0.42 s. Keep that order when changing times, because the length also becomes the
    /// length of the clip. A design without a length, such as PLANESHADOW, gets 1 s.
    /// </summary>
    public static IEnumerable<EffectDesign> All =>
    [
        .. BurstEffects.All,
        new EffectDesign("SPECIALBLOCKMERGE", 0.6f)
        {
            Parts = [Glow("halo"), new FigurePart("ring", "fx_ring"), Glow("flash")],
            Tracks = [Halo("halo", Gold, 2.4f, 0.32f), Spread("ring", Gold, 0.6f, 1.9f, 0.3f), Flash("flash", 1.5f, 0.16f)],
            Particles = [Sparks(10, 460), Stars(4, 380)],
        },
        CombineEffect.Design,
        new EffectDesign("LINEEFFECT", 0.45f)
        {
            Parts = [new FigurePart("beam", "fx_beam"), new FigurePart("core", "fx_beam"), Glow("flash")],
            Tracks =
            [
                new ClipTrack("beam")
                {
                    // Length and thickness have separate keys because they change in opposite
                    // ways: the beam shoots out to 5.5 in 0.2 s, while its thickness peaks at 1.9
                    // after 0.12 s and shrinks to 0.1 by 0.4 s. Alpha stays full until 0.28 s, so
                    // the beam is seen at its whole length for 0.08 s before it fades. The core
                    // uses the same picture but reaches only 4 and is gone at 0.36 s, which leaves
                    // the thinning beam alone for the last 0.06 s.
                    ScaleX = [(0, 0.2f), (0.2f, 5.5f)],
                    ScaleY = [(0, 1.4f), (0.12f, 1.9f), (0.4f, 0.1f)],
                    Alpha = [(0, 1), (0.28f, 1), (0.42f, 0)],
                },
                new ClipTrack("core")
                {
                    ScaleX = [(0, 0.2f), (0.16f, 4)],
                    ScaleY = [(0, 2), (0.34f, 0.2f)],
                    Alpha = [(0, 1), (0.2f, 1), (0.36f, 0)],
                },
                Flash("flash", 2, 0.2f),
            ],
            Particles = [Sparks(8, 520)],
        },
        // The light stays on the tiles of the cleared line until new blocks fall in.
        new EffectDesign("LINELIGHT", 1.1f)
        {
            Parts = [new FigurePart("light", "fx_glow")],
            Tracks = [new ClipTrack("light")
            {
                // The light is widest and brightest at the same moment: at 0.2 s ScaleX reaches 16
                // and alpha 0.8. It then fades slowly, with 0.7 left at 0.5 s and nothing at 1 s.
                // The single tint key holds the colour throughout. The part is a plain one and not
                // a Glow, because a glow turns white on pale tiles and the colour would be lost.
                Tint = [(0, Color.Hex("#2CC8B8"))], ScaleX = [(0, 1), (0.2f, 16)], ScaleY = [(0, 1.3f), (1, 0.8f, Ease.InOutSine)],
                Alpha = [(0, 0), (0.2f, 0.8f), (0.5f, 0.7f), (1, 0, Ease.InOutSine)],
            }],
            Particles =
            [
                new ParticleDesign("fx_spark")
                {
                    // Sparks appear across a strip of 1000 by 70, to match the stretched light,
                    // instead of bursting from one point. They start after 0.12 s, when the light
                    // is already partly visible, and a rate of 70 over 0.45 s gives about 31 of
                    // them. The size keys are fractions of a spark's life: one that lives 0.5 s
                    // grows from nothing to full size in 0.15 s and then shrinks to nothing, so
                    // none pops in or out.
                    Delay = 0.12f, Length = 0.45f, Rate = 70, Area = new Vector2(1000, 70), Life = (0.3f, 0.6f), Speed = (10, 60),
                    Size = (0.3f, 0.75f), Spin = (-160, 160), SizeOverLife = [(0, 0), (0.3f, 1), (1, 0, Ease.InQuad)],
                },
            ],
        },
        Explosion("BOMBEFFECT", 1.25f),
        Explosion("BONUSBOMBEFFECT", 1.05f),
        new EffectDesign("PLANESTARTEFF", 0.45f)
        {
            Parts = [new FigurePart("ring", "fx_ring")],
            Tracks = [Spread("ring", Gold, 0.5f, 2.2f, 0.3f)],
            Particles = [Puffs(8, 300)],
        },
        new EffectDesign("PLANESTARTEFF2", 0.55f)
        {
            Parts = [new FigurePart("halo", "fx_glow"), new FigurePart("ring", "fx_ring")],
            Tracks = [Halo("halo", Gold, 4, 0.35f), Spread("ring", Gold, 0.5f, 3.6f, 0.4f)],
            Particles = [Puffs(14, 460, 40)],
        },
        new EffectDesign("PLANEFINALPOP", 0.6f)
        {
            Parts =
            [
                new FigurePart("halo", "fx_glow"),
                new FigurePart("flash", "fx_flash"),
                new FigurePart("ring", "fx_ring"),
                Glow("light"),
            ],
            Tracks =
            [
                new ClipTrack("halo") { Scale = [(0, 3), (0.3f, 4)], Alpha = [(0, 0.9f), (0.3f, 0)], Tint = [(0, Gold)] },
                new ClipTrack("flash")
                {
                    Scale = [(0, 1), (0.06f, 1.35f), (0.2f, 1.1f)],
                    Rotation = [(0, 0), (0.2f, 25)],
                    Alpha = [(0, 1), (0.12f, 1), (0.2f, 0)],
                },
                Spread("ring", 0.9f, 3, 0.3f),
                new ClipTrack("light") { Scale = [(0, 3.4f), (0.16f, 2.4f)], Alpha = [(0, 0.9f), (0.16f, 0)] },
            ],
            Particles = [Stars(9, 760), Sparks(10, 800), Puffs(6, 380)],
        },
        // White clouds over a bright band, so that the laser stands out from all blocks.
        new EffectDesign("PLANETARGETLASER")
        {
            Particles =
            [
                new ParticleDesign("fx_glow")
                {
                    // The design has no parts, so the laser consists only of what its two looping
                    // emitters leave behind as they move. Rate times life gives the density: 90 a
                    // second living 0.4 to 0.45 s keeps about 36 to 40 glows alive, close enough
                    // to read as a band. A longer life lengthens the tail, and a lower rate opens
                    // gaps in it. Each glow shrinks from 0.62 to about 0.25 while it fades, so the
                    // tail tapers.
                    Rate = 90, Loops = true, Life = (0.4f, 0.45f), Size = 0.62f, StaysBehind = true,
                    AlphaOverLife = [(0, 1), (1, 0, Ease.Linear)],
                    SizeOverLife = [(0, 1), (1, 0.4f, Ease.Linear)],
                },
                new ParticleDesign("fx_puff")
                {
                    Rate = 34, Loops = true, Life = (0.3f, 0.55f), Area = new Vector2(10, 10), Size = (0.26f, 0.42f), StaysBehind = true,
                    AlphaOverLife = [(0, 0.95f), (0.5f, 0.8f), (1, 0)], SizeOverLife = [(0, 0.6f), (1, 1.4f)],
                },
            ],
        },
        new EffectDesign("PLANESHADOW")
        {
            Parts = [new FigurePart("shadow", "special_plane")],
            Tracks = [new ClipTrack("shadow") { Tint = [(0, Color.Hex("#2A0E04"))], Alpha = [(0, 0.36f)] }],
        },
        new EffectDesign("BOOSTERARRIVAL", 0.8f)
        {
            Parts =
            [
                new FigurePart("halo", "fx_glow"),
                new FigurePart("rays", "fx_rays"),
                new FigurePart("ring", "fx_ring"),
                Glow("light"),
            ],
            Tracks =
            [
                Halo("halo", Gold, 4, 0.5f),
                new ClipTrack("rays")
                {
                    Scale = [(0, 0.5f), (0.15f, 1.1f), (0.7f, 1.2f)],
                    Rotation = [(0, 0), (0.7f, 70)],
                    Alpha = [(0, 1), (0.35f, 0.9f), (0.7f, 0)],
                },
                Spread("ring", 0.6f, 3, 0.35f),
                Flash("light", 3, 0.25f),
            ],
            Particles = [Stars(10, 700), Sparks(12, 720)],
        },
        new EffectDesign("PRESSED", 0.3f)
        {
            Parts = [new FigurePart("halo", "fx_glow"), new FigurePart("ring", "fx_ring")],
            Tracks =
            [
                new ClipTrack("halo") { Scale = [(0, 1.7f), (0.3f, 2)], Alpha = [(0, 1), (0.3f, 0)] },
                new ClipTrack("ring") { Scale = [(0, 1.15f), (0.25f, 1.6f)], Alpha = [(0, 1), (0.25f, 0)] },
            ],
        },
        new EffectDesign("SWAPEFFECT_GO") { Particles = [Trail("fx_glow", 60, (0.85f, 1), 0.32f, Gold)] },
        new EffectDesign("SWAPEFFECT_BACK") { Particles = [Trail("fx_glow", 60, (0.7f, 0.8f), 0.25f, Gold)] },
        .. RainbowEffects.All,
        new EffectDesign("GENERATORACTION", 0.6f) { Particles = [Puffs(5, 220)] },
        new EffectDesign("LAWNMOWER_START", 0.5f)
        {
            Parts = [new FigurePart("cross", "fx_cross"), Glow("flash")],
            Tracks = [Spread("cross", 0.5f, 2.4f, 0.35f), Flash("flash", 2, 0.2f)],
            Particles = [Sparks(10, 520), Puffs(6, 300)],
        },
        new EffectDesign("LAWNMOWER_POP", 0.6f) { Particles = [Stars(3, 320), Puffs(3, 200)] },
    ];

    /// <summary>
    /// Creates an explosion of flash, fire and smoke. Each part disappears before the next one covers the board.
    /// </summary>
    private static EffectDesign Explosion(string name, float size) => new(name, 0.8f)
    {
        Parts = [Glow("glow"), new FigurePart("blast", "fx_blast"), new FigurePart("flash", "fx_flash")],
        Tracks =
        [
            Flash("glow", 3.4f * size, 0.25f),
            new ClipTrack("flash")
            {
                Scale = [(0, 0.4f * size), (0.07f, 1.35f * size), (0.17f, 1.1f * size)], Rotation = [(0, 0), (0.17f, 25)],
                Alpha = [(0, 1), (0.09f, 1), (0.17f, 0)],
            },
            new ClipTrack("blast")
            {
                Scale = [(0, 0.3f * size), (0.24f, 1.4f * size), (0.36f, 1.5f * size)], Rotation = [(0, 0), (0.36f, 30)],
                Alpha = [(0, 1), (0.14f, 1), (0.36f, 0)],
            },
        ],
        Particles = [Puffs(12, 560 * size, 60), Sparks(14, 900), Stars(5, 700)],
    };
}
