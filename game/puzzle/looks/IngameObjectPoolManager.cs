using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Puzzle.Looks;

/// <summary>Keeps copies of the board's templates for the next piece or effect that needs one.</summary>
public sealed class IngameObjectPoolManager : SingletonForSceneObject<IngameObjectPoolManager>
{
    /// <summary>Made in advance, so that the first cascades make none.</summary>
    private static readonly (string Name, int Count)[] _prepared = [("NORMAL_SKEL", 120), ("BOMB_SKEL", 5), ("WILD_SKEL", 5)];

    private readonly Dictionary<string, Queue<TemplateCopy>> _free = [];

    public void Init()
    {
        foreach ((string name, int count) in _prepared)
        {
            Queue<TemplateCopy> free = FreeOf(name);
            while (free.Count < count)
                free.Enqueue(MakeCopy(name));
        }
    }

    public PoolItemContainer GetItem(string name)
    {
        TemplateCopy copy = FreeOf(name).TryDequeue(out TemplateCopy? free) ? free : MakeCopy(name);
        copy.Reset();
        return new PoolItemContainer(copy, this);
    }

    internal void PutBack(TemplateCopy copy)
    {
        copy.Skin.Hide();
        copy.Skin.StopTweens();
        Object.Add(copy.Skin);
        FreeOf(copy.Name).Enqueue(copy);
    }

    private TemplateCopy MakeCopy(string name)
    {
        var copy = new TemplateCopy(name);
        Object.Add(copy.Skin);
        return copy;
    }

    private Queue<TemplateCopy> FreeOf(string name)
    {
        if (!_free.TryGetValue(name, out Queue<TemplateCopy>? free))
            _free[name] = free = new Queue<TemplateCopy>();
        return free;
    }
}
