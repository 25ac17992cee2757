using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Puzzle.Looks;

/// <summary>Keeps copies of the board's templates for the next piece or effect that needs one. Taken copies go back once.</summary>
public sealed class IngameObjectPoolManager : SingletonForSceneObject<IngameObjectPoolManager>
{
    /// <summary>Made in advance, so that the first cascades make none.</summary>
    private static readonly (string Name, int Count)[] _prepared = [("NORMAL_SKEL", 120), ("BOMB_SKEL", 5), ("WILD_SKEL", 5)];

    private readonly Dictionary<string, Queue<PoolItemContainer>> _free = [];

    public void Init()
    {
        foreach ((string name, int count) in _prepared)
        {
            Queue<PoolItemContainer> free = FreeOf(name);
            while (free.Count < count)
                free.Enqueue(new PoolItemContainer(name, this));
        }
    }

    public PoolItemContainer GetItem(string name)
    {
        PoolItemContainer item = FreeOf(name).TryDequeue(out PoolItemContainer? free) ? free : new PoolItemContainer(name, this);
        item.Take();
        return item;
    }

    internal void PutBack(PoolItemContainer item) => FreeOf(item.Name).Enqueue(item);

    private Queue<PoolItemContainer> FreeOf(string name)
    {
        if (!_free.TryGetValue(name, out Queue<PoolItemContainer>? free))
            _free[name] = free = new Queue<PoolItemContainer>();
        return free;
    }
}
