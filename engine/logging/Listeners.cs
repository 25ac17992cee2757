namespace Gildbrook.Engine.Logging;

/// <summary>Tells listeners one by one: one that throws is logged and keeps none of the others from hearing.</summary>
public static class Listeners
{
    public static void Raise(this Action? listeners, Log log)
    {
        foreach (Action listener in Delegate.EnumerateInvocationList(listeners))
        {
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
}
