using System.Text.Json;
using Gildbrook.Contract.Content;
using Gildbrook.Contract.Json;
using Gildbrook.Contract.Player;
using Gildbrook.Engine.Storage;

namespace Gildbrook.Game.Data;

/// <summary>The containers as files: the player's own, else those of a fresh installation.</summary>
internal sealed class ContainerFiles(AppOptions options)
{
    private readonly Dictionary<string, string> _written = [];

    /// <summary>An empty container when neither can be read. A damaged file is kept under another name.</summary>
    public T Read<T>()
        where T : DataContainerBase, new()
    {
        var empty = new T();
        if (Read<T>(options.DataFiles, empty.FileName, out string fault) is { } own)
            return own;

        if (options.DataFiles.Exists(empty.FileName))
            App.Current.Log.Warning($"{empty.FileName} is damaged and kept as {options.DataFiles.SetAside(empty.FileName)}: {fault}");
        if (Read<T>(options.PackageFiles, $"{ShippedFiles.Folder}/{empty.FileName}", out fault) is { } shipped)
            return shipped;

        App.Current.Log.Warning($"The game was shipped without a readable {empty.FileName}: {fault}");
        return empty;
    }

    /// <summary>Does nothing when the file holds just that: a disk takes its time for each write.</summary>
    public void Write(DataContainerBase container)
    {
        if (!container.HasContent)
            return;

        string text = container.ToFileText();
        if (_written.GetValueOrDefault(container.FileName) == text)
            return;

        try
        {
            options.DataFiles.WriteText(container.FileName, text);
            _written[container.FileName] = text;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            App.Current.Log.Exception(exception);
        }
    }

    private static T? Read<T>(IFileStore files, string name, out string fault)
        where T : DataContainerBase
    {
        fault = "it holds nothing";
        try
        {
            return RecordJson.Read<T>(files.ReadText(name)) is { HasContent: true } container ? container : null;
        }
        catch (Exception exception) when (exception is JsonException or IOException or UnauthorizedAccessException)
        {
            fault = exception.Message;
            return null;
        }
    }
}
