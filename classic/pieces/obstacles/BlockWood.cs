namespace Gildbrook.Classic.Pieces.Obstacles;

public sealed class BlockWood : WearingObstacle
{
    /// <summary>Plays the sound of wood even when a cover takes the hit.</summary>
    public override void OnMatchingAround()
    {
        App.Sound.Play(SoundNames.SFX_WOOD);
        base.OnMatchingAround();
    }

    /// <summary>
    /// Lets a piece of wood fly to its goal. Only a cheat uses this: in levels, wood is counted without a flight.
    /// </summary>
    public override void MoveToGoalIcon(TileSlot from) =>
        GoalFlight.Start(from, code, specData.goal_code, aside: App.LooksRandom.NextFloat(-1, 1.5f));

    protected override void ShowHits() => SetIcon(GetHP() == 1 ? code : $"{code}{GetHP()}");

    protected override void ShowDamage(TileSlot slot, int hp) => EffectFactory.Instance.Show("FX_WoodB", slot.Object);

    protected override void Break(TileSlot slot)
    {
        CollectGoal(isDisplayUpdateRightNow: true);
        Leave(slot);
    }
}
