using Gildbrook.Engine.Interface;
using Gildbrook.Game.Content;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Ingame.Popups;

/// <summary>The goals are met: what the level earned, and on.</summary>
public sealed class LevelClearedPopup : PopUpForIngame
{
    private readonly Label _coins = Theme.Counter("");
    private readonly Box _earned;

    private LevelClearedPopup() =>
        _earned = new Box("Earned", at: (0, 30), size: (500, 120))
        {
            new Box("Coin", at: (-90, 0), size: (110, 110)) { new Image("icon_coin") { TakesPointer = false } },
            new Box("Count", at: (70, 0), size: (220, 90)) { _coins },
        };

    public int Coins
    {
        set
        {
            _coins.Text = $"+{value}";
            _earned.IsShown = value > 0;
        }
    }

    public static SceneObject Build()
    {
        var popup = new LevelClearedPopup();
        var frame = new WindowFrame("Window", LocalizationText.Show("Reward_Title"), (920, 700));
        frame.Content.Add(new Box("Rays", at: (0, 60), size: (560, 560)) { new Image("rays") { TakesPointer = false } });
        frame.Content.Add(new Box("Host", at: (0, 110), size: (300, 300)) { new Image("icon_happy_house") { TakesPointer = false, KeepsShape = true } });
        frame.Content.Add(popup._earned);
        frame.Content.Add(new PlateButton("Continue", Plate.Primary, LocalizationText.Show("Common_Button_Continue"), popup.Close, anchor: Anchor.Bottom, at: (0, 65)));
        return new Box("LevelClearedPopup") { frame, popup };
    }
}
