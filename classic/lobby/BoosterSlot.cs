using Gildbrook.Classic.Screens;
using Gildbrook.Contract.Player;
using Gildbrook.Game.Data;

namespace Gildbrook.Classic.Lobby;

/// <summary>
/// A start booster that developers can take into the next level for free. The first click selects it, the second makes
/// it a gift of party time, the third deselects it.
/// </summary>
internal sealed class BoosterSlot : Box
{
    public const float Side = 106;

    private readonly BOOSTER_IID _booster;
    private readonly Image _frame = new("panel_slot");
    private readonly Box _gift = new("Gift", at: (30, 30), size: (50, 50), isShown: false)
    {
        new Image("icon_gift") { TakesPointer = false },
    };

    public BoosterSlot(BOOSTER_IID booster)
        : base($"Booster{booster}", size: (Side, Side))
    {
        _booster = booster;
        Add(_frame);
        Add(new Box("Icon", size: (78, 78)) { new Image(ItemLooks.Of(booster)) { KeepsShape = true, TakesPointer = false } });
        Add(_gift);
        Add(new Button(Choose) { ClickSound = SoundNames.SFX_ITEM_SELECT });
        Refresh();
    }

    private void Choose()
    {
        FenLarkGlobalDataStorage store = FenLarkGlobalDataStorage.Instance;
        if (store.NormalBoosters.Remove(_booster))
            store.AddPartyTimeBooster(new START_BOOSTER_DATA(_booster, IsPartyTime: true));
        else if (!store.PartyTimeBoosters.Remove(_booster))
            store.AddBooster(new START_BOOSTER_DATA(_booster, IsTutorial: true));
        Refresh();
    }

    private void Refresh()
    {
        FenLarkGlobalDataStorage store = FenLarkGlobalDataStorage.Instance;
        _gift.IsShown = store.PartyTimeBoosters.ContainsKey(_booster);
        _frame.PictureName = _gift.IsShown || store.NormalBoosters.ContainsKey(_booster) ? "panel_slot_on" : "panel_slot";
    }
}
