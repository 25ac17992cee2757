namespace Gildbrook.Contract.Events;

public sealed class PiggyBankData
{
    public const int Present = 100;

    /// <summary>Set by the game: <see cref="code"/> was <see cref="Present"/>.</summary>
    public bool isLoaded;
    public int code;
    public int pid;

    /// <summary>1 to 3.</summary>
    public int piggyNum;

    /// <summary>Jewels for each won level, to fill it, and saved.</summary>
    public int piggyEachCoin;
    public int piggyNeedCoin;
    public int piggySavedCoin;
    public float piggyDiscountRate;
}
