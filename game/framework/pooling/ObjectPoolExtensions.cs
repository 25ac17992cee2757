namespace Gildbrook.Game.Framework.Pooling;

public static class ObjectPoolExtensions
{
    extension(Template template)
    {
        public void CreatePool(int size = 0) => ObjectPool.Instance.CreatePool(template, size);

        public SceneObject Spawn(SceneObject? parent = null, Vector3 position = default) =>
            ObjectPool.Instance.Spawn(template, parent, position);

        /// <summary>Answers the component of that type on the copy, which must have one.</summary>
        public T Spawn<T>(SceneObject? parent = null, Vector3 position = default)
            where T : Component =>
            template.Spawn(parent, position).Get<T>() ?? throw new InvalidOperationException($"{template.Name} has no {typeof(T).Name}.");
    }

    /// <summary>Back to the pool it was spawned from; destroyed when it comes from none.</summary>
    public static void Recycle(this SceneObject item)
    {
        if (!item.IsMissing())
            ObjectPool.Instance.Recycle(item);
    }
}
