using System.Text;
using Gildbrook.Contract.Content;
using Gildbrook.Contract.Rules;
using Gildbrook.Engine.Storage;
using Gildbrook.Game.Content;

namespace Gildbrook.Game.Data.Delivery;

/// <summary>
/// Downloads texts: those of rooms that are not available yet, and newer ones of all others. Each table is read once
/// per login.
/// </summary>
public static class DownloadLanguageText
{
    private const string Folder = "Language";

    private static readonly AppState<HashSet<int>> _loaded = new(static () => []);

    /// <summary>Version of the shipped texts. An earlier version of the game may have downloaded older ones.</summary>
    private static readonly AppState<int> _shippedVersion = new(static () =>
        new ContainerFiles(App.Current.Options).ReadShipped<GameInfoContainer>().GetOption(OptionNumber.LanguageVersion));

    /// <summary>
    /// Makes the texts of all rooms be read again when needed, first those in the room's bundle. Call it after a login,
    /// since there may be new content.
    /// </summary>
    public static void Renew()
    {
        _loaded.Value.Clear();
        RoomBook.ForgetTexts();
    }

    /// <param name="callBack">
    /// Called only after a download, with false when it failed. In that case the texts of an earlier version are used.
    /// </param>
    public static void CheckAndUpdateEpisodeText(int episodeCode, Action<bool>? callBack)
    {
        if (_loaded.Value.Contains(episodeCode))
            return;

        DownloadStore downloads = App.Current.Downloads;
        Download what = Describe(episodeCode);
        if (IsOlderThanShipped(what, episodeCode))
            return;

        if (downloads.Read(what) is { } kept)
            Import(episodeCode, kept);
        else
            downloads.Fetch(what, onProgress: null, _ =>
            {
                byte[]? arrived = downloads.Read(what);
                if (arrived is not null)
                    downloads.DeleteOlder(Folder, [GameOptionInfo.Language_ver, GameOptionInfo.Intergrated_Language_Ver]);
                if ((arrived ?? downloads.ReadOther(what, other => !IsOlderThanShipped(other, episodeCode))) is { } table)
                    Import(episodeCode, table);
                callBack?.Invoke(arrived is not null);
            });
    }

    private static void Import(int episodeCode, byte[] table)
    {
        if (_loaded.Value.Add(episodeCode))
            RoomBook.ReadTexts(episodeCode, Encoding.UTF8.GetString(table));
    }

    private static bool IsOlderThanShipped(Download what, int episodeCode) =>
        (episodeCode == ContentPaths.GeneralTexts || ContentPaths.Shipped.Contains(ContentPaths.BundleOf(episodeCode)))
        && int.TryParse(what.Version, out int version)
        && version < _shippedVersion.Value;

    private static Download Describe(int episodeCode) => new(
        Folder,
        $"{GlobalFunctions.GetTextVersion(episodeCode)}",
        $"{episodeCode}.csv",
        GlobalFunctions.GetEpisodeTextURI(episodeCode),
        LocalizationText.IsTable);
}
