using System.Numerics;
using System.Text;
using Gildbrook.Engine.Drawing;
using Gildbrook.Engine.Fonts;
using Gildbrook.Engine.Interface;

namespace Gildbrook.Engine.Tests.Fonts;

public sealed class TextLayoutTests
{
    /// <summary>Reads the drawn letters again, so that everything between a text and the screen is checked.</summary>
    [Fact]
    public void Texts_can_be_read_in_their_boxes()
    {
        using var app = new App(new AppOptions { Fonts = new ReadableFonts() });
        var read = new StringBuilder();

        Add(200, 60, new Label("Level 12", 40, Color.White, new Color(0, 0.5f, 0)));
        Add(
            200,
            60,
            new Label("Übergröße", 40, new Color(1, 1, 0, 0.5f), Color.Black) { Weight = FontWeight.Bold, Align = TextAlign.Right });
        Add(200, 60, new Label("Under the middle", 20), pivot: (0.5f, 1));
        Add(200, 60, new Label("Right of it", 20) { Align = TextAlign.Left }, pivot: (0, 0.5f));
        Add(200, 60, new Label("1,234,567 coins", 30) { SmallestSize = 20 });
        Add(200, 60, new Label("1,234,567 coins and a sofa", 30) { SmallestSize = 20, Align = TextAlign.Left });
        Add(200, 60, new Label("Too long for this box") { Align = TextAlign.Left });
        Add(200, 60, new Label("Two\nlines", 30) { Align = TextAlign.Right });
        Add(300, 90, new Label("Möchtest du das ganze Wohnzimmer wirklich neu einrichten?", 40) { Wraps = true, SmallestSize = 20 });
        Add(300, 200, new Label("Möchtest du das ganze Wohnzimmer neu einrichten?", 30) { Wraps = true });
        Add(300, 200, new Label("Möchtest du das ganze Wohnzimmer neu einrichten?", 30) { Wraps = true, Align = TextAlign.Left });
        Add(300, 200, new Label("Möchtest du das ganze Wohnzimmer neu einrichten?", 30) { Wraps = true, Align = TextAlign.Right });
        Add(300, 200, new Label("Das Wohnzimmerschrankwandbrett passt genau in unser Haus", 30) { Wraps = true });
        Add(300, 200, new Label("It came with a cat so", 30) { Wraps = true, Align = TextAlign.Left });
        Add(300, 200, new Label("Oh no! The cat sat on it, for a whole day.\n\nWhat 猫  now?", 30) { Wraps = true });
        Add(300, 200, new Label("We painted this old living room today, then we can go home.", 30) { Wraps = true });
        Add(300, 200, new Label("Please clean this old wallpaper again. Henry!", 30) { Wraps = true });
        Add(300, 200, new Label(null!));
        Assert.Equal("""
            -86..86 at -14, size 40 large outline 0.0 0.5 0.0 1.0: Level 12
            -86..86 at -14, size 40 large: Level 12
            caret 86,-14

            -120..28 at -12, size 40 large bold outline 0.0 0.0 0.0 0.5: Übergr
            28..76 at -12, size 40 small bold outline 0.0 0.0 0.0 0.5: öß
            76..100 at -12, size 40 large bold outline 0.0 0.0 0.0 0.5: e
            -120..28 at -12, size 40 large bold 1.0 1.0 0.0 0.5: Übergr
            28..76 at -12, size 40 small bold 1.0 1.0 0.0 0.5: öß
            76..100 at -12, size 40 large bold 1.0 1.0 0.0 0.5: e
            caret 100,-12

            -85..85 at -37, size 20 small: Under the middle
            caret 85,-37

            0..110 at -7, size 20 small: Right of it
            caret 110,-7

            -97.2..97.2 at -8.7, size 24.9 small: 1,234,567 coins
            caret 97.2,-8.7

            -100..170 at -7, size 20 small: 1,234,567 coins and a sofa
            caret 170,-7

            -100..248.8 at -11.2, size 32 small: Too long for this box
            caret 248.8,-11.2

            43..100 at 7.5, size 30 small: Two
            28..100 at -28.5, size 30 small: lines
            caret 100,-28.5

            -143.9..143.9 at 20.7, size 24.4 small: Möchtest du das ganze
            -121.9..121.9 at -8.5, size 24.4 small: Wohnzimmer wirklich
            -98.8..98.8 at -37.8, size 24.4 small: neu einrichten?
            caret 98.8,-37.8

            -127.5..127.5 at 25.5, size 30 small: Möchtest du das
            -136.5..136.5 at -10.5, size 30 small: ganze Wohnzimmer
            -121.5..121.5 at -46.5, size 30 small: neu einrichten?
            caret 121.5,-46.5

            -150..105 at 25.5, size 30 small: Möchtest du das
            -150..123 at -10.5, size 30 small: ganze Wohnzimmer
            -150..93 at -46.5, size 30 small: neu einrichten?
            caret 93,-46.5

            -105..150 at 25.5, size 30 small: Möchtest du das
            -123..150 at -10.5, size 30 small: ganze Wohnzimmer
            -93..150 at -46.5, size 30 small: neu einrichten?
            caret 150,-46.5

            -28.5..28.5 at 61.5, size 30 small: Das
            -141..141 at 25.5, size 30 small: Wohnzimmerschran
            -139.5..139.5 at -10.5, size 30 small: kwandbrett passt
            -112.5..112.5 at -46.5, size 30 small: genau in unser
            -37.5..37.5 at -82.5, size 30 small: Haus
            caret 37.5,-82.5

            -150..30 at 7.5, size 30 small: It came with
            -150..-24 at -28.5, size 30 small: a cat so
            caret -24,-28.5

            -111..111 at 61.5, size 30 small: Oh no! The cat
            -103.5..103.5 at 25.5, size 30 small: sat on it, for
            -90..90 at -10.5, size 30 small: a whole day.
            -96..96 at -82.5, size 30 small: What ?  now?
            caret 96,-82.5

            -118.5..118.5 at 43.5, size 30 small: We painted this
            -108..108 at 7.5, size 30 small: old living room
            -112.5..112.5 at -28.5, size 30 small: today, then we
            -94.5..94.5 at -64.5, size 30 small: can go home.
            caret 94.5,-64.5

            -132..132 at 25.5, size 30 small: Please clean this
            -99..99 at -10.5, size 30 small: old wallpaper
            -100.5..100.5 at -46.5, size 30 small: again. Henry!
            caret 100.5,-46.5

            caret 0,-11.2
            """, read.ToString().TrimEnd());

        void Add(float width, float height, Label label, (float X, float Y)? pivot = null)
        {
            var list = new DrawList();
            var canvas = new Canvas { new Box("Text", size: (width, height), pivot: pivot) { label } };
            app.Scenes.Add(canvas);
            app.Screen.Draw(list);
            Vector2 end = label.PlaceOf(label.Text.Length);
            read.Append(ReadableFonts.Read(list)).Append(FormattableString.Invariant($"caret {end.X:0.#},{end.Y:0.#}\n\n"));
            canvas.DestroyNow();
        }
    }
}
