namespace Gildbrook.Game.Puzzle.Looks;

/// <summary>
/// A copy of a template, taken from the pool by one piece or effect until it is released. Each use has its own number,
/// so that an old container can't affect a later use. The default container is empty.
/// </summary>
public readonly record struct PoolItemContainer
{
    private readonly TemplateCopy? _copy;
    private readonly int _loan;

    internal PoolItemContainer(TemplateCopy copy) => (_copy, _loan) = (copy, copy.Loan);

    /// <summary>True until the copy has been released.</summary>
    public bool IsTaken => _copy?.Loan == _loan;

    public SceneObject Skin => _copy!.Skin;

    /// <summary>The figure that plays the template's clips, if there is one.</summary>
    public Figure? Figure => _copy!.Figure;

    /// <summary>Returns the copy to the pool. A second call does nothing, since the copy may be in use again.</summary>
    public void Release()
    {
        if (IsTaken)
            _copy!.EndLoan();
    }
}
