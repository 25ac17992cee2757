using System.Text;
using Gildbrook.Contract.Assets;
using Gildbrook.Contract.Content;
using Gildbrook.Contract.Home;
using Gildbrook.Contract.Json;
using Gildbrook.Tools.Assets.Pictures;

namespace Gildbrook.Tools.Assets.Bundles;

/// <summary>
/// Creates a bundle for each room, and for each atlas shared by rooms, in the server's folder. The game's package gets
/// copies of a few, so that players can start at once.
/// </summary>
internal static class BundleStep
{
    /// <summary>Folders of pictures that become shared bundles.</summary>
    private static readonly Dictionary<string, string> _atlases = new()
    {
        ["home"] = ContentPaths.SlotAtlas,
        ["characters"] = ContentPaths.CharacterAtlas,
    };

    public static bool IsBundled(PackedPicture picture) =>
        char.IsAsciiDigit(picture.Record.Group[0]) || _atlases.ContainsKey(picture.Record.Group);

    public static void Run(string source, List<PackedPicture> pictures, Outputs outputs, VersionBook versions, int firstIntegratedRoom)
    {
        var legacy = new BundleManifest();
        var integrated = new BundleManifest();
        string staging = Path.Combine(outputs.Served, "..", "bundles");
        if (Directory.Exists(staging))
            Directory.Delete(staging, recursive: true);
        foreach (string group in pictures.Where(IsBundled).Select(static picture => picture.Record.Group).Distinct())
        {
            bool isRoom = char.IsAsciiDigit(group[0]);
            int code = isRoom ? int.Parse(group) : 0;
            string name = isRoom ? ContentPaths.BundleOf(code) : _atlases[group];
            string folder = Path.Combine(staging, name);
            Directory.CreateDirectory(folder);
            var index = new AssetIndex();
            PictureStep.Write(folder, [.. pictures.Where(picture => picture.Record.Group == group)], index);
            if (isRoom)
                CopyRecords(Path.Combine(source, "episodes", group), name, folder);
            bool isIntegrated = code >= firstIntegratedRoom;
            string hash = BundleWriter.Write(folder, index, Path.Combine(outputs.Content(BundlesOf(isIntegrated)), name));
            (isIntegrated ? integrated : legacy).bundles.Add(new BundleRecord { name = name, hash = hash });
        }

        versions.Numbers.bundles = WriteManifest(legacy, outputs, isIntegrated: false, versions);
        versions.Numbers.integratedBundles = WriteManifest(integrated, outputs, isIntegrated: true, versions);
        Directory.Delete(staging, recursive: true);
        Ship(legacy, outputs);
    }

    private static string BundlesOf(bool isIntegrated) => isIntegrated ? ContentPaths.IntegratedBundles : ContentPaths.LegacyBundles;

    private static void CopyRecords(string room, string bundle, string folder)
    {
        foreach (string file in Directory.EnumerateFiles(room, "*.json"))
        {
            JsonFile.Check(file);
            CheckRecords(file, bundle);
            File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
        }

        File.Copy(Path.Combine(room, RoomFiles.Texts), Path.Combine(folder, RoomFiles.Texts));
    }

    /// <summary>Throws when a file contains records that the game would leave out.</summary>
    private static void CheckRecords(string file, string bundle)
    {
        string text = File.ReadAllText(file);
        try
        {
            if (Path.GetFileName(file) == RoomFiles.Episode)
                RoomFiles.ReadRoom(bundle, text, Refuse);
            else if (Path.GetFileName(file) == RoomFiles.Motion)
                RecordJson.Read<RoomMotion>(text, Refuse);
        }
        catch (InvalidDataException exception)
        {
            throw new InvalidDataException($"{file}: {exception.Message}", exception);
        }

        static void Refuse(string reason) => throw new InvalidDataException($"{reason}.");
    }

    private static int WriteManifest(BundleManifest manifest, Outputs outputs, bool isIntegrated, VersionBook versions)
    {
        string name = isIntegrated ? ContentPaths.IntegratedManifest : ContentPaths.LegacyManifest;
        manifest.version = versions.Find(name, Encoding.UTF8.GetBytes(RecordJson.Write(manifest)));
        File.WriteAllText(Path.Combine(outputs.Content(BundlesOf(isIntegrated)), name), RecordJson.Write(manifest));
        return manifest.version;
    }

    private static void Ship(BundleManifest manifest, Outputs outputs)
    {
        string package = outputs.InPackage(ContentPaths.ShippedBundles);
        IEnumerable<string> shipped = ContentPaths.Shipped.Where(name => manifest.bundles.Exists(bundle => bundle.name == name));
        foreach (string name in (string[])[ContentPaths.LegacyManifest, .. shipped])
            File.Copy(Path.Combine(outputs.Content(ContentPaths.LegacyBundles), name), Path.Combine(package, name), overwrite: true);
    }
}
