using Gildbrook.Game.Content;

namespace Gildbrook.Game.Framework.Popups;

/// <summary>Says one thing and can only be closed.</summary>
public sealed class NoticePopup : DefaultPopup
{
    public static SceneObject BuildConnectionLost() => Build("ConnectionLost", "Connection_Title", "Connection_Text");

    public static SceneObject BuildPurchaseFailed() => Build("PurchaseFailed", "Error_Title", "Error_Purchase");

    /// <summary>For what may work the next time.</summary>
    public static void ShowFailed() => PopupManager.Instance.ShowPopup(static () => Build("Failed", "Error_Title", "Error_Retry"));

    /// <summary>For a level that can't be entered. It has cost nothing.</summary>
    public static NoticePopup ShowLevelRefused() => PopupManager.Instance.ShowPopup<NoticePopup>(
        static () => Build("LevelRefused", "Error_Title", "Error_Level", "icon_lock"), showAfterActiveIsClosed: true);

    public static SceneObject BuildLinkCopied() => Build("LinkCopied", "Link_Title", "Link_Text", "icon_mail");

    /// <summary>For what needs the server. Nothing happens where the scene has no popups.</summary>
    public static void ShowConnectionLost(bool showAfterActiveIsClosed = false)
    {
        if (PopupLibrary.Instance is not null)
            PopupManager.Instance.ShowPopup(BuildConnectionLost, showAfterActiveIsClosed);
    }

    private static MessageWindow Build(string name, string titleTerm, string textTerm, string picture = "icon_offline")
    {
        var popup = new NoticePopup();
        return new MessageWindow(
            name,
            titleTerm,
            textTerm,
            picture,
            popup.Close,
            new PlateButton("Okay", Plate.Primary, LocalizationText.Show("Common_Button_Close"), popup.Close)) { popup };
    }
}
