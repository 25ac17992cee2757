using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Interface;

/// <summary>
/// Places the shown children of its box, at the end of each tick in which one of them came, went or changed its
/// size. To have places at once, call <see cref="Arrange"/>.
/// </summary>
public abstract class Layout : Component
{
    internal bool IsAsked { get; set; }

    protected Box Box => (Box)Object;

    public abstract void Arrange();

    internal void Ask()
    {
        if (IsAsked)
            return;

        IsAsked = true;
        Object.App.Layouts.Add(this);
    }

    private protected override void OnAdded() => Box.Attach(this);
}
