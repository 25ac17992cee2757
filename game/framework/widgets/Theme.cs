using Gildbrook.Engine.Fonts;

namespace Gildbrook.Game.Framework.Widgets;

/// <summary>Colours and text sizes for all screens.</summary>
public static class Theme
{
    public const float TitleSize = 56;
    public const float ButtonSize = 52;
    public const float CounterSize = 44;
    public const float RowSize = 38;
    public const float HeadingSize = 34;
    public const float MessageSize = 42;
    public const float BodySize = 34;
    public const float SmallestSize = 24;
    public const float MovesSize = 118;

    /// <summary>Colour of plain text on paper.</summary>
    public static readonly Color Ink = Color.Hex("#5A2E14");
    public static readonly Color PaleInk = Color.Hex("#8A4A20");

    /// <summary>Colour of the shade behind popups. The scene stays visible through it.</summary>
    public static readonly Color Veil = Color.Hex("#3A1A0C");
    public static readonly Color Coral = Color.Hex("#F2553F");

    // Outlines of white text, by the surface behind it.
    public static readonly Color OnTeal = Color.Hex("#0A4A4E");
    public static readonly Color OnGreen = Color.Hex("#1C5418");
    public static readonly Color OnAmber = Color.Hex("#7A3A08");
    public static readonly Color OnRed = Color.Hex("#6E1420");
    public static readonly Color OnGrey = Color.Hex("#7E6A4C");
    public static readonly Color OnWood = Color.Hex("#5A2E14");
    public static readonly Color OnDark = Color.Hex("#2E120E");

    public static Label Title(string text) =>
        new(text, TitleSize, outline: OnTeal) { SmallestSize = SmallestSize };

    public static Label Heading(string text) => new(text, HeadingSize, Ink);

    /// <summary>Creates the name of a row, aligned to its left.</summary>
    public static Label Row(string text) => new(text, RowSize, Ink) { Align = TextAlign.Left, SmallestSize = SmallestSize };

    public static Label Body(string text) =>
        new(text, BodySize, Ink) { Weight = FontWeight.Bold, Wraps = true, SmallestSize = SmallestSize };

    /// <summary>Creates the main text of a window.</summary>
    public static Label Message(string text) =>
        new(text, MessageSize, Ink) { Weight = FontWeight.Bold, Wraps = true, SmallestSize = SmallestSize };

    /// <summary>Creates a number shown on a picture.</summary>
    public static Label Counter(string text) => new(text, CounterSize, outline: OnWood);
}
