namespace Gildbrook.Contract.Events;

public sealed class PiggyBankData
{
    public const int Present = 100;

    /// <summary>Set by the game when <see cref="code"/> was <see cref="Present"/>. Not sent by the server.</summary>
    public bool isLoaded;
    public int code;
    public int pid;

    /// <summary>Size of the pig, 1 to 3.</summary>
    public int piggyNum;

    /// <summary>Jewels added per won level, needed to fill the pig, and saved so far.</summary>
    public int piggyEachCoin;
    public int piggyNeedCoin;
    public int piggySavedCoin;
    public float piggyDiscountRate;
}
