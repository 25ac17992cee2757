using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Ingame;

/// <summary>The lock on a tool or booster.</summary>
internal sealed class SlotLock : Box
{
    private bool _isRattling;

    /// <param name="openingLevel">Named on it; null once the player has got there.</param>
    public SlotLock(int? openingLevel)
        : base("Lock", at: (0, 8), size: (84, 84))
    {
        Add(new Image("icon_lock") { TakesPointer = false });
        if (openingLevel is { } level)
            Add(new Box("From", at: (0, -66), size: (140, 34)) { new Label(LocalizationText.Show("Level_Title", level), 28, outline: Theme.OnWood) { SmallestSize = 20 } });
    }

    public static SlotLock For(int iid)
    {
        int level = DataManager.GameInfo.GetItemInfoDesc(iid)?.unlock_level ?? 0;
        return new SlotLock(DataManager.MyInfo.GetCurrentGameLevel() < level ? level : null);
    }

    /// <summary>Answers a press: not yet.</summary>
    public void Rattle()
    {
        if (_isRattling)
            return;

        _isRattling = true;
        App.Sound.Play(SoundNames.SFX_LOCKED);
        this.TweenShake(9, 0.4f, vibrato: 24, randomness: 0).OnEnd(() => _isRattling = false);
    }
}
