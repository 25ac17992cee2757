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

    /// <summary>Does nothing when the object is already in the pool.</summary>
    public void Return(T piece)
    {
        if (piece.IsReturnedPool)
            return;

        piece.EndLife(BlockBoard.Instance.Object);
        _unused.Push(piece);
    }
}
