namespace Gildbrook.Game.Puzzle.Looks;

/// <summary>Figures of obstacles with additional clips.</summary>
internal static class ObstacleFigures
{
    private const string Body = "body";
    private const string Extra = "extra";

    public static readonly FigureDesign Bubble = new("SAND")
    {
        Parts = [new FigurePart(Body), .. Enumerable.Range(1, 5).Select(static number => new FigurePart($"drop{number}"))],
        Clips =
        [
            new Clip("SANDIDLE", 1) { Show("obstacle_bubble") },
            new Clip("SANDPOP", 0.4f)
            {
                new ClipTrack(Body) { Pictures = [(0, "part_film")], Scale = [(0, 1), (0.2f, 1.35f)], Alpha = [(0, 1), (0.2f, 0)] },
                Rise("drop1", -30, 20, 0.45f),
                Rise("drop2", 28, 30, 0.35f),
                Rise("drop3", -8, 38, 0.3f),
                Rise("drop4", 32, -12, 0.4f),
                Rise("drop5", -34, -18, 0.3f),
            },
            .. DropDirections.All.Select(Growth),
        ],
    };

    public static readonly FigureDesign Truck = new("TRUCK")
    {
        Parts = [new FigurePart(Body), new FigurePart("lid")],
        Clips =
        [
            .. DropDirections.All.SelectMany(TruckClips),
            new Clip("TRUCKGOAL", 0.6f)
            {
                new ClipTrack(Body)
                {
                    Pictures = [(0, "part_jack")], Scale = [(0, 0.6f), (0.2f, 0.5f)],
                    Rotation = [(0, -14), (0.2f, 14, Ease.InOutSine), (0.4f, -8, Ease.InOutSine), (0.6f, 0, Ease.InOutSine)],
                },
            },
        ],
    };

    public static readonly FigureDesign PaintCan = new("BRINGDOWN")
    {
        Parts = [new FigurePart(Body)],
        Clips =
        [
            .. Enumerable.Range(0, 7).SelectMany(static color => CanClips(color)),
            .. DropDirections.All.Select(ExitArrow),
        ],
    };

    /// <summary>Grass and the gold bars under it.</summary>
    public static readonly FigureDesign Hidden = new("HIDDEN")
    {
        Parts = [new FigurePart(Body), new FigurePart(Extra) { IsGlow = true }],
        Clips =
        [
            .. Enumerable
                .Range(1, StagedFigures.MaxHealth)
                .Select(static health => new Clip($"HIDDENTILEIDLE_{health}", 1) { Show($"tile_grass_{Math.Min(health, 5)}") }),
            GrassHit(),
            .. ((string[])["1X1", "1X2", "2X1", "2X2", "2X3", "3X2"]).SelectMany(static size => BarClips(size)),
        ],
        Skins = StagedFigures.SkinsByHealth("tile_grass", 5),
    };

    public static readonly FigureDesign Carpet = new("CARPET")
    {
        Parts = [new FigurePart(Body), new FigurePart(Extra)],
        Clips =
        [
            new Clip("CARPETIDLE", 1) { Show("tile_carpet") },
            new Clip("CARPETSTART", 0.3f)
            {
                new ClipTrack(Body) { Pictures = [(0, "tile_carpet")], X = [(0, -45), (0.3f, 0)], ScaleX = [(0, 0.1f), (0.3f, 1)] },
                new ClipTrack(Extra)
                {
                    Pictures = [(0, "part_carpet_roll")],
                    X = [(0, -45), (0.3f, 45)],
                    Alpha = [(0, 1), (0.25f, 1), (0.3f, 0)],
                },
            },
        ],
    };

    public static readonly FigureDesign ReadySign = new("TRUCKREADY")
    {
        Parts = [new FigurePart(Body, "mark_ready")],
        Clips = [new Clip("PLAY", 2)
        {
            new ClipTrack(Body)
            {
                Rotation = [(0, 0), (2, -360, Ease.Linear)],
                Scale = [(0, 1), (1, 1.06f, Ease.InOutSine), (2, 1, Ease.InOutSine)],
            },
        }],
    };

    public static IEnumerable<FigureDesign> All => [Bubble, Truck, CrateFigure.Design, PaintCan, Hidden, Carpet, ReadySign];

    /// <summary>A new bubble grows out of its neighbour.</summary>
    private static Clip Growth(DropDirection way)
    {
        (int x, int y) = way.Step();
        return new Clip($"SANDMAKE_{way.ClipWord()}", 0.3f)
        {
            new ClipTrack(Body)
            {
                Pictures = [(0, "obstacle_bubble")],
                X = [(0, -50 * x), (0.22f, 0)],
                Y = [(0, -50 * y), (0.22f, 0)],
                Scale = [(0, 0.2f), (0.22f, 1.12f), (0.3f, 1)],
            },
        };
    }

    private static ClipTrack Rise(string part, float x, float y, float size) => new(part)
    {
        Pictures = [(0, "part_bubble")],
        X = [(0, x), (0.4f, x * 1.5f)],
        Y = [(0, y), (0.4f, y + 45)],
        Scale = [(0, size * 0.5f), (0.12f, size), (0.4f, size * 0.9f)],
        Alpha = [(0, 1), (0.25f, 1), (0.4f, 0)],
    };

    /// <summary>Grass with more stages shows the next one after 0.2 s. Only the last stage fades.</summary>
    private static Clip GrassHit()
    {
        var grass = new ClipTrack(Body)
        {
            Scale = [(0, 1), (0.06f, 0.92f), (0.14f, 1.04f), (0.22f, 1), (0.3f, 0.8f)],
            Alpha = [(0, 1), (0.22f, 1), (0.3f, 0)],
        };
        return new Clip("HIDDENTILEPOP", 0.3f) { grass, Motions.Flash(Extra, "tile_grass_1", grass) };
    }

    private static ClipTrack Show(string picture) => new(Body) { Pictures = [(0, picture)] };

    private static IEnumerable<Clip> TruckClips(DropDirection way)
    {
        string word = way.ClipWord();
        string truck = "obstacle_truck_" + way switch
        {
            DropDirection.East => "right",
            DropDirection.North => "up",
            DropDirection.West => "left",
            _ => "down",
        };
        var lidOff = new ClipTrack("lid")
        {
            Pictures = [(0, "part_lid")],
            Y = [(0, 30), (0.35f, 130)],
            X = [(0, 0), (0.35f, 40)],
            Rotation = [(0, 0), (0.35f, -200)],
            Alpha = [(0, 1), (0.25f, 1), (0.35f, 0)],
        };
        return
        [
            new Clip($"TRUCK{word}IDLE", 1) { Show(truck) },
            new Clip($"TRUCK{word}MOVE", 0.2f) { new ClipTrack(Body) { Pictures = [(0, truck)], Y = [(0, 0), (0.1f, 2), (0.2f, 0)] } },
            new Clip($"TRUCK{word}POP2", 0.4f)
            {
                new ClipTrack(Body)
                {
                    Pictures = [(0, truck), (0.08f, truck + "_open")],
                    ScaleY = [(0, 1), (0.08f, 0.85f), (0.2f, 1.08f), (0.4f, 1)],
                },
                lidOff,
            },
            new Clip($"TRUCK{word}POP1", 0.4f)
            {
                new ClipTrack(Body)
                {
                    Pictures = [(0, truck + "_open")], Y = [(0, 0), (0.1f, 7), (0.2f, 0, Ease.InQuad), (0.26f, 3), (0.32f, 0)],
                    Rotation = [(0, 0), (0.1f, 3), (0.2f, 0), (0.26f, -2), (0.32f, 0)],
                },
            },
            new Clip($"TRUCK{word}OUT", 0.2f) { new ClipTrack(Body)
            {
                Pictures = [(0, truck + "_open")],
                Y = [(0, 0), (0.1f, 3), (0.2f, 0)],
            } },
        ];
    }

    private static Clip ExitArrow(DropDirection way)
    {
        (int x, int y) = way.Step();
        return new Clip($"BRINGARROW_{way.ClipWord()}", 1)
        {
            new ClipTrack(Body)
            {
                Pictures = [(0, "mark_exit")],
                X = [(0, 0), (0.5f, 6 * x, Ease.InOutSine), (1, 0, Ease.InOutSine)],
                Y = [(0, 0), (0.5f, 6 * y, Ease.InOutSine), (1, 0, Ease.InOutSine)],
                Rotation = [(0, way.Turn())],
            },
        };
    }

    private static IEnumerable<Clip> CanClips(int color)
    {
        string can = color == 0 ? "bringdown" : $"bringdown_{BlockColors.Names[color - 1]}";
        return
        [
            new Clip(BlockColors.BringdownClip(color, "IDLE"), 1) { Show(can) },
            new Clip(BlockColors.BringdownClip(color, "BOUNCE"), 0.25f)
            {
                Motions.Land(Body, can),
            },
            new Clip(BlockColors.BringdownClip(color, "GOAL"), 0.6f)
            {
                new ClipTrack(Body) { Pictures = [(0, can)], Rotation = [(0, 0), (0.3f, 50), (0.6f, 20)] },
            },
            new Clip(BlockColors.BringdownClip(color, "GOAL2"), 0.5f)
            {
                new ClipTrack(Body)
                {
                    Pictures =
                    [
                        (0, $"part_paint_{BlockColors.Names[Math.Max(color, 1) - 1]}"),
                    ], Scale = [(0, 0.5f), (0.25f, 0.6f), (0.5f, 0.5f)],
                    Rotation = [(0, 0), (0.5f, 360, Ease.Linear)],
                },
            },
        ];
    }

    private static IEnumerable<Clip> BarClips(string size)
    {
        string picture = $"goldbar_{size.ToLowerInvariant()}";
        // The bar starts at its size in the floor. The flight enlarges it.
        var bar = new ClipTrack(Body)
        {
            Pictures = [(0, picture)],
            Scale = [(0, 1), (0.18f, 0.72f), (0.6f, 0.45f, Ease.InOutSine)],
            Rotation = [(0, 0), (0.18f, 6), (0.6f, -3, Ease.InOutSine)],
        };
        return [
            new Clip($"HIDDENIDLE_{size}", 1) { Show(picture) },
            new Clip($"HIDDENPOP_{size}", 0.6f) { bar, Motions.Flash(Extra, picture, bar) },
        ];
    }
}
