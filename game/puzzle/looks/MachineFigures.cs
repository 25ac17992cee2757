/*
 * Describes the figures of belts, the generator, drop arrows and two tools as data: each has parts
 * and named clips, whose tracks address a part by the Body or Mark name. Tool and Aim supply what
 * the two tools share, and Arrow makes one clip for each drop direction. A tool's TARGETING clip
 * ends in the pose in which its second clip, CLEAN or MOVE, begins, so the two can follow each
 * other without a jump.
 */
using Gildbrook.Contract.Player;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Puzzle.Looks;

/// <summary>Figures of belts, spouts, tools, and the arrows at the start of a level.</summary>
internal static class MachineFigures
{
    /// <summary>
    /// Links tracks to parts: a track moves the part that carries the same name.
    /// </summary>
    private const string Body = "body";
    /// <summary>
    /// This part is created without a picture, so the tracks that play on it must supply one.
    /// </summary>
    private const string Mark = "mark";

    /// <summary>Seconds in which a belt moves by one cell.</summary>
    private const float BeltStep = 0.2f;

    /// <summary>
    /// Built anew on each read. The RUN clips of BELT_BODY and BELT_CORNER and the clip PRODUCEIDLE
    /// have no tracks: they move nothing, but let the three belt figures answer to the same clip
    /// name.
    /// </summary>
    public static IEnumerable<FigureDesign> All =>
    [
        new FigureDesign("BELT_BODY") { Parts = [new FigurePart(Body, "belt_body")], Clips = [new Clip("RUN", BeltStep)] },
        new FigureDesign("BELT_CORNER") { Parts = [new FigurePart(Body, "belt_corner")], Clips = [new Clip("RUN", BeltStep)] },
        new FigureDesign("BELT_ARROW")
        {
            Parts = [new FigurePart(Body, "belt_arrow")],
            Clips = [new Clip("RUN", BeltStep)
            {
                // The arrow enters from 50 units behind and fades in by half way, at -25. The
                // movement is linear so that its speed stays even over the whole step.
                new ClipTrack(Body) { X = [(0, -50), (BeltStep, 0, Ease.Linear)], Alpha = [(0, 0), (0.1f, 1)] },
            }],
        },
        new FigureDesign("PRODUCE")
        {
            Parts = [new FigurePart(Body, "generator") { Scale = new Vector2(0.9f, 1) }],
            Clips =
            [
                new Clip("PRODUCEIDLE", 1),
                new Clip("PRODUCESTART", 0.3f)
                {
                    new ClipTrack(Body)
                    {
                        // Width and height change in opposite directions, so the spout seems to
                        // keep its volume: 1.08 wide goes with 0.9 tall. Both are back at 1 when
                        // the clip ends at 0.3 s.
                        ScaleX = [(0, 1), (0.08f, 1.08f), (0.18f, 0.97f), (0.3f, 1)],
                        ScaleY = [(0, 1), (0.08f, 0.9f), (0.18f, 1.05f), (0.3f, 1)],
                    },
                },
            ],
        },
        new FigureDesign("GRAVITY") { Parts = [new FigurePart(Body, "mark_gravity")], Clips = [.. DropDirections.All.Select(Arrow)] },
        new FigureDesign("ERASER")
        {
            Parts = [new FigurePart(Mark), Tool(Enum_ItemIID.Hammer)],
            Clips =
            [
                new Clip("TARGETING", 0.15f) { Aim(), new ClipTrack(Body) { Scale = [(0, 0.7f), (0.09f, 1.15f), (0.15f, 1)] } },
                // Two light taps, then the blow.
                new Clip("CLEAN", 1)
                {
                    new ClipTrack(Mark)
                    {
                        // The flashes at 0.2, 0.46 and 0.8 s coincide with the tool's strikes in
                        // the Rotation keys below, so move these times together. Scale keys only
                        // 0.001 s apart make the size jump with the picture, where a wider gap
                        // would show the target shrinking or the flash growing from the wrong
                        // size.
                        Pictures =
                        [
                            (0, "mark_target"),
                            (0.2f, "fx_flash"),
                            (0.28f, "mark_target"),
                            (0.46f, "fx_flash"),
                            (0.54f, "mark_target"),
                            (0.8f, "fx_flash"),
                        ],
                        Scale =
                        [
                            (0, 1), (0.2f, 0.9f), (0.201f, 0.2f), (0.27f, 0.35f), (0.28f, 0.95f), (0.46f, 0.85f), (0.461f, 0.25f),
                            (0.53f, 0.42f),
                            (0.54f, 0.9f), (0.799f, 0.8f), (0.8f, 0.4f), (0.86f, 0.75f), (0.95f, 0.65f),
                        ],
                        Alpha = [(0, 1), (0.88f, 1), (0.96f, 0)],
                    },
                    new ClipTrack(Body)
                    {
                        Rotation =
                        [
                            (0, 0), (0.1f, -24), (0.2f, 33, Ease.InQuad), (0.34f, -32), (0.46f, 34, Ease.InQuad), (0.66f, -52),
                            (0.8f, 35, Ease.InQuad), (0.86f, 20), (1, 25),
                        ],
                        Scale = [(0, 1), (0.46f, 1), (0.66f, 1.22f), (0.8f, 1, Ease.InQuad)],
                        Alpha = [(0, 1), (0.88f, 1), (1, 0)],
                    },
                },
            ],
        },
        new FigureDesign("SCISSORS")
        {
            Parts = [new FigurePart(Mark), Tool(Enum_ItemIID.Rocket_V)],
            Clips =
            [
                new Clip("TARGETING", 0.4f)
                {
                    // Aiming is finished at 0.15 s, but the clip runs on to 0.4 s for the swing
                    // back to -42 and forward to 35 degrees. MOVE starts at 35, so change both
                    // values together.
                    Aim(),
                    new ClipTrack(Body)
                    {
                        Scale = [(0, 0.7f), (0.09f, 1.15f), (0.15f, 1)],
                        Rotation = [(0, 0), (0.3f, -42), (0.4f, 35, Ease.InQuad)],
                    },
                },
                new Clip("MOVE", 0.4f) { new ClipTrack(Body) { Rotation = [(0, 35), (0.4f, 20)], Alpha = [(0, 1), (0.2f, 1), (0.4f, 0)] } },
            ],
        },
    ];

    /// <summary>
    /// Returns the picture of a tool, as on its button. It swings around the end of its handle and hits the middle of
    /// the cell.
    /// </summary>
    private static FigurePart Tool(Enum_ItemIID item) => new(Body, ItemPictures.Of((int)item))
    {
        // Position, pivot and the striking angles of 33 to 35 degrees in the clips belong
        // together. Changing one of them moves the point that the tool hits away from the middle
        // of the cell.
        Position = new Vector2(66, -38),
        Pivot = new Vector2(-25, -38),
        Scale = new Vector2(1.25f, 1.25f),
    };

    /// <summary>
    /// Ends at scale 1 and no rotation after 0.15 s, which is the whole TARGETING clip of ERASER
    /// and matches the first keys of CLEAN.
    /// </summary>
    private static ClipTrack Aim() => new(Mark)
    {
        Pictures = [(0, "mark_target")],
        Scale = [(0, 1.4f), (0.15f, 1)],
        Rotation = [(0, 60), (0.15f, 0)],
    };

    /// <summary>
    /// The step of the direction, in columns and rows, sets the path, so one method serves all
    /// directions.
    /// </summary>
    private static Clip Arrow(DropDirection way)
    {
        (int x, int y) = way.Step();
        // The direction's word completes the clip name, so each direction needs its own word.
        return new Clip($"GRAVITY_{way.ClipWord()}", 0.9f)
        {
            new ClipTrack(Body)
            {
                // The arrow crosses the middle by 20 units along its step. For a step of (0, -1),
                // X stays 0 and Y runs from 10 to -10. Alpha is 0 at both ends, which hides the
                // jump when the clip repeats.
                X = [(0, -10 * x), (0.9f, 10 * x, Ease.InOutSine)],
                Y = [(0, -10 * y), (0.9f, 10 * y, Ease.InOutSine)],
                Rotation = [(0, way.Turn())],
                Alpha = [(0, 0), (0.15f, 1), (0.6f, 1), (0.9f, 0)],
            },
        };
    }
}
