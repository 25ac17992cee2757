using System.Reflection;
using Gildbrook.Content;
using nietras.SeparatedValues;

namespace Gildbrook.Desktop.Tests;

/// <summary>The table of texts names the classes that show them, from all parts of the program.</summary>
public sealed class TermsTests
{
    private const string Everywhere = "All screens";

    [Fact]
    public void Every_text_names_classes_that_exist()
    {
        HashSet<string> types = [Everywhere, .. new[] { "Gildbrook.Game", "Gildbrook.Classic", "Gildbrook" }
            .SelectMany(static assembly => Assembly.Load(assembly).GetTypes())
            .Select(static type => type.Name)];
        using SepReader terms = Sep.New(',').Reader(static options => options with { Unescape = true })
            .FromFile(Path.Combine(ContentFolder.Path, "texts", "terms.csv"));
        var unknown = new List<string>();
        foreach (SepReader.Row term in terms)
        {
            string key = term["Key"].ToString();
            unknown.AddRange(term["Where"].ToString().Split(", ").Except(types).Select(name => $"{key}: {name}"));
        }

        Assert.Empty(unknown);
    }
}
