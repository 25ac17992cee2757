namespace Gildbrook.Game.Puzzle.Looks;

/// <summary>A copy of a template, lent to one piece or effect until it gives it back. Each loan is a new container.</summary>
public sealed class PoolItemContainer
{
    private readonly IngameObjectPoolManager _manager;
    private readonly TemplateCopy _copy;
    private bool _isTaken = true;

    internal PoolItemContainer(TemplateCopy copy, IngameObjectPoolManager manager)
    {
        _copy = copy;
        _manager = manager;
    }

    public SceneObject Skin => _copy.Skin;

    /// <summary>What plays the template's clips, if it has any.</summary>
    public Figure? Figure => _copy.Figure;

    /// <summary>A second return is ignored: the copy may serve somebody else by then.</summary>
    public void Release()
    {
        if (!_isTaken)
            return;

        _isTaken = false;
        if (!Skin.IsMissing() && !_manager.IsMissing())
            _manager.PutBack(_copy);
    }
}
