using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Home.Picker;

/// <summary>The lobby's way to all rooms. A badge tells of one that has not been seen yet.</summary>
public sealed class UIButtonOpenEpisodeWidnow : Box
{
    public UIButtonOpenEpisodeWidnow(Action open)
        : base("AllRooms", size: (140, 148))
    {
        Add(new Image("panel_slot"));
        Add(new Button(open) { ClickSound = SoundNames.SFX_Click });
        Add(new Box("House", at: (0, 6), size: (96, 96)) { new Image("block_red") { TakesPointer = false } });
        Add(new Box("Word", at: (0, -2), size: (180, 44), Anchor.Bottom) { new Label(LocalizationText.Show("Lobby_Button_Rooms"), 34, outline: Theme.OnWood) { SmallestSize = 20 } });
        if (DataManager.EpisodeProgress.HasNewEpisode())
            Add(new Box("New", at: (-14, -10), size: (76, 76), Anchor.TopRight) { new Image("badge_new") { TakesPointer = false } });
    }
}
