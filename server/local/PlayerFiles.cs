using System.Globalization;
using System.Text.Json;
using Gildbrook.Contract.Calls;
using Gildbrook.Contract.Home;
using Gildbrook.Contract.Json;
using Gildbrook.Contract.Player;

namespace Gildbrook.Server.Local;

/// <summary>
/// The game's own files about its player. The server inside the game reads them when its database is lost or older.
/// </summary>
public sealed class PlayerFiles(string folder)
{
    /// <summary>Returns null when nobody has played yet. Throws when a file exists but another program holds it.</summary>
    internal SavedPlayer? Read() => Read<UserInfoToSave>(new UserInfoToSave().FileName) is { HasContent: true } user
        ? new SavedPlayer(
            user,
            Read<EpisodeProgressToSave>(new EpisodeProgressToSave().FileName),
            Read<SpecialEpisodeProgressToSave>(new SpecialEpisodeProgressToSave().FileName),
            [.. (Read<UnsentMessages>(UnsentMessages.FileName)?.eventList ?? []).Select(Parse<NetMessage>).OfType<NetMessage>()])
        : null;

    private static T? Parse<T>(string text) where T : class
    {
        try
        {
            return RecordJson.Read<T>(text);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private T? Read<T>(string name) where T : class
    {
        string path = Path.Combine(folder, name);
        return File.Exists(path) ? Parse<T>(File.ReadAllText(path)) : null;
    }
}

/// <param name="Unanswered">Requests without a reply. Their effects are already included in the other records.</param>
internal sealed record SavedPlayer(
    UserInfoToSave User, EpisodeProgressToSave? Rooms, SpecialEpisodeProgressToSave? SpecialRooms, IReadOnlyList<NetMessage> Unanswered)
{
    /// <summary>Returns null for a player without an id.</summary>
    public int? Id => int.TryParse(User.myInfo.tr_uid, NumberStyles.None, CultureInfo.InvariantCulture, out int id) ? id : null;
}
