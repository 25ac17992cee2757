namespace Gildbrook.Classic.Pieces;

/// <summary>Keeps returned objects for reuse. They are hidden until then.</summary>
public sealed class Pool<T>(Func<T> build)
    where T : Pooled
{
    private readonly Stack<T> _unused = [];

    public T Take(SceneObject parent)
    {
        if (!_unused.TryPop(out T? piece))
        {
            piece = build();
            parent.Add(piece.Build());
        }

        piece.BeginLife(parent);
        return piece;
    }

    /// <summary>Returns false when the object was already in the pool.</summary>
    public bool Return(T piece)
    {
        if (piece.IsReturnedPool)
            return false;

        piece.EndLife(BlockBoard.Instance.Object);
        _unused.Push(piece);
        return true;
    }
}
