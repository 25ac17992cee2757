namespace Gildbrook.Game.Puzzle.Objects.Blocks;

/// <summary>The trails behind a swapped block: one for the way there, and one for the way back.</summary>
public sealed class SwapTrails
{
    private readonly PoolItemContainer _there = Take("SWAPEFFECT_GO");
    private readonly PoolItemContainer _back = Take("SWAPEFFECT_BACK");

    public void Release()
    {
        _there.Release();
        _back.Release();
    }

    internal void Begin(Vector2 place)
    {
        _back.Skin.Hide();
        Show(_there.Skin, place);
    }

    internal void TurnBack(Vector2 place)
    {
        _there.Skin.Hide();
        Show(_back.Skin, place);
    }

    internal void End()
    {
        _there.Skin.Hide();
        _back.Skin.Hide();
    }

    /// <summary>Moves the visible trail.</summary>
    internal void Follow(Vector2 place)
    {
        PoolItemContainer shown = _there.Skin.IsShown ? _there : _back;
        shown.Skin.LocalPosition = new Vector3(place, 0);
    }

    private static PoolItemContainer Take(string template)
    {
        PoolItemContainer trail = GameEffectManager.Take(template, 0, 0, BoardLayer.InnerEffects);
        trail.Skin.Hide();
        return trail;
    }

    /// <summary>Shows a trail. Its position is set first, since it starts where it is shown.</summary>
    private static void Show(SceneObject trail, Vector2 place)
    {
        trail.LocalPosition = new Vector3(place, 0);
        trail.Show();
    }
}
