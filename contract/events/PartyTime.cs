namespace Gildbrook.Contract.Events;

/// <summary>State of the party time at login. During it, consecutive wins earn boosters.</summary>
public sealed class NetPartyTimeDataOnLogin
{
    public const int Success = 100;
    public const int LevelFail = 101;
    public const int NotRunning = 103;

    /// <summary>Max number of steps, one for each start booster.</summary>
    public const int MaxSteps = 3;

    public int code;

    /// <summary>Number of consecutive wins.</summary>
    public int oneClearStep;

    /// <summary>Remaining time in seconds.</summary>
    public int oneClearReainTime;
    public int LastStepJustBeforeLoss;
}

/// <summary>State of the party time at the end of a level.</summary>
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

    /// <summary>Remaining time in seconds.</summary>
    public int oneClearReainTime;
}
