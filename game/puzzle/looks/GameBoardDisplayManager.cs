using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Puzzle.Looks;

/// <summary>The layers of the board from back to front.</summary>
public enum BoardLayer
{
    Tiles,
    InnerEffects,
    Blocks,
    OuterEffects,
}

/// <summary>
/// The containers that separate tiles, pieces and effects of a board by depth. They are destroyed with their scene.
/// </summary>
public sealed class GameBoardDisplayManager : SingletonForSceneObject<GameBoardDisplayManager>
{
    private const float LayerGap = 1000;

    private readonly SceneObject[] _layers = new SceneObject[4];
    private SceneObject? _ground;

    public void SetDisplayHierachy(SceneObject root)
    {
        _ground = SceneObject.Spawn("Ground", root.Parent);
        _ground.LocalPosition = new Vector3(0, 0, (LayerGap * (_layers.Length + 1)) + 1);
        for (int i = 0; i < _layers.Length; i++)
        {
            _layers[i] = SceneObject.Spawn(((BoardLayer)i).ToString(), root);
            _layers[i].LocalPosition = new Vector3(0, 0, (LayerGap * (_layers.Length - i)) + 1);
        }
    }

    /// <summary>Adds an object to a layer. It keeps its local position, rotation and scale.</summary>
    public void Add(SceneObject item, BoardLayer layer) => _layers[(int)layer].Add(item);

    /// <summary>Adds an object behind all layers. It doesn't move when the board shakes.</summary>
    public void AddToGround(SceneObject item) => _ground!.Add(item);

    public Vector2 ToWorld(float x, float y) => _layers[0].ToWorld(new Vector2(x, y));
}
