using Gildbrook.Contract.Json;

namespace Gildbrook.Contract.Player;

/// <summary>A record that the game saves in its own file.</summary>
public abstract class DataContainerBase(string fileName)
{
    public string FileName { get; } = fileName;

    /// <summary>False for a record without content. Such a record is never saved, so a file with one is damaged.</summary>
    public virtual bool HasContent => true;

    public virtual string ToFileText() => RecordJson.Write(this);
}
