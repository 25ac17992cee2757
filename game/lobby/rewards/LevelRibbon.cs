using Gildbrook.Game.Content;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Lobby.Rewards;

/// <summary>Tells below the stage of a level's end which level it was.</summary>
internal sealed class LevelRibbon : Box
{
    public const float FullWidth = 400;

    public LevelRibbon(int level, float width = FullWidth)
        : base("Ribbon", at: (0, -140), size: (width, 116))
    {
        Add(new Image("reward_ribbon"));
        Add(new Box("Level", at: (0, 9), size: (240, 60)) { new Label(LocalizationText.Show("Level_Title", level), 40, outline: Theme.OnRed) { SmallestSize = Theme.SmallestSize } });
    }
}
