namespace Gildbrook.Game.Home.Slots;

public enum EnumEpisodeSlotState
{
    NotActivated = 0,
    IconActivated = 1,
    IconSelectConfirm = 2,
    ItemSelectable = 3,
    ItemSelected = 4,
}
