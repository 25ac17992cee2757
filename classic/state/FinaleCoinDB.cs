namespace Gildbrook.Classic.State;

/// <summary>
/// Coins for leftover moves by the classic board's own table. Shown to developers only: players are paid by the
/// server's table.
/// </summary>
public static class FinaleCoinDB
{
    /// <summary>Coins for each leftover move, indexed by the number of moves. Larger numbers use the last entry.</summary>
    private static readonly float[] _coinsPerMove =
        [0, 30, 28.5f, 27.1f, 25.7f, 24.4f, 23.2f, 22.1f, 21, 19.9f, 18.9f, 18, 17.1f, 16.2f, 15.4f, 14.6f, 14];

    public static float GetCoin(int moveCount) =>
        moveCount > 0 ? _coinsPerMove[Math.Min(moveCount, _coinsPerMove.Length - 1)] * moveCount : 0;
}
