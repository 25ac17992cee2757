using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Fonts;
using Gildbrook.Engine.Interface;

namespace Gildbrook.Engine.Tests.Interface;

public sealed class LabelTests : IDisposable
{
    private readonly App _app = new(new AppOptions { Fonts = new TwoWeights() });
    private readonly DrawList _list = new();

    public void Dispose() => _app.Dispose();

    [Theory]
    [InlineData("Play", 1)]
    [InlineData("The sofa may stay here", 2)]
    [InlineData("Two\nlines", 2)]
    [InlineData("Wohnzimmerschrankwand", 2)]
    [InlineData("", 1)]
    public void Long_lines_break_at_spaces_and_only_giant_words_inside(string text, int lines)
    {
        Label label = Add(new Label(text, 30) { Wraps = true }, 300, 200);

        Assert.Equal(lines * 36, label.TextSize.Y, 2);
        Assert.InRange(label.TextSize.X, 0, 300);
    }

    [Theory]
    [InlineData("Buy it now!\nWohnzimmerschrankwand", "Buy it now!|Wohnzimmerschrank|wand")]
    [InlineData("“Oh no!” said the owner", "“Oh no!”|said the owner")]
    [InlineData("\"Oh no!\" said the owner", "\"Oh no!\"|said the owner")]
    [InlineData("Is it you? Come in and see what we did.\nThe cat sat on it for a day.", "Is it you?|Come in and see|what we did.|The cat sat on|it for a day.")]
    [InlineData("It came with a cat and so", "It came with|a cat and so")]
    [InlineData("It came with a cat and so", "It came with a cat|and so", TextAlign.Left)]
    [InlineData("It came with a cat so", "It came with|a cat so", TextAlign.Left)]
    public void Lines_break_where_they_are_easy_to_read(string text, string lines, TextAlign align = TextAlign.Centre)
    {
        Label label = Add(new Label(text, 30) { Wraps = true, Align = align }, 300, 200);

        var found = text.Select((letter, i) => (Letter: letter, label.PlaceOf(i).Y)).GroupBy(static place => place.Y);
        Assert.Equal(lines, string.Join('|', found.Select(static line => string.Concat(line.Select(static place => place.Letter)).TrimEnd())));
    }

    [Fact]
    public void No_last_word_stands_alone_on_its_line()
    {
        Label label = Add(new Label("It came with the rug now", 30) { Wraps = true }, 300, 200);

        Assert.Equal(10 * 18, label.TextSize.X, 2);
    }

    [Theory]
    [InlineData("The house waits. The cat does not notice.", "The cat")]
    [InlineData("Well. The house and the cat both wait for you.", "cat both")]
    [InlineData("The cat won't sit on sofas, it wants a bed.", "it wants")]
    public void Lines_end_with_a_sentence_unless_they_get_too_uneven(string text, string secondLine)
    {
        Label label = Add(new Label(text, 30) { Wraps = true }, 500, 200);

        int second = text.IndexOf(secondLine, StringComparison.Ordinal);
        Assert.NotEqual(label.PlaceOf(0).Y, label.PlaceOf(second).Y);
        Assert.Equal(label.PlaceOf(0).Y, label.PlaceOf(second - 2).Y);
    }

    [Fact]
    public void A_text_shrinks_until_it_fits_but_no_further_than_allowed()
    {
        Label label = Add(new Label("Zurücksetzen bestätigen", 52) { SmallestSize = 24 }, 500, 80);

        Assert.InRange(label.FittedSize, 30, 50);
        Assert.InRange(label.TextSize.X, 400, 500);

        label.Text = "OK";
        Assert.Equal(52, label.FittedSize);

        label.Text = new string('W', 100);
        Assert.Equal(24, label.FittedSize);

        label.Wraps = true;
        label.Text = "Do you want to reset the whole game?";
        Assert.InRange(label.TextSize.Y, 50, 80);
        // "Do you want to reset" is the longer line.
        Assert.Equal(10.9 * label.FittedSize, label.TextSize.X, 1.0);
    }

    [Fact]
    public void All_outlines_lie_below_all_letters()
    {
        Label label = Add(new Label("No w", 50, Color.White, Color.Hex("#0A4A4E")), 300, 80);

        _app.Screen.Draw(_list);

        Assert.Equal(6, _list.Count);
        Assert.All(_list.Quads[..3].ToArray(), quad => Assert.Equal(label.Outline, quad.Tint));
        Assert.All(_list.Quads[3..].ToArray(), quad => Assert.Equal(Color.White, quad.Tint));

        Assert.True(_list.Quads[0].Place.M11 > _list.Quads[3].Place.M11, "The outlines are hidden.");

        label.Tint = Color.White.Fade(0.5f);
        _app.Screen.Draw(_list);
        Assert.All(_list.Quads.ToArray(), quad => Assert.Equal(0.5f, quad.Tint.Alpha));
    }

    [Theory]
    [InlineData(TextAlign.Left, 0, 0)]
    [InlineData(TextAlign.Centre, 120, 135)]
    [InlineData(TextAlign.Right, 240, 270)]
    public void Lines_stand_where_they_are_aligned(TextAlign align, float left, float leftOfShorter)
    {
        Label label = Add(new Label("oo", 50) { Align = align }, 300, 80);

        Assert.Equal(left, label.PlaceOf(0).X + 150, 2);

        _app.Screen.Draw(_list);
        Assert.Equal(Screen.Height / 2, _list.Quads[0].Place.Translation.Y, 0.5);

        label.Text = "oo\no";
        Assert.Equal(leftOfShorter, label.PlaceOf(3).X + 150, 2);
    }

    [Fact]
    public void A_changed_label_looks_like_a_new_one()
    {
        Label label = Add(new Label(), 300, 80);
        Action<Label>[] changes =
        [
            static label => label.Text = "The sofa may stay here",
            static label => label.Size = 40,
            static label => label.Weight = FontWeight.Bold,
            static label => label.Align = TextAlign.Right,
            static label => label.Wraps = true,
            static label => label.SmallestSize = 20,
            static label => ((Box)label.Object).Size = new(200, 90),
            static label => label.Outline = Color.Black,
            static label => label.Tint = Color.Hex("#0A4A4E"),
        ];
        for (int i = 0; i < changes.Length; i++)
        {
            _app.Screen.Draw(_list);
            changes[i](label);
            var changed = new DrawList();
            _app.Screen.Draw(changed);
            Assert.False(changed.IsSameAs(_list));

            label.Object.Hide();
            Label other = Add(new Label(), 300, 80);
            foreach (Action<Label> change in changes[..(i + 1)])
                change(other);
            _app.Screen.Draw(_list);
            Assert.True(changed.IsSameAs(_list));
            // The caret of an input field stands there.
            Assert.Equal(other.PlaceOf(other.Text.Length), label.PlaceOf(label.Text.Length));
            other.Object.Destroy();
            label.Object.Show();
        }
    }

    [Fact]
    public void A_character_without_a_glyph_shows_a_question_mark()
    {
        Add(new Label("猫", 50), 300, 80);

        _app.Screen.Draw(_list);

        Assert.Equal(1, _list.Count);
    }

    [Fact]
    public void Drawing_a_steady_text_allocates_nothing()
    {
        Add(new Label("Level 12", 50, Color.White, Color.Hex("#0A4A4E")), 300, 80);
        for (int i = 0; i < 50; i++)
            _app.Screen.Draw(_list);

        Assert.Equal(0, Memory.CountAllocated(() => _app.Screen.Draw(_list)));
    }

    private Label Add(Label label, float width, float height)
    {
        _app.Scenes.Add(new Canvas { new Box("Text", size: (width, height)) { label } });
        return label;
    }

    /// <summary>The letters of both weights differ in height.</summary>
    private sealed class TwoWeights : IFontSource
    {
        private readonly Font _extraBold = new MadeUpFonts().Get(FontWeight.ExtraBold);
        private readonly Font _bold;

        public TwoWeights() => _bold = new Font { CapHeight = 0.6f, Advances = _extraBold.Advances, Sheets = _extraBold.Sheets };

        public Font Get(FontWeight weight) => weight == FontWeight.Bold ? _bold : _extraBold;
    }
}
