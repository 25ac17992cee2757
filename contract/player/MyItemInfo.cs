using R3;

namespace Gildbrook.Contract.Player;

public sealed class MyItemInfo
{
    public int iid;
    public int item_cnt;

    /// <summary>Seconds.</summary>
    public int expire_remain_time;

    private ReactiveProperty<int>? _itemCountObserver;

    public int IID => iid;
    public int ItemCount => item_cnt;
    public int ExpireRemainTime => expire_remain_time;

    public ReactiveProperty<int> itemCountObserver => _itemCountObserver ??= new ReactiveProperty<int>(item_cnt);

    public void UpdateCount(int delta)
    {
        item_cnt = Math.Max(item_cnt + delta, 0);
        _itemCountObserver?.Value = item_cnt;
    }

    /// <summary>Screens are not told: they show a spent item when its use is over.</summary>
    public void SetItemCount(int totalCount) => item_cnt = Math.Max(totalCount, 0);

    public void SetItemRemainTime(int seconds) => expire_remain_time += seconds;
}
