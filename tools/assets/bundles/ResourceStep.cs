using Gildbrook.Contract.Assets;
using Gildbrook.Contract.Content;
using Gildbrook.Contract.Json;

namespace Gildbrook.Tools.Assets.Bundles;

/// <summary>Makes a bundle of each folder of files that a game may fetch when it needs them.</summary>
internal static class ResourceStep
{
    /// <summary>Names the bundles that a folder's files refer to, one a line.</summary>
    private const string Needs = "needs.txt";

    public static void Run(string source, Outputs outputs)
    {
        string resources = Path.Combine(source, "resources");
        if (!Directory.Exists(resources))
            return;

        string target = outputs.Content(ContentPaths.ResourceBundles);
        var manifest = new BundleManifest { version = 1 };
        foreach (string folder in Directory.EnumerateDirectories(resources).Order(StringComparer.Ordinal))
        {
            string name = Path.GetFileName(folder);
            string bundle = Path.Combine(target, name);
            string needs = Path.Combine(folder, Needs);
            string hash = BundleWriter.Write([.. Directory.EnumerateFiles(folder).Where(file => file != needs)], folder, new AssetIndex(), bundle);
            manifest.bundles.Add(new BundleRecord
            {
                name = name,
                hash = hash,
                size = new FileInfo(bundle).Length,
                dependencies = File.Exists(needs) ? [.. File.ReadLines(needs)] : [],
            });
        }

        string? unknown = manifest.bundles.SelectMany(static bundle => bundle.dependencies).FirstOrDefault(need => !manifest.bundles.Exists(bundle => bundle.name == need));
        if (unknown is not null)
            throw new InvalidDataException($"{resources}: a bundle needs {unknown}, which does not exist.");
        File.WriteAllText(Path.Combine(target, ContentPaths.LegacyManifest), RecordJson.Write(manifest));
    }
}
