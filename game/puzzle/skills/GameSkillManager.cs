using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Puzzle.Skills;

/// <summary>Runs the skills of a board in the order of their start.</summary>
public sealed class GameSkillManager : SingletonForSceneObject<GameSkillManager>
{
    private readonly List<GameSkillBase> _listSkills = [];

    public IReadOnlyList<GameSkillBase> Skills => _listSkills;

    public bool IsStable => _listSkills.Count == 0;

    public T Add<T>(T skill)
        where T : GameSkillBase
    {
        _listSkills.Add(skill);
        skill.Ignite();
        return skill;
    }

    /// <summary>Skills that start meanwhile have their first step in the next one.</summary>
    public void UpdateMe(float delta)
    {
        int count = _listSkills.Count;
        for (int i = 0; i < count; i++)
            _listSkills[i].UpdateMe(delta);

        for (int i = 0; i < count; i++)
        {
            if (!_listSkills[i].isDone)
                continue;

            GameSkillBase done = _listSkills[i];
            _listSkills.RemoveAt(i--);
            count--;
            done.Destroy();
        }
    }

    public void Clear()
    {
        foreach (GameSkillBase skill in _listSkills)
            skill.Destroy();
        _listSkills.Clear();
    }
}
