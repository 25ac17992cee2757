using Gildbrook.Engine.Routines;

namespace Gildbrook.Classic.Effects;

/// <summary>Shakes the board, one shake at a time. Other movements of the board are not affected.</summary>
public sealed class BoardShaker : Component
{
    private Routine? _routine;
    private Vector2 _offset;

    /// <summary>Starts a shake and ends the previous one. Types without data do nothing.</summary>
    public void Shake(ShakeType type)
    {
        _routine?.Stop();
        Move(Vector2.Zero);
        ShakeBoardData data = PieceSpecs.Shakes;
        if (data.shakeInfos.Find(info => info.target == type) is { } info)
            _routine = StartRoutine(Shaking(info, data.shakeFrequency));
    }

    private IEnumerator<Wait> Shaking(ShakeInfo info, float frequency)
    {
        if (info.delay > 0)
            yield return Wait.Seconds(info.delay);

        float sinceMove = frequency;
        for (float elapsed = 0; elapsed <= info.duration; elapsed += App.Clock.TickTime, sinceMove += App.Clock.TickTime)
        {
            if (sinceMove >= frequency)
            {
                Move(new Vector2(Draw(info.shakeFactor.x), Draw(info.shakeFactor.y)));
                sinceMove = 0;
            }

            yield return Wait.Frame;
        }

        Move(Vector2.Zero);
    }

    private float Draw(float farthest) => App.LooksRandom.NextFloat(-farthest, farthest);

    private void Move(Vector2 offset)
    {
        Object.LocalPosition += new Vector3((offset - _offset) * BlockBoard.PixelsPerCell, 0);
        _offset = offset;
    }
}
