namespace Gildbrook.Game.Framework.Popups;

/// <summary>Opens web pages and e-mails in the player's programs.</summary>
public static class Links
{
    /// <summary>
    /// Opens a link. When no program can open it, it is copied to the clipboard and a popup explains that. Close a
    /// finished popup before the call.
    /// </summary>
    /// <param name="readable">Text to copy instead of an address that players can't read.</param>
    /// <returns>Whether a program has opened the link.</returns>
    public static bool Open(string address, string? readable = null)
    {
        App app = App.Current;
        if (app.OpenLink(address))
            return true;

        app.Options.CopyText(readable ?? address);
        PopupManager.Instance.ShowPopup(NoticePopup.BuildLinkCopied);
        return false;
    }
}
