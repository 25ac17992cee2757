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

    /// <summary>Jewels added per won level.</summary>
    public int piggyEachCoin;

    /// <summary>Jewels needed to open the pig.</summary>
    public int piggyNeedCoin;

    /// <summary>Jewels in the pig.</summary>
    public int piggySavedCoin;
    public float piggyDiscountRate;
}
