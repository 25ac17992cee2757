using Gildbrook.Contract.Json;

namespace Gildbrook.Contract.Player;

/// <summary>A record that the game keeps in a file of its own.</summary>
public abstract class DataContainerBase(string fileName)
{
    public string FileName { get; } = fileName;

    /// <summary>False for a record that holds nothing yet: it is never saved, and a file like that is damaged.</summary>
    public virtual bool HasContent => true;

    public virtual string ToFileText() => RecordJson.Write(this);
}
