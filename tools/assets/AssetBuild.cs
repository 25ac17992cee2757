using System.Text.Json;
using Gildbrook.Contract.Assets;
using Gildbrook.Contract.Content;
using Gildbrook.Tools.Assets.Pictures;

namespace Gildbrook.Tools.Assets;

/// <summary>Turns the authored files into what the game loads. The index is written last: with it the output is complete.</summary>
public sealed class AssetBuild(string source, string output)
{
    public void Run()
    {
        string indexFile = Path.Combine(output, AssetIndex.FileName);
        Directory.CreateDirectory(output);
        File.Delete(indexFile);
        var index = new AssetIndex();
        TextStep.Run(source, output);
        SoundStep.Run(source, output, index);
        PictureStep.Run(source, output, index);
        LevelStep.Run(source, output);
        CopyData("tables", "*.json");
        CopyData("episodes", "*.json");
        CopyData("classic", "*.json");
        WriteFirstFiles();
        File.WriteAllBytes(indexFile, AssetFolder.WriteIndex(index));
    }

    /// <summary>What the game starts with on a fresh machine.</summary>
    private void WriteFirstFiles()
    {
        if (!Directory.Exists(Path.Combine(output, "episodes")))
            return;

        DirectoryInfo folder = Directory.CreateDirectory(Path.Combine(output, ShippedFiles.Folder));
        foreach ((string name, string text) in ShippedFiles.Make(GameContent.Open(output)))
            File.WriteAllText(Path.Combine(folder.FullName, name), text);
    }

    private void CopyData(string folder, string pattern)
    {
        string from = Path.Combine(source, folder);
        if (!Directory.Exists(from))
            return;

        foreach (string file in Directory.EnumerateFiles(from, pattern, SearchOption.AllDirectories))
        {
            string target = Path.Combine(output, folder, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            CheckJson(file);
            File.Copy(file, target, overwrite: true);
        }
    }

    private static void CheckJson(string file)
    {
        try
        {
            using var document = JsonDocument.Parse(File.ReadAllBytes(file));
        }
        catch (JsonException exception)
        {
            throw new InvalidDataException($"{file} can't be read: {exception.Message}", exception);
        }
    }
}
