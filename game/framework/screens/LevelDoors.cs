namespace Gildbrook.Game.Framework.Screens;

/// <summary>
/// Doors that close over the lobby and open on the level. The level begins when both the doors and its scene are ready.
/// </summary>
internal sealed class LevelDoors : Box
{
    private readonly LevelEnterEffect _normal = LevelEnterEffect.MakeNormal();
    private readonly LevelEnterEffect _hard = LevelEnterEffect.MakeHard();
    private Action? _beginLevel;
    private bool _haveOpened;

    public LevelDoors()
        : base("Doors", anchor: Anchor.Fill)
    {
        foreach (LevelEnterEffect doors in (LevelEnterEffect[])[_normal, _hard])
        {
            doors.Callback.onAnimationFinished = OnOpened;
            Add(doors);
        }
    }

    public bool AreNormalShown => _normal.IsShown;

    public bool AreShown => _normal.IsShown || _hard.IsShown;

    public void Play(LevelDataByFNW level)
    {
        _haveOpened = false;
        (level.IsHard ? _hard : _normal).Play(level.gid);
    }

    /// <param name="beginLevel">Called when the doors have opened too.</param>
    public void HandOver(Action beginLevel)
    {
        _beginLevel = beginLevel;
        if (_haveOpened)
            Begin();
    }

    /// <summary>Hides the doors without starting the level.</summary>
    public void Vanish()
    {
        _beginLevel = null;
        _normal.IsShown = false;
        _hard.IsShown = false;
    }

    private void OnOpened()
    {
        _haveOpened = true;
        Begin();
    }

    private void Begin()
    {
        if (_beginLevel is not { } begin)
            return;

        Vanish();
        begin();
    }
}
