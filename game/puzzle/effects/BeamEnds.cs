namespace Gildbrook.Game.Puzzle.Effects;

/// <summary>Clips a beam to the board's frame, since its picture is as long as the longest line.</summary>
internal sealed class BeamEnds : Component, IClipsBelow
{
    /// <summary>Distance across the beam at which nothing is clipped.</summary>
    private const float Far = 10000;

    private Vector2 _first;
    private Vector2 _last;

    /// <param name="ends">The ends of the visible part in board units.</param>
    public void Set(bool isVertical, (float First, float Last) ends)
    {
        _first = isVertical ? new Vector2(-Far, ends.First) : new Vector2(ends.First, -Far);
        _last = isVertical ? new Vector2(Far, ends.Last) : new Vector2(ends.Last, Far);
    }

    public Vector4 ClipOnScreen(View view, float share)
    {
        SceneObject board = Object.Parent!;
        Vector2 first = view.WorldToScreen(board.ToWorld(_first));
        Vector2 last = view.WorldToScreen(board.ToWorld(_last));
        return new Vector4(first, last.X, last.Y);
    }
}
