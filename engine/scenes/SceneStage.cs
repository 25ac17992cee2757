using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Time;

namespace Gildbrook.Engine.Scenes;

/// <summary>
/// The scenes of an app: builders by name, the current one, and the objects kept across switches. When a scene
/// enters, everything of the old one has been destroyed with its hooks.
/// </summary>
public sealed class SceneStage
{
    /// <summary>More than this many objects made by the last hooks of a scene are two that call each other to life.</summary>
    private const int MaxLateObjects = 1000;

    private readonly App _app;
    private readonly Dictionary<string, Action> _builders = [];
    private readonly List<SceneObject> _doomedObjects = [];
    private readonly List<Component> _doomedComponents = [];
    private SceneLoad? _load;

    internal SceneStage(App app) => _app = app;

    public Scene Current { get; private set; } = new("");

    public Scene Kept { get; } = new("Kept");

    /// <summary>A stack of objects on their way to be shown or hidden; empty between calls.</summary>
    internal List<SceneObject> ChangedObjects { get; } = [];

    /// <summary>
    /// The builder fills the scene, which is current while it runs. It finds the view, the tick length and the time
    /// scale at their defaults and may set its own.
    /// </summary>
    public void Register(string name, Action builder) => _builders[name] = builder;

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
        if (_load is { MayEnter: true } load)
            Enter(load);

        _app.Steps.ForgetGone();
    }

    internal void DestroyAll()
    {
        BuryDoomed();
        DestroyRoots(Current);
        DestroyRoots(Kept);
        // What the kept objects' last hooks made.
        DestroyRoots(Current);
        BuryDoomed();
        _app.Steps.ForgetGone();
    }

    private void Enter(SceneLoad load)
    {
        _load = null;
        DestroyRoots(Current);
        BuryDoomed();
        Current = new Scene(load.SceneName);
        _app.Screen.View = View.Pixels;
        _app.Clock.TickLength = Clock.DefaultTickLength;
        _app.Clock.TimeScale = 1;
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

        load.IsDone = true;
    }

    private void DestroyRoots(Scene scene)
    {
        // Last hooks may add objects; those go too.
        int last = scene.RootList.Count + MaxLateObjects;
        for (int i = 0; i < last && scene.RootList.Count > 0; i++)
        {
            SceneObject root = scene.RootList[0];
            root.DestroyNow();
            scene.RootList.Remove(root);
        }

        if (scene.RootList.Count == 0)
            return;

        _app.Log.Error($"The last hooks of {scene.Name} make new objects without end, such as {scene.RootList[0].Name}.");
        scene.RootList.Clear();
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
