using Gildbrook.Contract.Player;
using Gildbrook.Game.Content;
using Gildbrook.Game.Data;
using Gildbrook.Game.Data.Network;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Framework.Popups;

namespace Gildbrook.Game.Ingame.Start;

/// <summary>Highlights a booster in the darkened window and offers it for free. This is done once for each booster.</summary>
internal sealed class BoosterTutorialView : Box
{
    private const int LevelsBetween = 4;
    private const float FadeSeconds = 0.25f;

    private readonly Fade _fade = new() { Alpha = 0 };
    private readonly DrawGroup _lift = new() { Order = PopupCanvas.Order + 1 };

    /// <param name="textTerm">Text key sent by the server.</param>
    private BoosterTutorialView(string textTerm)
        : base("BoosterTutorial", size: (Screen.Width * 2, Screen.Height * 2))
    {
        Add(_fade);
        Add(new Image(Picture.White) { Tint = Color.Black.Fade(0.7f) });
        Add(new Box("Balloon", at: (60, 250), size: (900, 230))
        {
            new Image("panel_balloon"),
            new Box("Text", at: (0, 18), size: (800, 150)) { Theme.Body(LocalizationText.Show(textTerm)) },
        });
    }

    /// <summary>
    /// Shows the booster that is due, or returns null. Call it when the window has stopped moving. The view is destroyed when the
    /// player has taken the booster.
    /// </summary>
    /// <param name="host">The host who offers the booster, highlighted together with it.</param>
    public static BoosterTutorialView? ShowDue(Box window, Box host, IReadOnlyList<UIBooster> boosters)
    {
        int level = DataManager.UserInfo.GetCurrentGameLevel();
        int last = App.Current.Preferences.GetInt(DefineValues.LastBoosterTutorialShowLevelKey);
        if (boosters.FirstOrDefault(booster => !booster.ComesAlong && IsDue(booster.TutorialCode, level, last)) is not { } target)
            return null;

        var view = new BoosterTutorialView(DataManager.GameInfo.GetIngameTutorialDataByTid((int)target.TutorialCode)!.text_key);
        window.Add(view);
        host.Add(view._lift);
        view._fade.TweenAlpha(1, FadeSeconds);
        target.SetTutorialMode(view.Leave);
        App.Current.Preferences.SetInt(DefineValues.LastBoosterTutorialShowLevelKey, level);
        DataManager.UserInfo.tutorialIngameProgressList.Remove(target.TutorialCode);
        NetworkMessageFunctions.Net_IngameTutorialFinish(target.TutorialCode);
        return view;
    }

    private static bool IsDue(Enum_Ingame_TutorialCode code, int level, int last) =>
        DataManager.UserInfo.tutorialIngameProgressList.Contains(code)
        && DataManager.GameInfo.GetIngameTutorialDataByTid((int)code) is { } tutorial
        && (level == tutorial.gid || (level > tutorial.gid && level >= last + LevelsBetween));

    private void Leave()
    {
        _fade.TakesPointer = false;
        _fade.TweenAlpha(0, FadeSeconds).OnEnd(() =>
        {
            _lift.Destroy();
            Destroy();
        });
    }
}
