using System.Text;
using Gildbrook.Engine.Storage;
using Gildbrook.Game.Content;

namespace Gildbrook.Game.Data.Delivery;

/// <summary>Texts that came after the game: of rooms that are not here yet, and newer ones of all others. Each table is read once a run.</summary>
public static class DownloadLanguageText
{
    private const string Folder = "Language";

    private static readonly AppState<HashSet<int>> _loaded = new(static () => []);

    /// <param name="callBack">
    /// Called only after a download, with false when the texts can't be had. Those of an earlier version are read then.
    /// </param>
    public static void CheckAndUpdateEpisodeText(int episodeCode, Action<bool>? callBack)
    {
        if (_loaded.Value.Contains(episodeCode))
            return;

        DownloadStore downloads = App.Current.Downloads;
        Download what = Describe(episodeCode);
        if (downloads.Read(what) is { } kept)
            Import(episodeCode, kept);
        else
            downloads.Fetch(what, onProgress: null, _ =>
            {
                byte[]? arrived = downloads.Read(what);
                if ((arrived ?? downloads.ReadOther(what)) is { } table)
                    Import(episodeCode, table);
                callBack?.Invoke(arrived is not null);
            });
    }

    private static void Import(int episodeCode, byte[] table)
    {
        if (_loaded.Value.Add(episodeCode))
            RoomBook.ReadTexts(episodeCode, Encoding.UTF8.GetString(table));
    }

    private static Download Describe(int episodeCode) => new(
        Folder,
        $"{GlobalFunctions.GetTextVersion(episodeCode)}",
        $"{episodeCode}.csv",
        GlobalFunctions.GetEpisodeTextURI(episodeCode),
        LocalizationText.IsTable);
}
