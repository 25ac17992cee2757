using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Puzzle.Skills;

/// <summary>Runs the skills of a board in the order in which they started.</summary>
public sealed class GameSkillManager : SingletonForSceneObject<GameSkillManager>
{
    private readonly List<GameSkillBase> _skills = [];
    private readonly List<GameSkillBase> _done = [];

    public IReadOnlyList<GameSkillBase> Skills => _skills;

    public bool IsStable => _skills.Count == 0;

    public T Add<T>(T skill)
        where T : GameSkillBase
    {
        _skills.Add(skill);
        skill.Ignite();
        return skill;
    }

    /// <summary>Clears the column, up and down from the cell.</summary>
    public void AddVerticalRemoveSkill(Board board, BoardCell origin, LineClear line)
    {
        Add(new SkillLineRemove(board, origin, DropDirection.North, line));
        Add(new SkillLineRemove(board, origin, DropDirection.South, line));
        ShowBeam(board, origin, isVertical: true, line);
    }

    /// <summary>Clears the row, left and right from the cell.</summary>
    public void AddHorizontalRemoveSkill(Board board, BoardCell origin, LineClear line)
    {
        Add(new SkillLineRemove(board, origin, DropDirection.West, line));
        Add(new SkillLineRemove(board, origin, DropDirection.East, line));
        ShowBeam(board, origin, isVertical: false, line);
    }

    /// <summary>Adds one of the explosions of two combined bombs.</summary>
    public void AddBombSkill(Board board, BoardCell origin, bool iscarpet)
    {
        Add(new SkillBomb(board, origin, iscarpet));
        // Outside the board, an explosion still reaches some cells but must not be visible.
        if (origin.isUsing)
            GameEffectManager.Instance.AddBombEffect(origin.displayX, origin.displayY);
    }

    /// <summary>Adds the explosion of a bomb block.</summary>
    /// <param name="iscarpet">Whether the explosion brings carpet. Carpet in the cell itself is spread in any case.</param>
    public void AddBombSkill2(Board board, BoardCell origin, bool iscarpet = false)
    {
        Add(new SkillBomb2(board, origin, iscarpet));
        GameEffectManager.Instance.AddBombEffect(origin.displayX, origin.displayY);
    }

    /// <param name="pushes">Whether the blocks around the explosion are pushed.</param>
    public void AddBonusBombSkill(Board board, BoardCell origin, bool pushes)
    {
        GameEffectManager.Instance.AddBonusBombEffect(origin.displayX, origin.displayY);
        Add(new SkillBonusBomb(board, origin, pushes));
    }

    /// <summary>Steps all skills. Those that start meanwhile are stepped next time.</summary>
    public void UpdateMe(float delta)
    {
        _done.Clear();
        int count = _skills.Count;
        for (int i = 0; i < count; i++)
        {
            _skills[i].UpdateMe(delta);
            if (_skills[i].isDone)
                _done.Add(_skills[i]);
        }

        foreach (GameSkillBase skill in _done)
        {
            _skills.Remove(skill);
            skill.Destroy();
        }
    }

    public void Clear()
    {
        foreach (GameSkillBase skill in _skills)
            skill.Destroy();
        _skills.Clear();
    }

    /// <summary>Shows the beam along the board. A line beside the board has none.</summary>
    private void ShowBeam(Board board, BoardCell origin, bool isVertical, LineClear line)
    {
        if (!App.HasAudience)
            return;

        float[] places = [.. board.Cells
            .Where(cell => cell.isUsing && (isVertical ? cell.Col == origin.Col : cell.Row == origin.Row))
            .Select(cell => isVertical ? cell.displayY : cell.displayX)];
        (float, float)? ends = line.HidesBeam || places is []
            ? null
            : (places.Min() - (GameEngineConfig.BOARDCELL_WIDTH / 2), places.Max() + (GameEngineConfig.BOARDCELL_WIDTH / 2));
        GameEffectManager.Instance.AddLineEffect(origin.displayX, origin.displayY, isVertical, ends);
    }

    /// <summary>Ends all skills with the scene, since some hold objects beyond it, such as sounds.</summary>
    protected override void Term() => Clear();
}
