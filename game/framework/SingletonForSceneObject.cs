namespace Gildbrook.Game.Framework;

/// <summary>
/// A component with a single instance per scene, which is destroyed with the scene. The first one created is the
/// instance.
/// </summary>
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

    /// <summary>Destroys the instance and its object.</summary>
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
