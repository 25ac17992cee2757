using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Ingame;

/// <summary>The lock on a tool or booster, with the level that opens it if the player has not got there yet.</summary>
internal sealed class SlotLock : Box
{
    public SlotLock(int iid)
        : base("Lock", at: (0, 8), size: (84, 84))
    {
        Add(new Image("icon_lock") { TakesPointer = false });
        int level = DataManager.GameInfo.GetItemInfoDesc(iid)?.unlock_level ?? 0;
        if (DataManager.MyInfo.GetCurrentGameLevel() < level)
            Add(new Box("From", at: (0, -66), size: (140, 34)) { new Label(LocalizationText.Show("Level_Title", level), 28, outline: Theme.OnWood) { SmallestSize = 20 } });
    }
}
