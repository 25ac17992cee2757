namespace Gildbrook.Game.Framework.Animation;

/// <summary>Takes its object along its way points, which are places of the parent.</summary>
public sealed class TweenPathControl(float duration, params Vector2[] wayPoints) : Component
{
    /// <summary>Seconds until it sets off.</summary>
    public float Delay { get; init; }

    public Ease Ease { get; init; }

    public void Do(Action? onComplete = null) => Do(-1, onWayPointChange: null, onComplete);

    /// <param name="wayPointIndex">From 0. The second action runs when that one is reached.</param>
    public void Do(int wayPointIndex, Action? onWayPointChange, Action? onComplete = null)
    {
        Object.TweenPath([.. wayPoints.Select(static point => new Vector3(point, 0))], duration, Reach).Delay(Delay).Ease(Ease).OnEnd(() => onComplete?.Invoke());

        void Reach(int index)
        {
            if (index == wayPointIndex)
                onWayPointChange?.Invoke();
        }
    }

    /// <summary>From the next move on.</summary>
    public void UpdateWayPoint(int index, Vector2 position)
    {
        if (index >= 0 && index < wayPoints.Length)
            wayPoints[index] = position;
        else
            App.Log.Error("Index is wrong");
    }

    /// <summary>The way ends where that object is now.</summary>
    public void SetDestinationObject(SceneObject destination)
    {
        Vector2 place = destination.ToWorld(Vector2.Zero);
        UpdateWayPoint(wayPoints.Length - 1, Object.Parent?.ToLocal(place) ?? place);
    }
}
