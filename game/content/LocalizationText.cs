using System.Globalization;
using System.Text;
using Gildbrook.Engine.Storage;
using nietras.SeparatedValues;

namespace Gildbrook.Game.Content;

/// <summary>Every text that the game shows, by its term, in the player's language.</summary>
public static class LocalizationText
{
    private const string TermsFile = "texts/terms.csv";
    private const string FirstLanguage = "English";

    private static readonly AppState<Dictionary<string, string>?> _texts = new(() => null);

    private static readonly NumberFormatInfo _germanNumbers = new() { NumberDecimalSeparator = ",", NumberGroupSeparator = "." };

    /// <summary>The language's English name, as reports tell it.</summary>
    public static string LanguageName => IsGerman ? "German" : "English";

    private static bool IsGerman => App.Current.Options.Language == "de";

    /// <summary>How numbers are written in the player's language.</summary>
    public static NumberFormatInfo Numbers => IsGerman ? _germanNumbers : NumberFormatInfo.InvariantInfo;

    /// <summary>Reads the shipped table unless that has been done.</summary>
    public static void Init()
    {
        if (_texts.Value is not null)
            return;

        _texts.Value = [];
        if (App.Current.Options.PackageFiles.ReadText(TermsFile) is { } table)
            Import(table);
    }

    /// <summary>Null when no table holds the term.</summary>
    public static string? GetText(string textKey)
    {
        Init();
        return _texts.Value!.GetValueOrDefault(textKey);
    }

    /// <summary>For labels: the text, or the term itself where the text is missing, so that a gap is seen.</summary>
    public static string Show(string textKey) => GetText(textKey) ?? textKey;

    /// <summary>A text whose placeholders can't be filled is shown as it is.</summary>
    public static string Show(string textKey, params ReadOnlySpan<object?> values)
    {
        string text = Show(textKey);
        try
        {
            return string.Format(CultureInfo.InvariantCulture, text, values);
        }
        catch (FormatException)
        {
            App.Current.Log.ErrorOnce($"The placeholders of {textKey} don't fit its values: {text}");
            return text;
        }
    }

    /// <summary>Whether a file is one of our tables, not half of one or some page. Any thread may ask.</summary>
    internal static bool IsTable(byte[] file) => file is [.., (byte)'\n'] && Read(Encoding.UTF8.GetString(file), FirstLanguage) is not null;

    /// <summary>Adds the terms of a table with a column for each language. Later terms win; a gap is filled in English.</summary>
    internal static void Import(string table)
    {
        Init();
        if (Read(table, IsGerman ? "German" : FirstLanguage) is not { } texts)
            App.Current.Log.ErrorOnce($"This is no table of texts: {table[..Math.Min(table.Length, 60)]}");
        else
            foreach ((string term, string text) in texts)
                _texts.Value![term] = text;
    }

    /// <summary>Null for what is no table. Any thread may ask.</summary>
    private static List<(string Term, string Text)>? Read(string table, string language)
    {
        try
        {
            using SepReader reader = Sep.New(',').Reader(static options => options with { Unescape = true }).FromText(table);
            int first = reader.Header.IndexOf(FirstLanguage);
            int own = reader.Header.TryIndexOf(language, out int found) ? found : first;
            var texts = new List<(string, string)>();
            foreach (SepReader.Row row in reader)
            {
                string text = row[own].ToString();
                texts.Add((row[0].ToString(), text.Length > 0 ? text : row[first].ToString()));
            }

            return texts;
        }
        catch (Exception exception) when (exception is InvalidDataException or KeyNotFoundException or ArgumentException)
        {
            return null;
        }
    }
}
