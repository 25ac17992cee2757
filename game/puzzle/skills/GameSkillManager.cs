using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Puzzle.Skills;

/// <summary>Runs the skills of a board in the order of their start.</summary>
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

    /// <summary>Up and down from the cell.</summary>
    public void AddVerticalRemoveSkill(Board board, BoardCell origin, LineClear line)
    {
        Add(new SkillLineRemove(board, origin, DropDirection.North, line));
        Add(new SkillLineRemove(board, origin, DropDirection.South, line));
        ShowBeam(board, origin, isvertical: true, line);
    }

    /// <summary>Left and right from the cell.</summary>
    public void AddHorizontalRemoveSkill(Board board, BoardCell origin, LineClear line)
    {
        Add(new SkillLineRemove(board, origin, DropDirection.West, line));
        Add(new SkillLineRemove(board, origin, DropDirection.East, line));
        ShowBeam(board, origin, isvertical: false, line);
    }

    /// <summary>One of the blasts of two bombs.</summary>
    public void AddBombSkill(Board board, BoardCell origin, bool iscarpet)
    {
        Add(new SkillBomb(board, origin, iscarpet));
        // Beside the board it still reaches some cells, but nobody should see a bang in the room.
        if (origin.isUsing)
            GameEffectManager.Instance.AddBombEffect(origin.displayX, origin.displayY);
    }

    /// <summary>The blast of a bomb block.</summary>
    /// <param name="iscarpet">Brings carpet along; what the cell itself passes on is laid in any case.</param>
    public void AddBombSkill2(Board board, BoardCell origin, bool iscarpet = false)
    {
        Add(new SkillBomb2(board, origin, iscarpet));
        GameEffectManager.Instance.AddBombEffect(origin.displayX, origin.displayY);
    }

    /// <param name="pushes">The blocks behind the blast give way.</param>
    public void AddBonusBombSkill(Board board, BoardCell origin, bool pushes)
    {
        GameEffectManager.Instance.AddBonusBombEffect(origin.displayX, origin.displayY);
        Add(new SkillBonusBomb(board, origin, pushes));
    }

    /// <summary>Skills that start meanwhile have their first step in the next one.</summary>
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

    /// <summary>As long as the board is there; a line beside the board has none.</summary>
    private void ShowBeam(Board board, BoardCell origin, bool isvertical, LineClear line)
    {
        if (!App.HasAudience)
            return;

        float[] places = [.. board.Cells
            .Where(cell => cell.isUsing && (isvertical ? cell.Col == origin.Col : cell.Row == origin.Row))
            .Select(cell => isvertical ? cell.displayY : cell.displayX)];
        (float, float) ends = places is [] ? default : (places.Min() - (GameEngineConfig.BOARDCELL_WIDTH / 2), places.Max() + (GameEngineConfig.BOARDCELL_WIDTH / 2));
        GameEffectManager.Instance.AddLineEffect(origin.displayX, origin.displayY, isvertical, line.IsPlain || places is [], ends);
    }

    /// <summary>What skills hold beyond the scene, such as sounds, must not outlive it.</summary>
    protected override void Term() => Clear();
}
