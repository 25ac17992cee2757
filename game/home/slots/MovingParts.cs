using Gildbrook.Contract.Home;

namespace Gildbrook.Game.Home.Slots;

/// <summary>
/// The moving parts of a piece of furniture. Their positions are relative to the upper left corner of its picture.
/// </summary>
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
        (Vector2 at, Vector2 pivot) = (layer.at.ToVector2(), layer.pivot.ToVector2());
        Ease ease = layer.easing == "linear" ? Ease.Linear : Ease.InOutSine;
        Key[] Track(Func<MotionKey, float> value) => [.. layer.keys.Select(key => new Key(key.time, value(key), ease))];
        return new FigureDesign(layer.picture)
        {
            Parts =
            [
                new FigurePart(layer.picture, layer.picture)
                {
                    Position = new Vector2(at.X + (size.X / 2), -at.Y - (size.Y / 2)),
                    Pivot = new Vector2(pivot.X - (size.X / 2), (size.Y / 2) - pivot.Y),
                },
            ],
            Clips =
            [
                new Clip(Loop, layer.seconds)
                {
                    new ClipTrack(layer.picture)
                    {
                        X = Track(static key => key.move.ToVector2().X),
                        Y = Track(static key => -key.move.ToVector2().Y),
                        Rotation = Track(static key => -key.rotate),
                        ScaleX = Track(static key => key.scale.ToVector2(missing: 1).X),
                        ScaleY = Track(static key => key.scale.ToVector2(missing: 1).Y),
                        Alpha = Track(static key => key.alpha),
                    },
                },
            ],
        };
    }
}
