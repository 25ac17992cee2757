namespace Gildbrook.Classic.Board;

internal static class Placing
{
    extension(SceneObject item)
    {
        public SceneObject Place(Vector2 at, float scale = 1)
        {
            item.LocalPosition = new Vector3(at, 0);
            item.LocalScale = new Vector3(scale, scale, 1);
            return item;
        }

        /// <summary>Position relative to the parent.</summary>
        public Vector2 LocalPlace => new(item.LocalPosition.X, item.LocalPosition.Y);
    }
}
