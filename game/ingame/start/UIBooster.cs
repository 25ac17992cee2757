using Gildbrook.Contract.Player;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;
using Gildbrook.Game.Ingame.Popups;

namespace Gildbrook.Game.Ingame.Start;

/// <summary>One start booster: chosen for the next level, bought when there is none, locked until its level.</summary>
internal sealed class UIBooster : Box
{
    private const float LockedAlpha = 0.45f;

    private readonly BOOSTER_IID _iid;
    private readonly Image _frame = new("panel_slot");
    private readonly Image _icon;
    private readonly StockBadge _stock = new((60, -62));
    private readonly Box _lock;
    private readonly Box _tick;
    private bool _isLock;

    public UIBooster(BOOSTER_IID iid)
        : base($"Booster{iid}", size: (180, 190))
    {
        _iid = iid;
        _icon = new Image(ItemPictures.Of((int)iid)) { TakesPointer = false, KeepsShape = true };
        Add(_frame);
        Add(new Box("Icon", size: (124, 124)) { _icon });
        Add(_stock);
        Add(_lock = new Box("Lock", size: (84, 84)) { new Image("icon_lock") { TakesPointer = false } });
        Add(_tick = new Box("Tick", at: (58, 62), size: (72, 72)) { new Image("icon_tick") { TakesPointer = false } });
        Add(new Button(OnSelectBooster));
        Init();
    }

    public bool IsOn { get; private set; }

    /// <summary>Its bit among the start boosters.</summary>
    public int FlagNum => IsOn ? 1 << (_iid - BOOSTER_IID.ROCKET) : 0;

    private int Stock => DataManager.MyInfo.GetMyItemInfo((int)_iid)?.item_cnt ?? 0;

    private void Init()
    {
        IsOn = false;
        _isLock = DataManager.MyInfo.GetCurrentGameLevel() < (DataManager.GameInfo.GetItemInfoDesc((int)_iid)?.unlock_level ?? 0);
        FenLarkGlobalDataStorage storage = FenLarkGlobalDataStorage.Instance;
        storage.RemoveBooster(_iid);
        Refresh();
        if (storage.recommendBoosetIID != (int)_iid)
            return;

        storage.recommendBoosetIID = 0;
        OnSelectBooster();
    }

    private void OnSelectBooster()
    {
        if (_isLock)
            return;

        if (!IsOn && Stock <= 0)
        {
            var shop = PopupManager.Instance.ShowPopup<ItemBundlePopup>(PopupLibrary.Instance!.PopUpBoosterShop!);
            shop.SetData((int)_iid, Init);
            return;
        }

        IsOn = !IsOn;
        if (IsOn)
            FenLarkGlobalDataStorage.Instance.AddBooster(new START_BOOSTER_DATA(_iid));
        else
            FenLarkGlobalDataStorage.Instance.RemoveBooster(_iid);
        Refresh();
    }

    private void Refresh()
    {
        _frame.PictureName = IsOn ? "panel_slot_on" : "panel_slot";
        _icon.Tint = Color.White.Fade(_isLock ? LockedAlpha : 1);
        _stock.IsShown = !_isLock;
        _stock.Set(Stock - (IsOn ? 1 : 0), isInStock: Stock > 0);
        _lock.IsShown = _isLock;
        _tick.IsShown = IsOn;
    }
}
