using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Lobby;

/// <summary>What lies over the player's room: what he owns, and the ways into levels and rooms.</summary>
public sealed class LobbyScreen : Box
{
    private readonly Label _lives = Theme.Row("");
    private readonly Label _coins = Theme.Row("");
    private readonly Label _jewels = Theme.Row("");

    public LobbyScreen(Action play, Action openOptions)
        : base("LobbyScreen", anchor: Anchor.Fill)
    {
        Add(new Box("Portrait", at: (85, -78), size: (132, 132), Anchor.TopLeft) { new Image("portrait_rosalind") { KeepsShape = true } });
        Add(MakeCounter("Lives", 335, "icon_heart", _lives));
        Add(MakeCounter("Coins", 660, "icon_coin", _coins));
        Add(MakeCounter("Jewels", 985, "icon_jewel", _jewels));
        Add(new Box("Settings", at: (-78, -78), size: (112, 112), Anchor.TopRight) { new Image("button_settings"), new Button(openOptions) });
        Add(MakePlayButton(play));
        Refresh();
    }

    public void Refresh()
    {
        _lives.Text = $"{DataManager.LifeData.life_count}";
        _coins.Text = $"{DataManager.MyInfo.GetCoin():N0}";
        _jewels.Text = $"{DataManager.MyInfo.GetCash():N0}";
    }

    private static Box MakeCounter(string name, float x, string icon, Label count) =>
        new(name, at: (x, -67), size: (246, 76), Anchor.TopLeft)
        {
            new Image("panel_counter"),
            new Box("Icon", at: (6, 2), size: (84, 84), Anchor.Left) { new Image(icon) },
            new Box("Count", at: (10, 2), size: (150, 60)) { count },
        };

    private static Box MakePlayButton(Action play)
    {
        int level = DataManager.UserInfo.GetCurrentGameLevel();
        return new Box("Play", at: (-260, 128), size: (432, 156), Anchor.BottomRight)
        {
            new Image("button_primary"),
            new Button(play),
            new Box("Word", at: (0, 36), size: (340, 44)) { new Label(LocalizationText.Show("Lobby_Button_Play"), 32, outline: Theme.OnGreen) },
            new Box("Level", at: (0, -16), size: (360, 70)) { new Label(LocalizationText.Show("Level_Title", level), Theme.ButtonSize, outline: Theme.OnGreen) { SmallestSize = Theme.SmallestSize } },
        };
    }
}
