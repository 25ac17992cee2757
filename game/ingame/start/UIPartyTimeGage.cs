using Gildbrook.Contract.Player;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Framework.Timing;
using Gildbrook.Game.Lobby;
using Gildbrook.Game.Lobby.Events;

namespace Gildbrook.Game.Ingame.Start;

/// <summary>
/// The boosters for consecutive wins during a party time, with a tick for each one earned, and the remaining time.
/// </summary>
public sealed class UIPartyTimeGage : Box
{
    /// <summary>Small enough to fit beside a window.</summary>
    private const float Scale = 0.7f;

    private readonly Label _timeLeft = new("", 40, outline: Theme.OnWood) { SmallestSize = 20 };

    public UIPartyTimeGage((float X, float Y) at)
        : base("PartyTimeGage", at, size: (560, 220))
    {
        Add(new Image("panel_row"));
        var row = new Box("Steps", at: (0, -8), size: (500, 150)) { new Row { Gap = 20 } };
        foreach (BOOSTER_IID iid in Enum.GetValues<BOOSTER_IID>())
            row.Add(MakeStep(iid, isDone: row.Children.Count < DataManager.ContentsDataInfo.GetPartyTimeStep()));
        Add(row);
        Add(new Ribbon("Title", "Party_Title", at: (0, 118), size: (300, 76)) { LocalScale = new Vector3(1 / Scale, 1 / Scale, 1) });
        Add(new Box("Time", at: (0, -142), size: (400, 54)) { _timeLeft });
        Add(new Button(ShowPopUp) { ClickSound = SoundNames.SFX_Click });
        Add(new Countdown(static () => PartyTime.SecondsLeft, ShowTime));
        this.Pop(0.4f, Scale);
    }

    private static void ShowPopUp() => PopupManager.Instance.ShowPopup(PopUpPartyTimeGuide.Build);

    private static Box MakeStep(BOOSTER_IID iid, bool isDone) => new($"{iid}", size: (140, 148))
    {
        new Image(isDone ? "panel_slot_on" : "panel_slot") { TakesPointer = false },
        new Box("Icon", at: (0, 4), size: (100, 100)) { new Image(ItemPictures.Of((int)iid)) { TakesPointer = false, KeepsShape = true } },
        new Box("Tick", at: (46, -46), size: (64, 64), isShown: isDone) { new Image("icon_tick") { TakesPointer = false } },
    };

    private void ShowTime(int left)
    {
        _timeLeft.Text = ShortTime.Write(left);
        IsShown = left > 0;
    }
}
