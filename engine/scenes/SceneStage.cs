namespace Gildbrook.Engine.Scenes;

/// <summary>
/// The scenes of an app: builders by name, the current one, and the objects kept across switches. When a scene
/// enters, everything of the old one has been destroyed with its hooks.
/// </summary>
public sealed class SceneStage
{
    private readonly App _app;
    private readonly Dictionary<string, Action> _builders = [];
    private readonly List<SceneObject> _doomedObjects = [];
    private readonly List<Component> _doomedComponents = [];
    private SceneLoad? _load;

    internal SceneStage(App app) => _app = app;

    public Scene Current { get; private set; } = new("");

    public Scene Kept { get; } = new("Kept");

    /// <summary>The builder fills the scene, which is current while it runs.</summary>
    public void Register(string name, Action builder) => _builders[name] = builder;

    public bool Has(string name) => _builders.ContainsKey(name);

    /// <summary>The scene enters at the end of the next tick that allows it. A later call replaces one that still waits.</summary>
    public SceneLoad Load(string name) => _load = new SceneLoad(name);

    public T Add<T>(T root)
        where T : SceneObject
    {
        root.EnterAsRoot(Current);
        return root;
    }

    /// <summary>The first living component of a type, kept objects and hidden ones included.</summary>
    public T? Find<T>()
        where T : class => _app.Steps.All<T>().FirstOrDefault();

    public IEnumerable<T> FindAll<T>()
        where T : class => _app.Steps.All<T>();

    internal void DestroyLater(SceneObject item) => _doomedObjects.Add(item);

    internal void DestroyLater(Component item) => _doomedComponents.Add(item);

    internal void EndTick()
    {
        BuryDoomed();
        if (_load is { } load)
        {
            load.Progress = 0.9f;
            if (load.MayEnter)
                Enter(load);
        }

        _app.Steps.ForgetGone();
    }

    internal void DestroyAll()
    {
        BuryDoomed();
        DestroyRoots(Current);
        DestroyRoots(Kept);
        _app.Steps.ForgetGone();
    }

    private void Enter(SceneLoad load)
    {
        _load = null;
        DestroyRoots(Current);
        BuryDoomed();
        Current = new Scene(load.SceneName);
        if (_builders.TryGetValue(load.SceneName, out Action? build))
        {
            try
            {
                build();
            }
            catch (Exception exception)
            {
                _app.Log.Exception(exception, load.SceneName);
            }
        }
        else
        {
            _app.Log.Error($"There is no scene named {load.SceneName}.");
        }

        load.Progress = 1;
        load.IsDone = true;
    }

    private static void DestroyRoots(Scene scene)
    {
        // Last hooks may add objects; those go too.
        while (scene.RootList.Count > 0)
        {
            SceneObject root = scene.RootList[0];
            root.DestroyNow();
            scene.RootList.Remove(root);
        }
    }

    private void BuryDoomed()
    {
        // Last hooks may doom others.
        for (int i = 0; i < _doomedComponents.Count; i++)
        {
            Component component = _doomedComponents[i];
            component.Bury();
            component.Object.Forget(component);
        }

        for (int i = 0; i < _doomedObjects.Count; i++)
            _doomedObjects[i].Bury();

        _doomedComponents.Clear();
        _doomedObjects.Clear();
    }
}
