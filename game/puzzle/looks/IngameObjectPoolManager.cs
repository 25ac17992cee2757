using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Puzzle.Looks;

/// <summary>Keeps copies of the board's templates for reuse.</summary>
public sealed class IngameObjectPoolManager : SingletonForSceneObject<IngameObjectPoolManager>
{
    /// <summary>
    /// Copies created in advance, so that the first cascades need not create any. Tiles need a second copy for their
    /// glow.
    /// </summary>
    private static readonly (string Name, int Count)[] _prepared =
    [
        ("NORMAL_SKEL", 120),
        ("TILE", 130),
        ("BOMB_SKEL", 5),
        ("WILD_SKEL", 5),
        ("LINEEFFECT", 4),
        ("LINELIGHT", 4),
        .. Enumerable.Range(1, 6).Select(static color => (BlockColors.PopEffectOf(color), 8)),
        .. ((string[])["WILDTARGETLASER", "WILDTARGETBACK", "WILDTARGETPOINT", "WILDTARGETPOP"]).Select(static name => (name, 12)),
    ];

    /// <summary>PERF: the copy returned last is the last child of the pool, which is the fastest to remove.</summary>
    private readonly Dictionary<string, Stack<TemplateCopy>> _free = [];

    public void Init()
    {
        foreach ((string name, int count) in _prepared)
        {
            Stack<TemplateCopy> free = FreeOf(name);
            while (free.Count < count)
                free.Push(MakeCopy(name));
        }
    }

    /// <summary>Takes a copy. It becomes visible when the caller adds it to another object.</summary>
    public PoolItemContainer GetItem(string name)
    {
        TemplateCopy copy = FreeOf(name).TryPop(out TemplateCopy? free) ? free : MakeCopy(name);
        copy.Reset();
        return new PoolItemContainer(copy);
    }

    internal void PutBack(TemplateCopy copy)
    {
        copy.Skin.Hide();
        copy.Skin.StopTweens();
        Object.Add(copy.Skin);
        FreeOf(copy.Name).Push(copy);
    }

    /// <summary>PERF: drawing skips all copies in the hidden pool.</summary>
    protected override void TavrelAwake() => Object.Hide();

    private TemplateCopy MakeCopy(string name)
    {
        var copy = new TemplateCopy(name, this);
        Object.Add(copy.Skin);
        return copy;
    }

    private Stack<TemplateCopy> FreeOf(string name)
    {
        if (!_free.TryGetValue(name, out Stack<TemplateCopy>? free))
            _free[name] = free = new Stack<TemplateCopy>();
        return free;
    }
}
