namespace Gildbrook.Contract.Events;

public sealed class NetPartyTimeDataOnLogin
{
    public int code;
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
