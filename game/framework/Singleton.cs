namespace Gildbrook.Game.Framework;

/// <summary>
/// A component with a single instance per app. <see cref="Instance"/> finds it in the scenes or creates one that is
/// kept when the scene changes. After the app has begun to quit there is none.
/// </summary>
public abstract class Singleton<T> : Component
    where T : Singleton<T>, new()
{
    private static readonly AppState<T?> _instance = new(() => null);
    private static readonly AppState<bool> _applicationIsQuitting = new(() => false);

    public static bool HasInstance => !_instance.Value.IsMissing();

    public static bool IsDestroyed => _instance.Value.IsMissing();

    /// <summary>Null only while the app is quitting. Code that runs then must check <see cref="HasInstance"/> first.</summary>
    public static T Instance
    {
        get
        {
            if (_instance.Value is { } known && !known.IsMissing())
                return known;
            if (_applicationIsQuitting.Value)
            {
                App.Current.Log.Info(
                    $"{typeof(T).FullName} [Singleton] is already destroyed. Returning null. "
                    + "Please check HasInstance first before accessing instance in destructor.");
                return null!;
            }

            T instance = App.Current.Scenes.Find<T>() ?? MakeKept();
            _instance.Value = instance;
            return instance;
        }
    }

    protected override void OnDestroyed()
    {
        if (_instance.Value == this)
            _instance.Value = null;
        App.Log.Info($"{typeof(T).FullName} was destroyed.");
    }

    protected override void OnQuit()
    {
        _instance.Value = null;
        _applicationIsQuitting.Value = true;
    }

    private static T MakeKept()
    {
        var holder = new SceneObject(typeof(T).FullName!);
        App.Current.Scenes.Add(holder);
        holder.Keep();
        return holder.Add(new T());
    }
}
