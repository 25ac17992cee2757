namespace Gildbrook.Game.Framework.Pooling;

public static class ObjectPoolExtensions
{
    extension(Template template)
    {
        public void CreatePool(int size = 0) => ObjectPool.Instance.CreatePool(template, size);

        public SceneObject Spawn(SceneObject? parent = null, Vector3 position = default) =>
            ObjectPool.Instance.Spawn(template, parent, position);

        /// <summary>Spawns a copy and returns its component of this type. The copy must have one.</summary>
        public T Spawn<T>(SceneObject? parent = null, Vector3 position = default)
            where T : Component =>
            template.Spawn(parent, position).Get<T>() ?? throw new InvalidOperationException($"{template.Name} has no {typeof(T).Name}.");
    }

    /// <summary>Returns a copy to its pool, or destroys it when it has none.</summary>
    public static void Recycle(this SceneObject item)
    {
        if (!item.IsMissing())
            ObjectPool.Instance.Recycle(item);
    }
}
