using System.Globalization;
using System.Text.Json;
using Gildbrook.Contract.Calls;
using Gildbrook.Contract.Home;
using Gildbrook.Contract.Json;
using Gildbrook.Contract.Player;

namespace Gildbrook.Server.Local;

/// <summary>
/// What the game has written down of its player. The server inside the program takes it over when its own store is lost
/// or knows less.
/// </summary>
public sealed class PlayerFiles(string folder)
{
    /// <summary>Null while nobody has played. Throws when a file is there but held by another program.</summary>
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

/// <param name="Unanswered">Requests whose effects are already in the rest.</param>
internal sealed record SavedPlayer(
    UserInfoToSave User, EpisodeProgressToSave? Rooms, SpecialEpisodeProgressToSave? SpecialRooms, IReadOnlyList<NetMessage> Unanswered)
{
    /// <summary>Null for a player without a number.</summary>
    public int? Id => int.TryParse(User.myInfo.tr_uid, NumberStyles.None, CultureInfo.InvariantCulture, out int id) ? id : null;
}
