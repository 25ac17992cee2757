using Gildbrook.Game.Content;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Services.Store;

/// <summary>The store's own window, above everything else.</summary>
internal static class CheckoutWindow
{
    private const int CanvasOrder = 95;

    /// <param name="onEnd">Hears whether the player has paid.</param>
    public static void Open(string price, Action<bool> onEnd)
    {
        var canvas = new Canvas("Store", CanvasOrder);
        var window = new WindowFrame("Window", LocalizationText.Show("Store_Title"), (900, 640), () => End(false));
        window.Content.Add(new Box("Price", at: (0, 100), size: (560, 130)) { new Label(price, 96, outline: Theme.OnWood) });
        window.Content.Add(new Box("Text", at: (0, -5), size: (660, 90)) { Theme.Body(LocalizationText.Show("Store_Text")) });
        window.Content.Add(new ButtonRow(gap: 24)
        {
            new PlateButton("CancelPurchase", Plate.Secondary, LocalizationText.Show("Common_Button_Cancel"), () => End(false), width: 330),
            new PlateButton("Pay", Plate.Primary, LocalizationText.Show("Common_Button_Buy"), () => End(true), width: 330),
        });
        canvas.Add(new Box("Shade", anchor: Anchor.Fill) { new Image(Picture.White) { Tint = Color.Black.Fade(0.6f) } });
        canvas.Add(window);
        window.LocalScale = new Vector3(0.8f, 0.8f, 1);
        App.Current.Scenes.Add(canvas);
        window.TweenScale(1, 0.25f).Ease(Ease.OutBack);

        void End(bool isPaid)
        {
            if (canvas.IsMissing())
                return;

            canvas.Destroy();
            onEnd(isPaid);
        }
    }
}
