using Gildbrook.Game.Puzzle.Skills.Combinations;

namespace Gildbrook.Game.Puzzle.Skills;

/// <summary>Starts the skills of special blocks, alone or combined.</summary>
public static class SpecialSkills
{
    public static void Start(Board board, BoardCell cell, SpecialBlockBase block)
    {
        GameSkillManager skills = GameSkillManager.Instance;
        switch (block.type)
        {
            case E_Blocktype.VERTICAL:
                skills.AddVerticalRemoveSkill(board, cell, new LineClear());
                break;
            case E_Blocktype.HORIZONTAL:
                skills.AddHorizontalRemoveSkill(board, cell, new LineClear());
                break;
            case E_Blocktype.BOMB or E_Blocktype.BIGBONUSBOMB:
                skills.AddBombSkill2(board, cell);
                break;
            case E_Blocktype.TOYBALL:
                skills.Add(new ToyBallRoll(board, cell, ((ToyBallBlock)block).Way));
                break;
            case E_Blocktype.BONUSBOMB:
                skills.AddBonusBombSkill(board, cell, ((BonusBombBlock)block).Pushes);
                break;
            case E_Blocktype.RAINBOW:
                skills.Add(new SkillRainbow3(board, cell, (RainbowBlock)block));
                break;
            case E_Blocktype.BOOMERANG:
                GameEffectManager.Instance.AddPlaneTakeOffEffect(cell.displayX, cell.displayY, isbig: false);
                skills.Add(new SkillNormalPlane(board, cell));
                break;
        }
    }

    /// <summary>Combines two swapped specials. Returns false for a pair that is handled as an ordinary swap.</summary>
    public static bool TryCombine(Board board, BoardCell first, BoardCell second)
    {
        if (!first.IsUserSwappable
            || !second.IsUserSwappable
            || first.block is not SpecialBlockBase master
            || second.block is not SpecialBlockBase slave
            || master is ToyBallBlock || slave is ToyBallBlock)
            return false;

        GameSkillBase skill = (CountOf(E_Blocktype.RAINBOW), CountOf(E_Blocktype.BOOMERANG), CountOf(E_Blocktype.BOMB)) switch
        {
            (2, _, _) => new SkillDoubleWildCombination(board, master, slave),
            (1, _, _) => new SkillWildCombination(board, master, slave),
            (_, 2, _) => new SkillTwoByTwoCombination(board, master, slave),
            (_, 1, _) => new SkillTwoByTwoOtherCombination(board, master, slave),
            (_, _, 2) => new SkillDoubleThreeByThreeCombination(board, master, slave),
            (_, _, 1) => new SkillThreeByThreePlusFourByOne(board, master, slave),
            _ => new SkillDoubleFourByOne(board, master, slave),
        };
        GameSkillManager.Instance.Add(skill);
        return true;

        int CountOf(E_Blocktype type) => (master.type == type ? 1 : 0) + (slave.type == type ? 1 : 0);
    }
}
