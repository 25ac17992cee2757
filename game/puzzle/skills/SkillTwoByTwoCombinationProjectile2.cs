namespace Gildbrook.Game.Puzzle.Skills;

/// <summary>A plane that carries another special and activates it at the target.</summary>
public sealed class SkillTwoByTwoCombinationProjectile2(Board board, BoardCell origin, E_Blocktype combinedtype, bool iscarpet)
    : PlaneFlight(board, origin, iscarpet)
{
    private const float CargoScale = 0.6f;

    private PoolItemContainer _cargo;

    public override void Ignite()
    {
        GameSoundManager.PlaySFX(E_SoundType.BLOCK_PLANE_LAUNCH);
        GameSoundManager.PlaySFX(E_SoundType.BLOCK_MATCH_THREE);
        base.Ignite();
        if (isDone || combinedtype == E_Blocktype.NORMAL)
            return;

        _cargo = GameEffectManager.Take(GoalIcons.TemplatePrefix + combinedtype, 0, 0, depth: -1);
        _cargo.Skin.LocalScale = new Vector3(CargoScale, CargoScale, 1);
        Plane!.Add(_cargo.Skin);
    }

    /// <summary>Keeps the carried special upright, so that the two kinds of lines can be distinguished.</summary>
    public override void UpdateMe(float delta)
    {
        base.UpdateMe(delta);
        if (_cargo.IsTaken)
            _cargo.Skin.LocalRotation = -Plane!.LocalRotation;
    }

    public override void Destroy()
    {
        _cargo.Release();
        base.Destroy();
    }

    protected override void Strike(BoardCell target)
    {
        if (IsCarpet)
            target.LayCarpet();
        target.block?.SetPop(affectnear: false, byskill: false);
        GameSkillManager skills = GameSkillManager.Instance;
        var line = new LineClear { IsCarpet = IsCarpet, IgnoresOrigin = true };
        switch (combinedtype)
        {
            case E_Blocktype.VERTICAL:
                skills.AddVerticalRemoveSkill(Board, target, line);
                break;
            case E_Blocktype.HORIZONTAL:
                skills.AddHorizontalRemoveSkill(Board, target, line);
                break;
            case E_Blocktype.BOMB:
                skills.AddBombSkill2(Board, target, IsCarpet);
                break;
            default:
                return;
        }

        skills.Add(new SkillTwoByTwoCombinationProjectile2(Board, target, E_Blocktype.NORMAL, IsCarpet));
    }
}
