using Gildbrook.Contract.Assets;
using Gildbrook.Contract.Content;
using Gildbrook.Contract.Json;
using Gildbrook.Contract.Rules;
using Gildbrook.Tools.Assets.Bundles;
using Gildbrook.Tools.Assets.Pictures;

namespace Gildbrook.Tools.Assets;

/// <summary>
/// Converts the authored files to the game's package and to the folder of its server. The index is written last, so an
/// output with an index is complete.
/// </summary>
/// <param name="output">The game's package. The server's folder lies beside it.</param>
public sealed class AssetBuild(string source, string output)
{
    private readonly Outputs _outputs = new(output, Path.Combine(output, "..", ServedFolder));

    public const string ServedFolder = "served";

    public void Run()
    {
        Empty(output);
        Empty(_outputs.Served);
        var index = new AssetIndex();
        var versions = new VersionBook(Path.Combine(output, "..", "versions.json"));
        int firstIntegratedRoom = FindFirstIntegratedRoom();
        TextStep.Run(source, _outputs, versions, firstIntegratedRoom);
        SoundStep.Run(source, output, index);
        var cache = new RasterCache(Path.Combine(output, "..", "drawn"));
        List<PackedPicture> pictures = PictureStep.DrawAll(source, cache, index);
        PictureStep.Write(output, [.. pictures.Where(static picture => !BundleStep.IsBundled(picture))], index);
        pictures.AddRange(PlanStep.DrawAll(source, cache));
        BundleStep.Run(source, pictures, _outputs, versions, firstIntegratedRoom);
        ThumbnailStep.Run(source, pictures, _outputs, versions, firstIntegratedRoom);
        PictureFileStep.Run(source, _outputs, cache);
        IconStep.Run(source, Path.Combine(output, "..", "icon"));
        LevelStep.Run(source, output);
        CopyData("tables");
        CopyData("classic");
        foreach (string folder in (string[])["tables", "levels", "classic"])
            CopyToServer(folder);
        versions.Numbers.levels = versions.FindFolder("levels", _outputs.InServed("levels"));
        File.WriteAllText(Path.Combine(_outputs.Served, GameContent.VersionsFile), RecordJson.Write(versions.Numbers));
        versions.Save();
        WriteFirstFiles();
        File.WriteAllBytes(Path.Combine(output, AssetIndex.FileName), AssetFolder.WriteIndex(index));
    }

    private static void Empty(string folder)
    {
        if (Directory.Exists(folder))
            Directory.Delete(folder, recursive: true);
        Directory.CreateDirectory(folder);
    }

    /// <summary>Returns the code of the first room that belongs to the second set of bundles.</summary>
    private int FindFirstIntegratedRoom()
    {
        string file = Path.Combine(source, "tables", "optionList.json");
        if (!File.Exists(file))
            return int.MaxValue;

        JsonFile.Check(file);
        GameInfoToSave rules = RecordJson.Read<GameInfoToSave>($$"""{"optionList":{{File.ReadAllText(file)}}}""")!;
        string? value = rules.optionList.Find(static option => option.oid == OptionNumber.FirstIntegratedEpisode)?.option_value;
        return int.TryParse(value, out int code) && code > 0 ? code : int.MaxValue;
    }

    /// <summary>Writes the data files that the game starts with on a new computer.</summary>
    private void WriteFirstFiles()
    {
        string folder = _outputs.InPackage(ShippedFiles.Folder);
        var faults = new List<string>();
        GameContent content = GameContent.Open(_outputs.Served, log: faults.Add);
        if (faults.Count > 0)
            throw new InvalidDataException(string.Join('\n', faults));

        foreach ((string name, string text) in ShippedFiles.Make(content))
            File.WriteAllText(Path.Combine(folder, name), text);
    }

    private void CopyData(string folder)
    {
        string from = Path.Combine(source, folder);
        if (!Directory.Exists(from))
            return;

        foreach (string file in Directory.EnumerateFiles(from, "*.json"))
        {
            JsonFile.Check(file);
            File.Copy(file, Path.Combine(_outputs.InPackage(folder), Path.GetFileName(file)), overwrite: true);
        }
    }

    private void CopyToServer(string folder)
    {
        foreach (string file in Directory.EnumerateFiles(_outputs.InPackage(folder)))
            File.Copy(file, Path.Combine(_outputs.InServed(folder), Path.GetFileName(file)));
    }
}
