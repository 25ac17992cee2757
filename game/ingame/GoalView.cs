using Gildbrook.Engine.Particles;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Ingame;

/// <summary>A goal with its icon and the remaining number, or a tick.</summary>
public sealed class GoalView : Box
{
    public const float Width = 112;
    public const float Height = 118;

    private const float BumpScale = 0.2f;

    private static readonly ParticleDesign _sparkDesign = EffectParts.Sparks(4, 420);

    private static readonly ParticleDesign _winDesign = EffectParts.Stars(9, 620);

    private readonly Label _count = Theme.Counter("");
    private readonly Box _countPlace;
    private readonly Box _tick;

    /// <summary>Several effects that alternate, since pieces can land in quick succession.</summary>
    private readonly Particles[] _sparks = [MakeSparks(), MakeSparks(), MakeSparks(), MakeSparks()];
    private int _landedCount;

    /// <param name="marksMissing">True to mark an open goal with a cross.</param>
    public GoalView(GoalCount goal, bool marksMissing = false)
        : base("Goal", size: (Width, Height))
    {
        _tick = new Box("Tick", at: (30, -30), size: (48, 48)) { new Image("icon_tick") { TakesPointer = false } };
        Icon = new Box("Icon", at: (0, 14), size: (84, 84)) { new Image(goal.Picture) { TakesPointer = false, KeepsShape = true } };
        if (marksMissing && goal.Left > 0)
            Icon.Add(new Box("Cross", at: (40, 28), size: (44, 44)) { new Image("icon_cross") { TakesPointer = false } });
        foreach (Particles sparks in _sparks)
            Icon.Add(new Box("Sparks") { sparks });
        Add(new Image("panel_well") { TakesPointer = false });
        Add(Icon);
        Add(_countPlace = new Box("Count", at: (0, -36), size: (110, 46)) { _count });
        Add(_tick);
        Show(goal.Left);
    }

    /// <summary>Destination of collected pieces.</summary>
    public Box Icon { get; }

    /// <summary>Shows icon and number side by side, both larger.</summary>
    public void Spread(float width)
    {
        Size = new Vector2(width, Height);
        Icon.At = new Vector2((-width / 4) + 4, 0);
        Icon.Size = new Vector2(94, 94);
        _countPlace.At = new Vector2((width / 4) - 8, 0);
        _countPlace.Size = new Vector2((width / 2) - 4, 80);
        (_count.Size, _count.SmallestSize) = (60, Theme.SmallestSize);
        _tick.At = new Vector2((width / 4) - 4, 0);
        _tick.Size = new Vector2(72, 72);
    }

    /// <summary>Updates the number when a piece has landed or the goal has changed.</summary>
    /// <param name="hasLanded">
    /// False for pieces that are counted when they break, which has its own sound, and for a goal that has grown.
    /// </param>
    public void Change(int count, bool hasLanded = true)
    {
        bool isNowComplete = count == 0 && !_tick.IsShown;
        Show(count);
        Icon.Bump(BumpScale, 0.25f);
        _sparks[_landedCount++ % _sparks.Length].Play();
        if (isNowComplete)
            App.Current.Sound.Play(SoundNames.SFX_UI_GET_GOAL_COMPLETE);
        else if (hasLanded)
            App.Current.Sound.Play(SoundNames.SFX_UI_GET_GOAL);
    }

    /// <summary>The tick jumps out and scatters stars.</summary>
    public void Celebrate()
    {
        _tick.StopTweens();
        _tick.LocalScale = new Vector3(0.6f, 0.6f, 1);
        _tick.TweenScale(1.7f, 0.14f);
        _tick.TweenScale(1, 0.3f).Ease(Ease.OutBack).Delay(0.2f);
        _tick.Add(new Box("Stars") { new Particles(_winDesign) });
    }

    public void Show(int count)
    {
        _count.Text = count > 0 ? $"{count}" : "";
        _tick.IsShown = count <= 0;
    }

    private static Particles MakeSparks() => new(_sparkDesign) { PlaysWhenShown = false };
}
