using Gildbrook.Contract.Home;

namespace Gildbrook.Game.Home.Slots;

/// <summary>What moves on a piece of furniture for as long as it stands: a child of its picture, from that one's upper left corner.</summary>
public sealed class MovingParts : Box
{
    private const string Loop = "LOOP";

    public MovingParts(ItemMotion motion)
        : base("Moving", size: (0, 0), anchor: Anchor.TopLeft)
    {
        foreach (MovingLayer layer in motion.layers)
        {
            var figure = new Figure(Design(layer, App.Pictures.Get(layer.picture).Size));
            Add(figure);
            figure.Play(Loop, loops: true);
        }
    }

    private static FigureDesign Design(MovingLayer layer, Vector2 size)
    {
        Ease ease = layer.easing == "linear" ? Ease.Linear : Ease.InOutSine;
        Key[] Track(Func<MotionKey, float> value) => [.. layer.keys.Select(key => new Key(key.time, value(key), ease))];
        return new FigureDesign(layer.picture)
        {
            Parts =
            [
                new FigurePart(layer.picture, layer.picture)
                {
                    Position = new Vector2(layer.at[0] + (size.X / 2), -layer.at[1] - (size.Y / 2)),
                    Pivot = new Vector2(layer.pivot[0] - (size.X / 2), (size.Y / 2) - layer.pivot[1]),
                },
            ],
            Clips =
            [
                new Clip(Loop, layer.seconds)
                {
                    new ClipTrack(layer.picture)
                    {
                        X = Track(static key => key.move[0]),
                        Y = Track(static key => -key.move[1]),
                        Rotation = Track(static key => -key.rotate),
                        ScaleX = Track(static key => key.scale[0]),
                        ScaleY = Track(static key => key.scale[1]),
                        Alpha = Track(static key => key.alpha),
                    },
                },
            ],
        };
    }
}
