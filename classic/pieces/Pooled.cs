namespace Gildbrook.Classic.Pieces;

/// <summary>
/// An object that is returned to a pool and used again. Each use is called a life and has its own number, so that an
/// action started in one life can't affect the next one.
/// </summary>
public abstract class Pooled : Component
{
    private readonly DrawGroup _layer = new();

    public BoardSprite Icon { get; } = new();

    /// <summary>Number of the current life. Odd while in use. Becomes even when the object returns to its pool.</summary>
    public int Life { get; private set; }

    public bool IsReturnedPool => Life % 2 == 0;

    /// <summary>Returns an action that does nothing when it is called after the current life has ended.</summary>
    public Action InThisLife(Action action)
    {
        int life = Life;
        return () =>
        {
            if (Life == life)
                action();
        };
    }

    /// <summary>
    /// Runs an action after some seconds, unless this life has ended by then. Actions that must always run, such as
    /// releasing a hold or counting a goal, need <see cref="BlockBoard.After"/> instead.
    /// </summary>
    public void After(float seconds, Action action) => BlockBoard.Instance.After(seconds, InThisLife(action));

    /// <summary>Sets the layer and the draw order within it. They also apply to children without a layer of their own.</summary>
    public void ChangeLayer(BoardLayer layer, int order) => _layer.Order = (int)layer + order;

    /// <summary>Creates the scene object for this component. Called once.</summary>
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

    /// <summary>Stops all tweens of the object and hides it.</summary>
    internal void EndLife(SceneObject home)
    {
        Life++;
        Object.StopTweens();
        Object.Hide();
        if (Object.Parent != home)
            Object.MoveTo(home, keepWorldPlace: false);
    }
}
