using Gildbrook.Game.Content;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Services.Social;

/// <summary>The social network's own window, above everything else: three people to be, or none.</summary>
internal static class SocialLoginWindow
{
    private const int CanvasOrder = 95;
    private const int AccountCount = 3;

    /// <summary>Hears the chosen name, or null when the player has thought better of it.</summary>
    public static void Open(Action<string?> onChosen)
    {
        var canvas = new Canvas("Social login", CanvasOrder);
        var window = new WindowFrame("Window", LocalizationText.Show("Social_Title"), (760, 860), () => Choose(null));
        var people = new Box("People", at: (0, 70), size: (590, 420)) { new Column { Gap = 12 } };
        for (int number = 1; number <= AccountCount; number++)
            people.Add(MakePerson(number, Choose));
        window.Content.Add(people);
        window.Content.Add(new PlateButton("Cancel", Plate.Secondary, LocalizationText.Show("Common_Button_Cancel"), () => Choose(null), at: (0, 75), anchor: Anchor.Bottom));
        canvas.Add(new Box("Shade", anchor: Anchor.Fill) { new Image(Picture.White) { Tint = Color.Black.Fade(0.6f) } });
        canvas.Add(window);
        App.Current.Scenes.Add(canvas);

        void Choose(string? name)
        {
            if (canvas.IsMissing())
                return;

            canvas.Destroy();
            onChosen(name);
        }
    }

    private static Box MakePerson(int number, Action<string?> choose)
    {
        string name = LocalizationText.Show($"Social_Name_{number}");
        return new Box(name, size: (590, 128))
        {
            new Image("panel_row"),
            new Button(() => choose(name)) { ClickSound = SoundNames.SFX_Click },
            new Box("Picture", at: (76, 4), size: (100, 100), Anchor.Left) { new Image($"profile_{number}") { TakesPointer = false } },
            new Box("Name", at: (50, 4), size: (-220, -40), Anchor.Fill) { Theme.Row(name) },
        };
    }
}
