using System.Text.Json;
using Gildbrook.Contract.Json;

namespace Gildbrook.Contract.Assets;

/// <summary>Lists the bundles of a set, with the hash of each. A new version of a bundle has a different hash.</summary>
public sealed class BundleManifest
{
    /// <summary>Later manifests have higher versions.</summary>
    public int version;
    public List<BundleRecord> bundles = [];

    /// <summary>Returns null when the file is not a manifest.</summary>
    /// <inheritdoc cref="RecordJson.Read{T}(string?, Action{string})"/>
    public static BundleManifest? Read(ReadOnlySpan<byte> file, Action<string>? onLeftOut = null)
    {
        try
        {
            return RecordJson.Read<BundleManifest>(System.Text.Encoding.UTF8.GetString(file), onLeftOut ?? (static _ => { }));
        }
        catch (JsonException)
        {
            return null;
        }
    }
}

public sealed class BundleRecord
{
    [ListKey]
    public string name = "";

    /// <summary>Computed by <see cref="ContentHash"/>.</summary>
    public string hash = "";

    /// <summary>Bundles that this one needs.</summary>
    public List<string> dependencies = [];
}
