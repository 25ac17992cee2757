namespace Gildbrook.Game.Framework.Screens;

/// <summary>
/// Doors that close over a level or the title and open on the player's room. They look like those of
/// <see cref="LevelEnterEffect"/>, but have no sign.
/// </summary>
internal sealed class HomeDoors : Box
{
    public const float ShutSeconds = 0.32f;
    public const float OpenSeconds = 0.45f;

    private const string Shut = "SHUT";
    private const string Open = "OPEN";

    private static readonly FigureDesign _design = new("HOME_DOORS")
    {
        Parts = LevelEnterEffect.MakeWings("door_wing"),
        Clips =
        [
            Slide(Shut, ShutSeconds, [(0, 0), (ShutSeconds, 1, Ease.OutCubic)]),
            Slide(Open, OpenSeconds, [(0, 1), (OpenSeconds, 0, Ease.InCubic)]),
        ],
    };

    private readonly Figure _wings = new(_design);

    public HomeDoors()
        : base("HomeDoors", anchor: Anchor.Fill, isShown: false)
    {
        Add(new Button { GivesWay = false });
        Add(new Box("Wings") { _wings });
    }

    public void PlayShut()
    {
        Show();
        _wings.Play(Shut);
    }

    public void PlayOpen() => _wings.Play(Open, onEnd: _ => Hide());

    private static Clip Slide(string name, float seconds, Key[] way) =>
        new(name, seconds) { LevelEnterEffect.Slide(-1, way), LevelEnterEffect.Slide(1, way) };
}
