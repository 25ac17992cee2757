using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Ingame;

/// <summary>A lock on a tool or booster.</summary>
internal sealed class SlotLock : Box
{
    private const float ReasonSeconds = 1.6f;

    private readonly Box _icon = new("Icon", anchor: Anchor.Fill) { new Image("icon_lock") { TakesPointer = false } };
    private readonly Box _bubble;
    private bool _isRattling;

    /// <param name="openingLevel">Level shown on the lock. Null when the player has already reached it.</param>
    public SlotLock(int? openingLevel)
        : base("Lock", at: (0, 8), size: (84, 84))
    {
        string reason = openingLevel is { } opening
            ? LocalizationText.Show("Ingame_Tool_Opens", opening)
            : LocalizationText.Show("Ingame_Tool_Locked");
        _bubble = new Box("Reason", at: (0, -58), size: (232, 118), isShown: false)
        {
            new Image("panel_tooltip") { TakesPointer = false },
            new Box("Text", size: (-48, -34), anchor: Anchor.Fill)
            {
                new Label(reason, 32) { Wraps = true, SmallestSize = Theme.SmallestSize },
            },
        };
        Add(_icon);
        if (openingLevel is { } level)
            Add(new Box("From", at: (0, -66), size: (140, 34))
            {
                new Label(LocalizationText.Show("Level_Title", level), 28, outline: Theme.OnWood) { SmallestSize = 20 },
            });
        Add(_bubble);
    }

    public static SlotLock For(int iid) => new(FindOpeningLevel(iid));

    /// <summary>Returns the level at which an item opens, or null when the player has already reached it.</summary>
    public static int? FindOpeningLevel(int iid)
    {
        int level = DataManager.GameInfo.GetItemInfoDesc(iid)?.unlock_level ?? 0;
        return DataManager.MyInfo.GetCurrentGameLevel() < level ? level : null;
    }

    /// <summary>Shakes the lock after a click, and shows the level at which it opens.</summary>
    public void Rattle()
    {
        if (_isRattling)
            return;

        _isRattling = true;
        App.Sound.Play(SoundNames.SFX_LOCKED);
        _icon.DoShakeRotationZ();
        _bubble.Show();
        _bubble.Pop(0.2f);
        _bubble.TweenScale(0, 0.15f).Delay(ReasonSeconds).Ease(Ease.InQuad).OnEnd(() =>
        {
            _bubble.Hide();
            _isRattling = false;
        });
    }
}
