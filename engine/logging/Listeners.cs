using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Logging;

/// <summary>
/// Tells listeners one by one. One that throws is logged and keeps none of the others from hearing; the methods of a
/// component that has been destroyed hear nothing more.
/// </summary>
public static class Listeners
{
    public static void Raise(this Action? listeners, Log log) =>
        Tell(listeners, 0, static (listener, _) => listener(), log);

    public static void Raise<T>(this Action<T>? listeners, T value, Log log) =>
        Tell(listeners, value, static (listener, value) => listener(value), log);

    public static void Raise<TFirst, TSecond>(this Action<TFirst, TSecond>? listeners, TFirst first, TSecond second, Log log) =>
        Tell(listeners, (first, second), static (listener, values) => listener(values.first, values.second), log);

    private static void Tell<TListener, TNews>(TListener? listeners, TNews news, Action<TListener, TNews> tell, Log log)
        where TListener : Delegate
    {
        foreach (TListener listener in Delegate.EnumerateInvocationList(listeners))
        {
            if (listener.Target is Component component && component.IsMissing())
                continue;

            try
            {
                tell(listener, news);
            }
            catch (Exception exception)
            {
                log.Exception(exception);
            }
        }
    }
}
