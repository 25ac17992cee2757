using Gildbrook.Contract.Player;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Ingame.Start;

/// <summary>The boosters that wins in a row earn during party time, ticked as far as the streak goes. No party is planned, so no screen shows it.</summary>
public sealed class UIPartyTimeGage : Box
{
    private readonly Box[] _iconComplete;

    public UIPartyTimeGage()
        : base("PartyTimeGage", size: (560, 190))
    {
        Add(new Image("panel_row"));
        var row = new Box("Steps", at: (0, 6), size: (500, 150)) { new Row { Gap = 20 } };
        _iconComplete = [.. Enum.GetValues<BOOSTER_IID>().Select(iid => AddStep(row, iid))];
        Add(row);
        Add(new Button(ShowPopUp));
        SetStep();
    }

    public void SetStep()
    {
        int step = DataManager.ContentsDataInfo.PartyTimeDataOnLogin?.oneClearStep ?? 0;
        for (int i = 0; i < _iconComplete.Length; i++)
            _iconComplete[i].IsShown = i < step;
    }

    private static void ShowPopUp() => PopupManager.Instance.ShowPopup(PopUpPartyTimeGuide.Build);

    /// <summary>Answers the tick.</summary>
    private static Box AddStep(Box row, BOOSTER_IID iid)
    {
        var tick = new Box("Tick", at: (46, -46), size: (64, 64)) { new Image("icon_tick") { TakesPointer = false } };
        row.Add(new Box($"{iid}", size: (140, 148))
        {
            new Image("panel_slot") { TakesPointer = false },
            new Box("Icon", at: (0, 4), size: (100, 100)) { new Image(ItemPictures.Of((int)iid)) { TakesPointer = false, KeepsShape = true } },
            tick,
        });
        return tick;
    }
}
