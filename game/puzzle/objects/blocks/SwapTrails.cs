namespace Gildbrook.Game.Puzzle.Objects.Blocks;

/// <summary>What is drawn behind a block that the player swaps: one trail for the way there, one for a way back.</summary>
internal sealed class SwapTrails(SceneObject? there, SceneObject? back = null)
{
    /// <summary>It is put in its place first: trails begin where they are shown.</summary>
    public void Begin(Vector2 place)
    {
        Show(there, place, true);
        Show(back, place, false);
    }

    public void TurnBack(Vector2 place)
    {
        Show(there, place, false);
        Show(back, place, true);
    }

    public void End(Vector2 place)
    {
        Show(there, place, false);
        Show(back, place, false);
    }

    public void Follow(Vector2 place)
    {
        if (there is { IsShown: true })
            there.LocalPosition = new Vector3(place, 0);
        if (back is { IsShown: true })
            back.LocalPosition = new Vector3(place, 0);
    }

    private static void Show(SceneObject? trail, Vector2 place, bool isShown)
    {
        trail?.LocalPosition = new Vector3(place, 0);
        trail?.IsShown = isShown;
    }
}
