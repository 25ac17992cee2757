using System.Globalization;
using System.Security.Cryptography;
using Gildbrook.Contract.Calls;
using Gildbrook.Contract.Content;
using Gildbrook.Contract.Json;
using Gildbrook.Contract.Player;

namespace Gildbrook.Server.Players;

/// <summary>Knows players by social account, player id and device, in this order. Who is unknown becomes a new player.</summary>
internal sealed class PlayerFinder(PlayerStore store, GameContent content, TimeProvider clock)
{
    private const string Device = "device";
    private const string Social = "social";

    public Player Find(NetMessage request)
    {
        int? id = request is Net_Login { fb_uid.Length: > 0 } login ? store.FindPlayer(Social, login.fb_uid) : null;
        id ??= FindById(request.tr_uid) ?? store.FindPlayer(Device, request.device_id);
        return id is { } known ? Load(known) : Make(request.device_id);
    }

    /// <summary>From now on the device and the social account lead to this player, also without a player id.</summary>
    public void Remember(Player player, Net_Login login)
    {
        store.Link(Device, login.device_id, player.Id);
        if (login.fb_uid.Length is > 0 and <= 200)
            store.Link(Social, login.fb_uid, player.Id);
    }

    private int? FindById(string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int id) && store.HasPlayer(id) ? id : null;

    private Player Load(int id)
    {
        Player player = RecordJson.Read<Player>(store.Load(id))!;
        player.Id = id;
        return player;
    }

    private Player Make(string device)
    {
        // The id is half of a player's proof of who they are, so it can't be guessed by counting.
        int id;
        do
            id = RandomNumberGenerator.GetInt32(100_000_000, int.MaxValue);
        while (store.HasPlayer(id));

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
        store.Link(Device, device, id);
        return player;
    }
}
