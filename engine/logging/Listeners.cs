using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Logging;

/// <summary>
/// Calls listeners one by one. An exception in one is logged and does not stop the others. Methods of destroyed
/// components are skipped.
/// </summary>
public static class Listeners
{
    public static void Raise(this Action? listeners, Log log) =>
        Call(listeners, 0, static (listener, _) => listener(), log);

    public static void Raise<T>(this Action<T>? listeners, T value, Log log) =>
        Call(listeners, value, static (listener, value) => listener(value), log);

    public static void Raise<TFirst, TSecond>(this Action<TFirst, TSecond>? listeners, TFirst first, TSecond second, Log log) =>
        Call(listeners, (first, second), static (listener, values) => listener(values.first, values.second), log);

    private static void Call<TListener, TArguments>(TListener? listeners, TArguments arguments, Action<TListener, TArguments> call, Log log)
        where TListener : Delegate
    {
        foreach (TListener listener in Delegate.EnumerateInvocationList(listeners))
        {
            if (listener.Target is Component component && component.IsMissing())
                continue;

            try
            {
                call(listener, arguments);
            }
            catch (Exception exception)
            {
                log.Exception(exception);
            }
        }
    }
}
