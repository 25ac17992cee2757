using Gildbrook.Engine.Particles;
using static Gildbrook.Game.Puzzle.Looks.EffectParts;

namespace Gildbrook.Game.Puzzle.Looks;

/// <summary>Particles for popped blocks and damaged obstacles. Each material has its own pieces.</summary>
internal static class BurstEffects
{
    public static IEnumerable<EffectDesign> All =>
    [
        Pop("REDPOP", "red", "#FF8F66", "#F2403A"),
        Pop("YELLOWPOP", "yellow", "#FFFBB0", "#FFA816"),
        Pop("GREENPOP", "green", "#D2F76C", "#62CE3C"),
        Pop("PURPLEPOP", "magenta", "#FFB0E8", "#F252C2"),
        Pop("BLUEPOP", "navy", "#A9AEFF", "#5058E2"),
        Pop("PINKPOP", "blue", "#B8F6FF", "#3CC0FA"),
        Hit("JELLYPOP_1", "#8E4BE8", Pieces(6, "part_goo")),
        Hit("JELLYPOP_2", "#8E4BE8", Pieces(7, "part_goo"), Pieces(2, "part_band")),
        Hit("JELLYPOP_3", "#8E4BE8", Pieces(9, "part_goo"), Pieces(3, "part_band")),
        Hit("ICEPOP", "#6FC8F5", Pieces(9, "part_ice_1", "part_ice_2"), Sparks(5, 420)),
        Hit("ROPELAYEREDPOP", "#E0B070", Pieces(6, "part_rope"), Puffs(3, 160)),
        Hit("WOODBOX_CHAINPOP", "#AFC4CC", Pieces(6, "part_chain"), Sparks(6, 460)),
        Hit("WOODBOX_WOODPOP", "#E9A85E", Puffs(4, 200), Pieces(9, "part_splinter_1", "part_splinter_2")),
        Hit("FENCEPOP", "#25A79B", Puffs(3, 160), Flakes(9, "part_fluff", "part_feather")) with { Length = 1 },
        Hit("HIDDENTILEPOP", "#62A85A", Flakes(9, "part_grass")) with { Length = 1 },
        // Shown only by the preview "effects".
        Hit("eff_boxpop", "#E9A85E", Puffs(8, 320), Pieces(10, "part_splinter_1", "part_splinter_2"), Stars(6, 480)),
        Hit("TOYBALLPOP", "#FFC02E", Puffs(7, 260), Stars(4, 360)),
        Hit("COLORBOMBPOP", "#FFC02E", Sparks(6, 360)),
    ];

    /// <summary>Creates the pop of a block: a flash, a ring in its colour, and flying chips.</summary>
    private static EffectDesign Pop(string name, string color, string light, string main) => new(name, 0.7f)
    {
        Parts = [new FigurePart("halo", "fx_glow"), new FigurePart("ring", "fx_ring"), Glow("flash")],
        Tracks =
        [
            Halo("halo", Color.Hex(light), 1.8f, 0.18f),
            Spread("ring", Color.Hex(main), 0.6f, 1.5f, 0.24f),
            new ClipTrack("flash") { Scale = [(0, 1), (0.1f, 1.5f)], Alpha = [(0, 0.55f), (0.1f, 0)], Tint = [(0, Color.Hex(main))] },
        ],
        Particles = [Pieces(6, $"part_chip_{color}")],
    };

    private static EffectDesign Hit(string name, string color, params ParticleDesign[] pieces) => new(name, 0.75f)
    {
        Parts = [new FigurePart("ring", "fx_ring")],
        Tracks = [Spread("ring", Color.Hex(color), 0.8f, 1.5f, 0.2f)],
        Particles = pieces,
    };
}
