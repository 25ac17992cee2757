using Gildbrook.Contract.Json;

namespace Gildbrook.Contract.Player;

/// <summary>A record that the game keeps in a file of its own.</summary>
public abstract class DataContainerBase(string fileName)
{
    public string FileName { get; } = fileName;

    public virtual string ToFileText() => RecordJson.Write(this);
}
