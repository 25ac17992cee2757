namespace Gildbrook.Game.Unused.Resources;

/// <summary>Reads the text file that comes with each resource bundle.</summary>
public static class AssetBundleManifestUtility
{
    private const string Assets = "Assets:\n";
    private const string Dependencies = "\nDependencies:";
    private const string Hash = "    Hash: ";

    private static readonly string[] _kinds = [".prefab", ".ogg", ".wav", ".otf", ".json"];

    /// <summary>
    /// Returns the names of all assets that are directly in a folder with the bundle's name, without their extensions.
    /// </summary>
    public static IEnumerable<string> ListAssets(string manifest, string bundle)
    {
        int first = manifest.IndexOf(Assets, StringComparison.Ordinal);
        int end = manifest.IndexOf(Dependencies, StringComparison.Ordinal);
        if (first < 0 || end < first + Assets.Length)
            return [];

        return manifest[(first + Assets.Length)..end].Split('\n')
            .Select(static line => line.Replace("- ", "").Replace(" ", ""))
            .Where(static path => _kinds.Any(path.Contains))
            .Select(static path => path.Split('/'))
            .Where(parts => parts.Length > 1 && parts[^2].ToLowerInvariant() == bundle)
            .Select(static parts => parts[^1].Split('.')[0]);
    }

    /// <summary>Returns the hash that identifies the bundle's version, or an empty text when there is none.</summary>
    public static string FindHash(string manifest) =>
        manifest.Split('\n').FirstOrDefault(static line => line.Contains(Hash, StringComparison.Ordinal))?.Replace(Hash, "").Trim() ?? "";
}
