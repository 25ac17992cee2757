using Gildbrook.Classic.Lobby;
using Gildbrook.Contract.Player;
using Gildbrook.Game.Data;
using Gildbrook.Game.Data.Network;
using Gildbrook.Game.Ingame;

namespace Gildbrook.Classic.Tutorials;

/// <summary>Lifts one tool out of the dark and gives it away for a try. Each is offered once.</summary>
internal sealed class UIHardItemTutorialView : Component
{
    private const string LastIngameItemTutorialShowLevelKey = "LastIngameItemTutorialShowLevelKey";
    private const int LevelsBetween = 4;
    private const int LevelsAfterBooster = 2;
    private const float BalloonHeight = 210;

    private readonly HardItemManager _tools;
    private readonly DrawGroup _lift = new() { Order = (int)BoardLayer.TutorialGuide };

    private readonly Action _onEnd;

    private UIHardItemTutorialView(HardItemManager tools, ToolSlot target, Action onEnd)
    {
        (_tools, _onEnd) = (tools, onEnd);
        target.Add(_lift);
    }

    /// <summary>Shows the tool whose turn it is, if any. The action runs once the player has taken it, or at once.</summary>
    public static void Check(HardItemManager tools, IEnumerable<ToolSlot> slots, Action onEnd)
    {
        int level = DataManager.UserInfo.GetCurrentGameLevel();
        if (slots.FirstOrDefault(slot => slot.IsAllowed && IsDue(CodeOf(slot), level)) is not { } target)
        {
            onEnd();
            return;
        }

        Enum_Ingame_TutorialCode code = CodeOf(target);
        tools.FreeItem = target.Item;
        var host = new TutorialHost();
        App.Current.Scenes.Add(new Canvas("Tool tutorial", (int)BoardLayer.TutorialVeil)
        {
            new Box("Veil", anchor: Anchor.Fill) { new Image(Picture.White) { Tint = Color.Black.Fade(0.6f) } },
            host,
            new UIHardItemTutorialView(tools, target, onEnd),
        });
        host.Say($"Tutorial_Tool_{code}", BalloonHeight);
        App.Current.Preferences.SetInt(LastIngameItemTutorialShowLevelKey, level);
        DataManager.UserInfo.tutorialIngameProgressList.Remove(code);
        NetworkMessageFunctions.Net_IngameTutorialFinish(code);
    }

    protected override void OnCreated() => _tools.Changed += EndOnceTaken;

    protected override void OnDestroyed() => _tools.Changed -= EndOnceTaken;

    private static Enum_Ingame_TutorialCode CodeOf(ToolSlot slot) => Enum_Ingame_TutorialCode.Hammer + (slot.Item - Enum_ItemIID.Hammer);

    /// <summary>On the level that it belongs to, or later where nothing else has been explained for a while.</summary>
    private static bool IsDue(Enum_Ingame_TutorialCode code, int level)
    {
        if (!DataManager.UserInfo.tutorialIngameProgressList.Contains(code) || DataManager.GameInfo.GetIngameTutorialDataByTid((int)code) is not { } tutorial)
            return false;
        // Developers see one with each level, for the player's own doesn't change.
        if (CustomSceneManager.IS_FROM_TEST_LOBBY)
            return true;
        if (level <= tutorial.gid)
            return level == tutorial.gid;

        return level >= App.Current.Preferences.GetInt(DefineValues.LastBoosterTutorialShowLevelKey) + LevelsAfterBooster
            && level >= App.Current.Preferences.GetInt(LastIngameItemTutorialShowLevelKey) + LevelsBetween
            && DataManager.GameInfo.GetTargetTutorials(level).TrueForAll(other => other.tid == tutorial.tid);
    }

    /// <summary>Also when it is on offer no more.</summary>
    private void EndOnceTaken()
    {
        if (_tools.SelectedItem is null && _tools.FreeItem is not null)
            return;

        _lift.Destroy();
        Object.Destroy();
        _onEnd();
    }
}
