namespace Gildbrook.Game.Puzzle.Looks;

/// <summary>
/// A copy of a template, lent to one piece or effect until it gives it back. Each loan has a number of its own, so that a
/// container has no say in later ones. The default container holds nothing.
/// </summary>
public readonly record struct PoolItemContainer
{
    private readonly TemplateCopy? _copy;
    private readonly int _loan;

    internal PoolItemContainer(TemplateCopy copy) => (_copy, _loan) = (copy, copy.Loan);

    /// <summary>Holds a copy that has not been given back.</summary>
    public bool IsTaken => _copy?.Loan == _loan;

    public SceneObject Skin => _copy!.Skin;

    /// <summary>What plays the template's clips, if it has any.</summary>
    public Figure? Figure => _copy!.Figure;

    /// <summary>A second return is ignored: the copy may serve somebody else by then.</summary>
    public void Release()
    {
        if (IsTaken)
            _copy!.EndLoan();
    }
}
