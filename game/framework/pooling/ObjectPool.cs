namespace Gildbrook.Game.Framework.Pooling;

/// <summary>
/// Keeps copies of templates for reuse, hidden below its own object. It is destroyed with its scene. Templates without
/// a pool can be spawned too, but their copies are destroyed when recycled.
/// </summary>
public sealed class ObjectPool : SingletonForSceneObject<ObjectPool>
{
    private readonly Dictionary<Template, List<SceneObject>> _pooledObjects = [];
    private readonly Dictionary<SceneObject, Template> _spawnedObjects = [];

    /// <summary>Creates a pool with some copies. Does nothing when the template already has one.</summary>
    public void CreatePool(Template template, int size)
    {
        if (!_pooledObjects.TryAdd(template, []))
            return;

        for (int i = 0; i < size; i++)
        {
            SceneObject copy = template.Build();
            copy.Hide();
            _pooledObjects[template].Add(Object.Add(copy));
        }
    }

    /// <summary>Returns the copy that was recycled first, or else a new one.</summary>
    public SceneObject Spawn(Template template, SceneObject? parent, Vector3 localPosition)
    {
        SceneObject? pooled = TakePooled(template);
        SceneObject copy = pooled ?? template.Build();
        copy.LocalPosition = localPosition;
        copy.LocalRotation = 0;
        copy.MoveTo(parent, keepWorldPlace: false);
        pooled?.Show();
        if (_pooledObjects.ContainsKey(template))
            _spawnedObjects[copy] = template;
        return copy;
    }

    public void Recycle(SceneObject item)
    {
        if (item.IsMissing())
            return;

        if (!_spawnedObjects.Remove(item, out Template? template))
        {
            item.Destroy();
            return;
        }

        item.Hide();
        item.MoveTo(Object, keepWorldPlace: false);
        _pooledObjects[template].Add(item);
    }

    private SceneObject? TakePooled(Template template)
    {
        if (!_pooledObjects.TryGetValue(template, out List<SceneObject>? pooled))
            return null;

        while (pooled.Count > 0)
        {
            SceneObject copy = pooled[0];
            pooled.RemoveAt(0);
            if (!copy.IsMissing())
                return copy;
        }

        return null;
    }
}
