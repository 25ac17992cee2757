namespace Gildbrook.Game.Framework;

/// <summary>A component that exists once in a scene and goes with it. The first one to wake is the instance.</summary>
public abstract class SingletonForSceneObject<T> : Component
    where T : SingletonForSceneObject<T>, new()
{
    private static readonly AppState<T?> _singletonInstance = new(() => null);

    public static bool HasInstance => !_singletonInstance.Value.IsMissing();

    public static T Instance
    {
        get
        {
            if (_singletonInstance.Value is { } known && !known.IsMissing())
                return known;

            T made = SceneObject.Spawn(typeof(T).Name).Add(new T());
            _singletonInstance.Value = made;
            return made;
        }
    }

    /// <summary>Ends the instance with its scene object.</summary>
    public static void Release()
    {
        if (_singletonInstance.Value is not { } instance || instance.IsMissing())
            return;

        _singletonInstance.Value = null;
        instance.Term();
        instance.Object.Destroy();
    }

    protected virtual void TavrelAwake()
    {
    }

    protected virtual void Term()
    {
    }

    protected override void OnCreated()
    {
        if (!_singletonInstance.Value.IsMissing())
            return;

        _singletonInstance.Value = (T)this;
        TavrelAwake();
    }

    protected override void OnDestroyed()
    {
        if (_singletonInstance.Value == this)
            Release();
    }
}
