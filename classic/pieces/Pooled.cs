namespace Gildbrook.Classic.Pieces;

/// <summary>
/// Something that a factory hands out again and again. Each use is a life with a number of its own, so that what was
/// started for one life never touches the next.
/// </summary>
public abstract class Pooled : Component
{
    private readonly DrawGroup _layer = new();

    public BoardSprite Icon { get; } = new();

    /// <summary>Odd while in use, even while it rests.</summary>
    public int Life { get; private set; }

    public bool IsReturnedPool => Life % 2 == 0;

    /// <summary>The action for later, which does nothing once this life is over.</summary>
    public Action InThisLife(Action action)
    {
        int life = Life;
        return () =>
        {
            if (Life == life)
                action();
        };
    }

    /// <summary>Runs in this life or never. What must happen in any case (a hold given back, a goal counted) belongs to <see cref="BlockBoard.After"/>.</summary>
    public void After(float seconds, Action action) => BlockBoard.Instance.After(seconds, InThisLife(action));

    /// <summary>Children without a layer of their own lie on the same.</summary>
    public void ChangeLayer(BoardLayer layer, int order) => _layer.Order = (int)layer + order;

    /// <summary>The object that carries this piece, made once.</summary>
    internal SceneObject Build() => new(GetType().Name) { _layer, Icon, this };

    internal void BeginLife(SceneObject parent)
    {
        Life++;
        if (Object.Parent != parent)
            Object.MoveTo(parent, keepWorldPlace: false);
        Object.LocalPosition = Vector3.Zero;
        Object.LocalRotation = 0;
        Object.LocalScale = Vector3.One;
        Icon.IsVisible = true;
        Icon.Tint = Color.White;
        Icon.EntryRow = int.MaxValue;
        Object.Show();
    }

    /// <summary>Stops whatever moves the object.</summary>
    internal void EndLife(SceneObject home)
    {
        Life++;
        Object.StopTweens();
        Object.Hide();
        if (Object.Parent != home)
            Object.MoveTo(home, keepWorldPlace: false);
    }
}
