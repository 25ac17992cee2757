using System.Text;
using System.Xml.Linq;

namespace Gildbrook.Tools.Assets;

/// <summary>Lists the authors and licences of everything that is published with a program.</summary>
internal static class LicenceText
{
    private static readonly string _line = new('=', 80);

    /// <param name="files">Published files that come from packages.</param>
    /// <param name="texts">
    /// Folder with the full texts of licences that packages only name, and with licences of files from other sources.
    /// </param>
    public static string Write(IEnumerable<string> files, string texts)
    {
        var page = new StringBuilder("This program contains the work of others. Thank you!\n");
        foreach (string package in files.Select(FindPackage).OfType<string>().Distinct().Order(StringComparer.OrdinalIgnoreCase))
            Describe(page, package);
        foreach (string text in Directory.GetFiles(texts).Order(StringComparer.OrdinalIgnoreCase))
            Add(page, Path.GetFileNameWithoutExtension(text), File.ReadAllText(text));
        return page.ToString();
    }

    /// <summary>Returns the description of the package that contains the file.</summary>
    private static string? FindPackage(string file)
    {
        for (string? folder = Path.GetDirectoryName(file); folder is not null; folder = Path.GetDirectoryName(folder))
        {
            if (Directory.Exists(folder) && Directory.GetFiles(folder, "*.nuspec") is [var description, ..])
                return description;
        }

        return null;
    }

    private static void Describe(StringBuilder page, string description)
    {
        Dictionary<string, string> facts = XDocument.Load(description).Root!.Elements().First().Elements()
            .GroupBy(static fact => fact.Name.LocalName)
            .ToDictionary(static fact => fact.Key, static fact => fact.First().Value.Trim());
        string[] own =
        [
            .. Directory.GetFiles(Path.GetDirectoryName(description)!)
                .Where(static file => Path.GetFileName(file).ToUpperInvariant() is var name
                    && (name.StartsWith("LICENSE", StringComparison.Ordinal) || name.Contains("NOTICES", StringComparison.Ordinal)))
                .Order(StringComparer.Ordinal)
                .Select(File.ReadAllText),
        ];
        string maker = facts.GetValueOrDefault("copyright") ?? $"Copyright {facts.GetValueOrDefault("authors")}";
        string licence = own.Length > 0 ? string.Join("\n\n", own) : $"Licence: {facts.GetValueOrDefault("license")}, see below";
        Add(page, $"{facts["id"]} {facts["version"]}", $"{maker}\n\n{licence}");
    }

    private static void Add(StringBuilder page, string title, string text) =>
        page.Append($"\n{_line}\n{title}\n{_line}\n\n{text.ReplaceLineEndings("\n").Trim()}\n");
}
