using Gildbrook.Contract.Player;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Data;

/// <summary>One start booster that comes along, and whether it is free.</summary>
/// <param name="IsUnlimited">As many as there are levels, for a time.</param>
public sealed record START_BOOSTER_DATA(BOOSTER_IID iid, bool IsPartyTime = false, bool IsTutorial = false, bool IsUnlimited = false)
{
    public bool IsFree => IsPartyTime || IsTutorial || IsUnlimited;
}

/// <summary>What one scene hands to the next about the level to play. It starts empty with each run and is never saved.</summary>
public sealed class FenLarkGlobalDataStorage : Singleton<FenLarkGlobalDataStorage>
{
    public LevelDataByFNW? loadLevelDataFNW { get; set; }

    /// <summary>The start boosters as bits: 1 rocket, 2 rainbow, 4 boomerangs.</summary>
    public int boosterFlag => NormalBoosters.Keys.Union(PartyTimeBoosters.Keys).Sum(static booster => 1 << (booster - BOOSTER_IID.ROCKET));

    /// <summary>The ad for more moves was watched for the next level; cleared when its moves are given.</summary>
    public bool ShownAdd3moveRewardAD { get; set; }

    /// <summary>The ad for more moves in a level is shown once in a run.</summary>
    public bool HasGotMoveFromAd { get; set; }

    /// <summary>The last level has cost a life, and the lobby has not pointed at its counter yet.</summary>
    public bool HasLostLife { get; set; }

    public int levelSuccessTotalCount { get; set; }

    /// <summary>On the classic board, since its last ad.</summary>
    public int levelFailTotalCount { get; set; }

    public int interstitialShowCount { get; set; }
    public bool canShowInterstitialAD { get; set; }

    /// <summary>Chosen by the recommendation; a toggle takes it over and sets it back to 0.</summary>
    public int recommendBoosetIID { get; set; }

    // Levels of the classic board that play themselves: which, how often, how fast.
    public int AutoPlayStartLevel { get; set; } = 1;
    public int AutoPlayEndLevel { get; set; } = 100;
    public int AutoPlayRepeatCount { get; set; } = 1;
    public int AutoCurrentRepeatCount { get; set; } = 1;
    public int AutoPlayTimeScale { get; set; } = 5;

    public OrderedDictionary<BOOSTER_IID, START_BOOSTER_DATA> NormalBoosters { get; } = [];
    public OrderedDictionary<BOOSTER_IID, START_BOOSTER_DATA> PartyTimeBoosters { get; } = [];

    public bool HasPartyTimeBooster => PartyTimeBoosters.Count > 0;

    public void AddBooster(START_BOOSTER_DATA booster) => NormalBoosters[booster.iid] = booster;

    public void AddPartyTimeBooster(START_BOOSTER_DATA booster) => PartyTimeBoosters[booster.iid] = booster;

    public void RemoveBooster(BOOSTER_IID booster) => NormalBoosters.Remove(booster);

    public void AllClearBooster()
    {
        NormalBoosters.Clear();
        PartyTimeBoosters.Clear();
    }
}
