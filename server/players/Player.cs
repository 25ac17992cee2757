using System.Text.Json.Serialization;
using Gildbrook.Contract.Events;
using Gildbrook.Contract.Home;
using Gildbrook.Contract.Player;
using Gildbrook.Contract.Shop;

namespace Gildbrook.Server.Players;

/// <summary>All that the server knows of one player, stored as one text.</summary>
internal sealed class Player
{
    public UserInfo info = new();
    public List<Enum_TutorialCode> tutorials = [];
    public List<Enum_Ingame_TutorialCode> ingameTutorials = [];
    public bool hasLoggedIn;

    /// <summary>Seconds since 1970 in UTC.</summary>
    public long unlimitedLifeEnd;
    public List<LevelTries> tries = [];

    /// <summary>The number of the pig, from 0, and the jewels in it.</summary>
    public int piggyStep;
    public int piggySaved;

    /// <summary>The sale that the next two speak of.</summary>
    public int saleRound = -1;

    /// <summary>Numbers of the offers taken.</summary>
    public List<int> saleTaken = [];
    public bool hasSaleBonus;

    /// <summary>The last one in which the player took the special offer.</summary>
    public int specialOfferRound = -1;
    public WonLevel lastWin = new();

    /// <summary>The tier from which the player's next league starts.</summary>
    public int leagueTier;

    /// <summary>Finished leagues whose reward waits, then the running one if the player has joined it.</summary>
    public List<LeagueSeat> leagues = [];

    /// <summary>Career and limited-time rooms that the player has touched.</summary>
    public List<EpisodeProgressInfo> rooms = [];
    public int currentRoom;
    public int tickets;

    /// <summary>The last day that brought tickets, in days since 1970.</summary>
    public int lastTicketDay;

    public List<OpenedBoxes> boxes = [];
    public PartyStreak party = new();

    public bool hasStarterPack;

    /// <summary>Money spent in all, in the store's currency.</summary>
    public double paid;
    public List<string> transactions = [];

    /// <summary>When something changed last, as his own time and as the clock's; seconds since 1970.</summary>
    public long seenAt;
    public long seenByClock;

    [JsonIgnore]
    public int Id;

    /// <summary>By <see cref="PlayersTime"/>.</summary>
    [JsonIgnore]
    public DateTimeOffset Now;

    /// <summary>What the clock says with that; seconds since 1970.</summary>
    private long _clock;

    /// <summary>The clock has moved so far that it has to be stored although nothing else has changed.</summary>
    public bool HasNewTime() => Math.Abs(_clock - seenByClock) > 3600;

    /// <summary>His request has come.</summary>
    public void Meet(DateTimeOffset clock)
    {
        _clock = clock.ToUnixTimeSeconds();
        Now = _clock >= seenAt ? clock : DateTimeOffset.FromUnixTimeSeconds(PlayersTime.Tell(_clock, seenAt, seenByClock));
    }

    public void NoteTime() => (seenAt, seenByClock) = (Now.ToUnixTimeSeconds(), _clock);

    public int CountBoxes(int episodeCode) => boxes.Find(room => room.episodeCode == episodeCode)?.count ?? 0;

    public void NoteBox(int episodeCode)
    {
        if (boxes.Find(room => room.episodeCode == episodeCode) is not { } opened)
            boxes.Add(opened = new OpenedBoxes { episodeCode = episodeCode });
        opened.count++;
    }

    public int CountItem(int iid) => info.myItemList.Find(item => item.iid == iid)?.item_cnt ?? 0;

    /// <summary>Of each kind that is listed, in its order.</summary>
    public int[] CountItems<TKinds>() where TKinds : struct, Enum => [.. Enum.GetValues<TKinds>().Select(kind => CountItem(Convert.ToInt32(kind)))];

    /// <summary>Never below 0.</summary>
    public void AddItem(int iid, int count)
    {
        MyItemInfo? item = info.myItemList.Find(item => item.iid == iid);
        if (item is null)
            info.myItemList.Add(item = new MyItemInfo { iid = iid });
        item.SetItemCount(Sum(item.item_cnt, count));
    }

    /// <summary>In place of what was known of the same rooms.</summary>
    public void TakeRooms(params IReadOnlyList<EpisodeProgressInfo> newer)
    {
        rooms.RemoveAll(old => newer.Any(room => room.episodeCode == old.episodeCode));
        rooms.AddRange(newer);
    }

    public void AddCoins(int count) => info.coin = Sum(info.coin, count);

    public void AddJewels(int count) => info.cash = Sum(info.cash, count);

    /// <summary>Lives themselves are counted by the game alone.</summary>
    public void Add(ItemAmount[] items)
    {
        foreach (ItemAmount item in items)
        {
            if (item.IsUnlimitedLife)
                unlimitedLifeEnd = Math.Max(unlimitedLifeEnd, Now.ToUnixTimeSeconds()) + item.Count;
            else if (!item.IsLife)
                AddItem(item.Id, item.Count);
        }
    }

    private static int Sum(int balance, int change) => (int)Math.Clamp((long)balance + change, 0, int.MaxValue);
}

internal sealed class LevelTries
{
    public int gid;
    public int count;
}

/// <summary>Of a limited-time room.</summary>
internal sealed class OpenedBoxes
{
    public int episodeCode;
    public int count;
}

/// <summary>Wins in a row within one party time.</summary>
internal sealed class PartyStreak
{
    /// <summary>Of the calendar.</summary>
    public int round = -1;
    public int wins;

    /// <summary>How long the streak was that the last level has ended, until another one starts.</summary>
    public int lost;

    /// <summary>A level has been started, and nothing heard of its end.</summary>
    public bool isInLevel;

    public void Win() => (wins, isInLevel) = (Math.Min(wins + 1, NetPartyTimeDataOnLogin.MostSteps), false);

    /// <summary>Whatever level is still open is lost, and the streak with it.</summary>
    public void EndLevel()
    {
        if (isInLevel)
            (lost, wins, isInLevel) = (wins, 0, false);
    }
}

/// <summary>A player's place in one league. The rivals follow from it.</summary>
internal sealed class LeagueSeat
{
    /// <summary>Of the calendar.</summary>
    public int round;
    public int tier;
    public int points;

    /// <summary>Seconds since 1970 in UTC.</summary>
    public long joinedAt;
}

/// <summary>The last level won, for which the player may still get more coins.</summary>
internal sealed class WonLevel
{
    public int gid;

    /// <summary>Paid so far.</summary>
    public int coins;
    public bool hasAdCoins;
    public bool hasJewelCoins;
}
