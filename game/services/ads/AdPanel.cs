using Gildbrook.Game.Content;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Services.Ads;

/// <summary>An ad: some seconds of local news over everything. It can be closed early, without its reward.</summary>
internal sealed class AdPanel : Component
{
    private const int Order = 95;
    private const int Seconds = 3;
    private const int SpotCount = 3;

    private readonly Label _countdown = Theme.Body("");
    private readonly Action? _onReward;
    private readonly Action _onHidden;

    private AdPanel(Action? onReward, Action onHidden)
    {
        _onReward = onReward;
        _onHidden = onHidden;
    }

    public static void Show(Action? onReward, Action onHidden)
    {
        var panel = new AdPanel(onReward, onHidden);
        int spot = App.Current.LooksRandom.Next(1, SpotCount + 1);
        var frame = new WindowFrame("Ad", LocalizationText.Show("Ad_Title"), (1200, 820), panel.Close);
        frame.Content.Add(new Box("Host", at: (-290, -40), size: (360, 540)) { new Image("character_barnaby_happy") { KeepsShape = true } });
        frame.Content.Add(new Box("Text", at: (190, 40), size: (540, 260)) { Theme.Body(LocalizationText.Show($"Ad_Spot_{spot}")) });
        frame.Content.Add(new Box("Countdown", at: (190, -200), size: (420, 60)) { panel._countdown });
        App.Current.Scenes.Add(new Canvas("Ads", Order)
        {
            new Box("Shade", anchor: Anchor.Fill) { new Image(Picture.White) { Tint = Color.Black.Fade(0.9f) }, new Button { GivesWay = false } },
            frame,
            panel,
        });
    }

    protected override void OnStarted() => StartRoutine(Count());

    private IEnumerator<Wait> Count()
    {
        for (int left = Seconds; left > 0; left--)
        {
            _countdown.Text = LocalizationText.Show("Ad_Countdown", left);
            yield return Wait.Seconds(1);
        }

        _countdown.Text = "";
        _onReward?.Invoke();
    }

    private void Close()
    {
        Object.Destroy();
        _onHidden();
    }
}
