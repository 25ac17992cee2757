using Gildbrook.Engine.Scenes;

namespace Gildbrook.Engine.Interface;

internal static class Listeners
{
    /// <summary>Calls all listeners of an event. One that fails is logged and stops no other.</summary>
    public static void Tell(this Component widget, Action? listeners)
    {
        foreach (Action listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener();
            }
            catch (Exception exception)
            {
                LogFault(widget, exception);
            }
        }
    }

    /// <inheritdoc cref="Tell(Component, Action?)"/>
    public static void Tell<T>(this Component widget, Action<T>? listeners, T value)
    {
        foreach (Action<T> listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener(value);
            }
            catch (Exception exception)
            {
                LogFault(widget, exception);
            }
        }
    }

    /// <summary>Values may change before the widget has a place.</summary>
    private static void LogFault(Component widget, Exception exception) =>
        App.Current.Log.Exception(exception, widget.IsAdded ? widget.Object.Name : widget.GetType().Name);
}
