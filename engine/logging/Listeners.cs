using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Logging;

/// <summary>
/// Tells listeners one by one. One that throws is logged and keeps none of the others from hearing; the methods of a
/// component that has been destroyed hear nothing more.
/// </summary>
public static class Listeners
{
    public static void Raise(this Action? listeners, Log log)
    {
        foreach (Action listener in Delegate.EnumerateInvocationList(listeners))
        {
            if (IsMissing(listener))
                continue;

            try
            {
                listener();
            }
            catch (Exception exception)
            {
                log.Exception(exception);
            }
        }
    }

    public static void Raise<T>(this Action<T>? listeners, T value, Log log)
    {
        foreach (Action<T> listener in Delegate.EnumerateInvocationList(listeners))
        {
            if (IsMissing(listener))
                continue;

            try
            {
                listener(value);
            }
            catch (Exception exception)
            {
                log.Exception(exception);
            }
        }
    }

    public static void Raise<TFirst, TSecond>(this Action<TFirst, TSecond>? listeners, TFirst first, TSecond second, Log log)
    {
        foreach (Action<TFirst, TSecond> listener in Delegate.EnumerateInvocationList(listeners))
        {
            if (IsMissing(listener))
                continue;

            try
            {
                listener(first, second);
            }
            catch (Exception exception)
            {
                log.Exception(exception);
            }
        }
    }

    private static bool IsMissing(Delegate listener) => listener.Target is Component component && component.IsMissing();
}
