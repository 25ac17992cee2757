namespace Gildbrook.Game.Framework.Popups;

/// <summary>Opens pages and letters in the player's programs.</summary>
public static class Links
{
    /// <summary>Where no program opens it the player has it on the clipboard, and a popup tells him so. Close one that has done its work before.</summary>
    /// <param name="readable">What goes there instead of an address that nobody could read.</param>
    /// <returns>Whether a program has opened it.</returns>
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
