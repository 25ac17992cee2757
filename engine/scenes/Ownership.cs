namespace Gildbrook.Engine.Scenes;

public static class Ownership
{
    /// <summary>
    /// Ends a subscription together with a component: <c>league.Subscribe(Refresh).AddTo(this)</c>. A single delayed
    /// action needs none of it: <c>Object.TweenNothing(0.3f).OnEnd(Vanish)</c>.
    /// </summary>
    public static T AddTo<T>(this T subscription, Component owner)
        where T : IDisposable
    {
        owner.Own(subscription);
        return subscription;
    }
}
