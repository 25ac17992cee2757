using Gildbrook.Contract.Player;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Data;

/// <summary>A start booster for the next level, and whether it is free.</summary>
/// <param name="IsUnlimited">Free for any number of levels during a certain time.</param>
public sealed record START_BOOSTER_DATA(BOOSTER_IID iid, bool IsPartyTime = false, bool IsTutorial = false, bool IsUnlimited = false)
{
    public bool IsFree => IsPartyTime || IsTutorial || IsUnlimited;
}

/// <summary>Information about the next level, passed from one scene to another. Not saved.</summary>
public sealed class FenLarkGlobalDataStorage : Singleton<FenLarkGlobalDataStorage>
{
    public LevelDataByFNW? loadLevelDataFNW { get; set; }

    /// <summary>The start boosters as bits: 1 rocket, 2 rainbow, 4 boomerangs.</summary>
    public int boosterFlag => NormalBoosters.Keys.Union(PartyTimeBoosters.Keys).Sum(static booster => 1 << (booster - BOOSTER_IID.ROCKET));

    /// <summary>True when the ad for more moves was watched for the next level. Cleared when the moves have been added.</summary>
    public bool ShownAdd3moveRewardAD { get; set; }

    /// <summary>True when the ad for more moves in a level was used. It is offered once per run.</summary>
    public bool HasGotMoveFromAd { get; set; }

    /// <summary>True when the last level has cost a life, until the lobby has shown that.</summary>
    public bool HasLostLife { get; set; }

    public int levelSuccessTotalCount { get; set; }

    /// <summary>Number of lost levels of the classic board since the last ad.</summary>
    public int levelFailTotalCount { get; set; }

    public int interstitialShowCount { get; set; }
    public bool canShowInterstitialAD { get; set; }

    /// <summary>Id of the recommended booster. Reset to 0 when the start window has selected it.</summary>
    public int recommendBoosetIID { get; set; }

    // Automatic play on the classic board: first level, last level, repetitions and speed.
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
