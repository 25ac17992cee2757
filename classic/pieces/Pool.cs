namespace Gildbrook.Classic.Pieces;

/// <summary>Keeps what was given back for its next use, hidden on the board.</summary>
public sealed class Pool<T>(Func<T> build)
    where T : Pooled
{
    private readonly Stack<T> _resting = [];

    public T Take(SceneObject parent)
    {
        if (!_resting.TryPop(out T? piece))
        {
            piece = build();
            parent.Add(piece.Build());
        }

        piece.BeginLife(parent);
        return piece;
    }

    /// <summary>False for a piece that rests already.</summary>
    public bool Return(T piece)
    {
        if (piece.IsReturnedPool)
            return false;

        piece.EndLife(BlockBoard.Instance.Object);
        _resting.Push(piece);
        return true;
    }
}
