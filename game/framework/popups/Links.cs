namespace Gildbrook.Game.Framework.Popups;

/// <summary>Opens pages and letters in the player's programs.</summary>
public static class Links
{
    private static readonly PopupTemplate _copiedPopup = new("LinkCopied", NoticePopup.BuildLinkCopied);

    /// <summary>False when no program here opens it. The player has it on the clipboard then, and is told so.</summary>
    public static bool Open(string address)
    {
        App app = App.Current;
        if (app.OpenLink(address))
            return true;

        app.Options.CopyText(address);
        PopupManager.Instance.ShowPopup(_copiedPopup);
        return false;
    }
}
