using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Gildbrook.Contract.Calls;
using Gildbrook.Contract.Content;
using Gildbrook.Contract.Json;
using Gildbrook.Contract.Player;
using Gildbrook.Server.Local;

namespace Gildbrook.Server.Players;

/// <summary>
/// Knows who sends a request. Each device has a guest, who becomes the player of the first account that logs in there;
/// every other account has a player of its own. A player's id counts only from a device where he has played.
/// Accounts are only names. In the player's own machine that is enough; on a server for many the same name means somebody else on each
/// device, unless it comes with the same word.
/// </summary>
/// <param name="files">Those of the game that runs this server, if any. They prove who plays and outlive the store.</param>
internal sealed class PlayerFinder(PlayerStore store, GameContent content, TimeProvider clock, PlayerFiles? files)
{
    private const string Guest = "device";
    private const string Account = "social";
    private const string Word = "word";
    private const string Visitor = "visitor";
    private const int MaxAccountLength = 200;

    /// <summary>Whoever is unknown becomes a new player.</summary>
    public Player Find(NetMessage request)
    {
        int? guest = store.FindPlayer(Guest, request.device_id);
        int? found = request is Net_Login { fb_uid.Length: > 0 and <= MaxAccountLength } login ? FindByAccount(login, guest) : FindById(request, guest) ?? guest;
        int id = found ?? DrawId();
        bool isNew = !store.HasPlayer(id);
        Player player = isNew ? Make(id) : Load(id);
        player.Meet(clock.GetUtcNow());
        if (isNew || store.IsOlder || request is Net_Login)
            CatchUp(player, isNew, isFirstHere: guest is null);
        if (guest is null && !HasAccount(id))
            store.Link(Guest, request.device_id, id);
        return player;
    }

    /// <summary>From now on the account leads to this player, and so does his id on this device.</summary>
    public void Remember(Player player, Net_Login login)
    {
        store.Link(Visitor, NameVisit(player.Id, login.device_id), player.Id);
        if (login.fb_uid.Length is 0 or > MaxAccountLength)
            return;

        if (NameWord(login) is { } word)
            store.Link(Word, word, player.Id);
        else
            store.Link(Account, NameAccount(login), player.Id);
    }

    /// <summary>Null without a word. Only its fingerprint is kept.</summary>
    private string? NameWord(Net_Login login) => files is null && !string.IsNullOrEmpty(login.fb_word)
        ? Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes($"{login.fb_uid}\n{login.fb_word}")))
        : null;

    private string NameAccount(Net_Login login) => files is null ? $"{login.fb_uid}\n{login.device_id}" : login.fb_uid;

    private bool HasAccount(int id) => store.IsKnownBy(Account, id) || store.IsKnownBy(Word, id);

    private static string NameVisit(int id, string device) => $"{id} {device}";

    /// <summary>The first account takes over the device's guest.</summary>
    private int? FindByAccount(Net_Login login, int? guest)
    {
        string? word = NameWord(login);
        if (word is not null && store.FindPlayer(Word, word) is { } owner)
            return owner;
        // An account that has had no word yet gets its first one where it has been used.
        if (FindHere(login) is { } known && (word is null || !store.IsKnownBy(Word, known)))
            return known;

        return guest is { } free && !HasAccount(free) ? free : null;
    }

    /// <summary>On a server for many, a name alone is known from earlier versions, and counts where its player has been.</summary>
    private int? FindHere(Net_Login login) => store.FindPlayer(Account, NameAccount(login))
        ?? (store.FindPlayer(Account, login.fb_uid) is { } former && store.FindPlayer(Visitor, NameVisit(former, login.device_id)) is not null ? former : null);

    private int? FindById(NetMessage request, int? guest)
    {
        if (!int.TryParse(request.tr_uid, NumberStyles.None, CultureInfo.InvariantCulture, out int id))
            return null;
        if (id == guest || store.FindPlayer(Visitor, NameVisit(id, request.device_id)) is not null)
            return id;

        // The store may have lost him, or only that he has played here.
        bool mayBeLost = guest is null || store.HasPlayer(id);
        return mayBeLost && files?.Read()?.Id == id ? id : null;
    }

    /// <summary>The store may have lost the player's last steps, or all.</summary>
    private void CatchUp(Player player, bool isNew, bool isFirstHere)
    {
        SavedPlayer? saved;
        try
        {
            saved = files?.Read();
        }
        catch (IOException) when (!isNew && !store.IsOlder)
        {
            // Held by another program, and most likely not needed.
            return;
        }

        if (saved is null || (saved.Id != player.Id && !(saved.Id is null && isNew && isFirstHere)))
            return;

        if (isNew || store.IsOlder || saved.User.myInfo.current_game_level > player.info.current_game_level)
            TakeOver(player, saved);
    }

    private void TakeOver(Player player, SavedPlayer saved)
    {
        player.hasLoggedIn |= saved.Id is not null;
        player.info = saved.User.myInfo;
        player.info.tr_uid = player.Id.ToString(CultureInfo.InvariantCulture);
        player.tutorials = saved.User.tutorialProgressList;
        player.ingameTutorials = saved.User.tutorialIngameProgressList;
        player.unlimitedLifeEnd = Math.Max(player.unlimitedLifeEnd, saved.User.lifeData.unlimitedLifeEndDate);
        player.tickets = saved.User.periodEpisodeInfo.currency;
        while (player.CountBoxes(saved.User.periodEpisodeInfo.episodeCode) < saved.User.periodEpisodeInfo.rewardStep)
            player.NoteBox(saved.User.periodEpisodeInfo.episodeCode);
        if (saved.Rooms is { } career)
        {
            player.currentRoom = career.currentEpisodeCode;
            player.TakeRooms(career.episodeProgressInfo);
        }

        if (saved.SpecialRooms is { } special)
            player.TakeRooms(special.episodeProgressInfo);

        store.Save(player.Id, RecordJson.Write(player));
        foreach (NetMessage request in saved.Unanswered)
            store.KeepReply(request, request.uri, RecordJson.Write(new Net_ResultBase { messageIdx = request.messageIdx, result = true }));
        store.IsOlder = false;
    }

    private Player Load(int id)
    {
        Player player = RecordJson.Read<Player>(store.Load(id))!;
        player.Id = id;
        return player;
    }

    /// <summary>At random, so that nobody finds a player by counting.</summary>
    private int DrawId()
    {
        int id;
        do
            id = RandomNumberGenerator.GetInt32(100_000_000, int.MaxValue);
        while (store.HasPlayer(id));
        return id;
    }

    private Player Make(int id)
    {
        UserInfoToSave fresh = content.MakeNewPlayer();
        fresh.myInfo.tr_uid = id.ToString(CultureInfo.InvariantCulture);
        fresh.myInfo.reg_date = clock.GetUtcNow().ToString("yyyy-MM-dd'T'HH:mm:ss'.000Z'", CultureInfo.InvariantCulture);
        var player = new Player
        {
            Id = id,
            info = fresh.myInfo,
            tutorials = fresh.tutorialProgressList,
            ingameTutorials = fresh.tutorialIngameProgressList,
        };
        store.Save(id, RecordJson.Write(player));
        return player;
    }
}
