namespace Gildbrook.Contract.Events;

/// <summary>The party time, in which wins in a row earn boosters, as it stands at the login.</summary>
public sealed class NetPartyTimeDataOnLogin
{
    public const int Success = 100;
    public const int LevelFail = 101;
    public const int NotRunning = 103;

    /// <summary>One for each start booster.</summary>
    public const int MostSteps = 3;

    public int code;

    /// <summary>Wins in a row.</summary>
    public int oneClearStep;

    /// <summary>Seconds.</summary>
    public int oneClearReainTime;
    public int LastStepJustBeforeLoss;
}

/// <summary>The party-time part of a level's end.</summary>
public sealed class NetPartyTimeResultDataOnLevelEnd
{
    public bool result;
    public int code;
    public int error;
    public NetPartyTimeDataOnLevelEnd data = new();
}

public sealed class NetPartyTimeDataOnLevelEnd
{
    public int code;
    public bool available;
    public int step;

    /// <summary>Seconds.</summary>
    public int oneClearReainTime;
}
