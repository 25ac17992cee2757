using System.Globalization;
using Gildbrook.Engine.Logging;

namespace Gildbrook.Game.Framework.Errors;

/// <summary>Writes all logged errors and uncaught exceptions to the error log, with a report about the device.</summary>
public sealed class CrashManager : Component
{
    private LogFile? _file;
    private string _deviceId = "";

    protected override void OnCreated()
    {
        _file = Filelogger.ErrorFile;
        _deviceId = DefineValues.DeviceLabel;
        App.Log.Written += CaptureLog;
        AppDomain.CurrentDomain.UnhandledException += OnUncaughtException;
    }

    protected override void OnDestroyed()
    {
        App.Log.Written -= CaptureLog;
        AppDomain.CurrentDomain.UnhandledException -= OnUncaughtException;
    }

    private void CaptureLog(LogEntry entry)
    {
        if (entry.Kind is LogKind.Error or LogKind.Exception)
            Write(entry.Message, entry.StackTrace);
    }

    /// <summary>Called on the thread of the exception.</summary>
    private void OnUncaughtException(object sender, UnhandledExceptionEventArgs arguments)
    {
        if (arguments.ExceptionObject is Exception exception)
            Write(exception.GetType().FullName ?? "", exception.ToString());
    }

    private void Write(string message, string stackTrace) => _file?.Append($"{message}\n{stackTrace}\n{ReportDevice()}\n");

    private string ReportDevice()
    {
        DeviceFacts device = App.Options.Device;
        string graphics = $"{device.GraphicsName}, {device.GraphicsVendor} vmem: {device.GraphicsMemoryMegabytes} Fill:  "
            + $"Max Texture: {device.MaxTextureSize}";
        return string.Create(CultureInfo.InvariantCulture, $"""
            {device.Name} Desktop {_deviceId}
            {device.OperatingSystem}, {App.Options.Language}, {device.MemoryMegabytes}, {device.ProcessorCount}x {device.Processor}
            {device.ScreenWidth}x{device.ScreenHeight} {device.ScreenDotsPerInch}dpi FullScreen {device.IsFullScreen}, {graphics}

             Scene {App.Scenes.Current.Name}, {device.ProductName} Version {device.Version}


            """);
    }
}
