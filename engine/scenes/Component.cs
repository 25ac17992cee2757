using Gildbrook.Engine.Routines;

namespace Gildbrook.Engine.Scenes;

/// <summary>
/// Behaviour of a scene object. Hooks run on the app's thread. An exception in one is logged and stops nothing else.
/// Implement <see cref="IFixedStep"/>, <see cref="IFrameStep"/> or <see cref="ILateStep"/> to be called in every tick.
/// </summary>
public abstract class Component
{
    private bool _isCreated;
    private bool _wasRunning;
    private SceneObject? _object;

    /// <summary>The object this component was added to.</summary>
    public SceneObject Object => _object ?? throw new InvalidOperationException($"{GetType().Name} belongs to no object yet.");

    public App App => Object.App;

    /// <summary>Turns the component on or off. A disabled component gets no steps, but its routines go on.</summary>
    public bool Enabled
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            if (_object is { IsActive: true })
                UpdateRunning();
        }
    } = true;

    /// <summary>True while the component is enabled and its object is active.</summary>
    public bool IsRunning { get; private set; }

    /// <summary>False only while initialisers run, before the component has been added to its object.</summary>
    internal bool IsAdded => _object is not null;

    internal Life Life { get; private set; }

    internal bool IsStarted { get; private set; }

    /// <summary>Destroys this component alone, at the end of the tick. From now on it counts as missing.</summary>
    public void Destroy()
    {
        if (Life != Life.Alive)
            return;

        Life = Life.DestroyRequested;
        IsRunning = false;
        if (_object is not null)
            _object.App.Scenes.DestroyLater(this);
    }

    /// <summary>
    /// Runs the steps up to their first wait at once, then in every tick until they end or the object is hidden or
    /// destroyed.
    /// </summary>
    public Routine StartRoutine(IEnumerator<Wait> steps) => App.Routines.Start(Object, steps);

    /// <summary>Called while the tree is still being built, possibly long before it enters a scene.</summary>
    private protected virtual void OnAdded()
    {
    }

    /// <summary>Called once, when the component is first part of an active object in a scene.</summary>
    protected virtual void OnCreated()
    {
    }

    protected virtual void OnEnabled()
    {
    }

    /// <summary>Called once, before the first step and after everything made in the same tick has been created.</summary>
    protected virtual void OnStarted()
    {
    }

    protected virtual void OnDisabled()
    {
    }

    /// <summary>
    /// Called before the component is removed. During this call, the component and its object don't count as missing.
    /// </summary>
    protected virtual void OnDestroyed()
    {
    }

    protected internal virtual void OnFocusChanged(bool hasFocus)
    {
    }

    protected internal virtual void OnQuit()
    {
    }

    internal void AttachTo(SceneObject owner)
    {
        if (_object is not null)
            throw new InvalidOperationException($"{GetType().Name} already belongs to {_object.Name}.");
        _object = owner;
        OnAdded();
    }

    internal void Create()
    {
        if (_isCreated || Life != Life.Alive)
            return;

        _isCreated = true;
        App.Steps.Add(this);
        Guard(static component => component.OnCreated());
    }

    internal void UpdateRunning()
    {
        bool runs = _isCreated && Life == Life.Alive && Enabled && Object.IsActive;
        IsRunning = runs;
        if (runs == _wasRunning)
            return;

        _wasRunning = runs;
        App.Steps.HasNew |= runs && !IsStarted;
        if (runs)
            Guard(static component => component.OnEnabled());
        else
            Guard(static component => component.OnDisabled());
    }

    internal void Start()
    {
        IsStarted = true;
        Guard(static component => component.OnStarted());
    }

    internal void RequestDestroy()
    {
        Life = Life.DestroyRequested;
        IsRunning = false;
    }

    internal void FinishDestroy()
    {
        if (Life == Life.Destroyed)
            return;

        Life = Life.Destroying;
        IsRunning = false;
        if (_wasRunning)
        {
            _wasRunning = false;
            Guard(static component => component.OnDisabled());
        }

        if (_isCreated)
            Guard(static component => component.OnDestroyed());
        Life = Life.Destroyed;
        App.Steps.HasDestroyed = true;
    }

    internal void Guard(Action<Component> hook)
    {
        try
        {
            hook(this);
        }
        catch (Exception exception)
        {
            App.Log.Exception(exception, GetType().Name);
        }
    }
}
