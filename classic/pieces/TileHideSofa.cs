namespace Gildbrook.Classic.Pieces;

/// <summary>Furniture under the ice: an armchair ("tsf1x22", 2 × 2 cells) or a sofa ("tsf2x42", 4 × 2 cells).</summary>
public sealed class TileHideSofa : TileHideGoal
{
    private const float FoundLock = 0.5f;
    private const float LiftSeconds = 0.467f;
    private const float FlySeconds = 1;

    /// <summary>Height of the armchair's and the sofa's picture, in cells.</summary>
    private const float PictureHeight = 2;

    /// <summary>Makes the furniture look deeper than the pieces that lie on it.</summary>
    private static readonly Color _shade = Color.Hex("#CCCCCC");

    private float PictureWidth => ColRange == RowRange ? 2 : 4;

    private bool IsArmchair => code == GameDefine.TILE_HIDE_SOFA_CODE1;

    public override void SetOriginalCode(string levelCode)
    {
        ColRange = levelCode[^2] - '0';
        RowRange = levelCode[^1] - '0';
    }

    public override void OnAttchedTile(TileSlot slot)
    {
        base.OnAttchedTile(slot);
        Object.LocalScale = new Vector3(ColRange / PictureWidth, RowRange / PictureHeight, 1);
        Object.LocalPosition = new Vector3(FromAnchor, 0);
        Icon.Tint = _shade;
    }

    /// <summary>Offset from the upper left cell to the middle of the covered cells.</summary>
    private Vector2 FromAnchor => new((ColRange - 1) / 2f, (1 - RowRange) / 2f);

    protected override void Collecting()
    {
        TileSlot anchor = ConnectedSlot!;
        foreach (TileSlot slot in ConnectedAllSlots)
        {
            slot.TileModeGoalTile = null;
            slot.OnDamageByTile();
            slot.LockByTime(FoundLock);
        }

        IngameDataStorage.Instance.CollectGoal(specData.goal_code, isDisplayUpdateRightNow: false);
        App.Sound.Play(SoundNames.SFX_COLLECT_SOFA);
        MoveToGoal(anchor);
        anchor.DestroyTile();
    }

    private void MoveToGoal(TileSlot anchor)
    {
        string goal = specData.goal_code;
        string trigger = IsArmchair ? $"SofaA_Y{ColRange}" : $"SofaB_G{ColRange / 2}";
        var end = new Vector2(
            ColRange == RowRange ? 0.8f / ColRange : 0.75f / ColRange, ColRange == RowRange ? 0.8f / RowRange : 0.4f / RowRange);
        BlockBoard board = BlockBoard.Instance;
        Effector effect = EffectFactory.Instance.GetEffectByName("FX_Sofa_tidemoor", board.Object);
        effect.Object.LocalPosition = new Vector3(anchor.Place + FromAnchor, 0);
        effect.Play(trigger);
        Hold hold = GameManager.Instance.getController<LevelResultChecker>().AddCollectingEffect(goal);
        board.After(LiftSeconds, () =>
        {
            effect.ChangeLayer(BoardLayer.Effect4, 0);
            effect.Object.TweenScale(end, FlySeconds);
            effect.Object.TweenLocalPosition(new Vector3(GoalTargets.Find(goal), 0), FlySeconds);
        });
        board.After(LiftSeconds + FlySeconds, () =>
        {
            EffectFactory.Instance.ReturnEffect(effect);
            GoalFlight.Land(goal, hold);
        });
    }
}
