namespace Gildbrook.Classic.State;

/// <summary>What leftover moves are worth by the board's own table. The server's table pays, so this one is for developers.</summary>
public static class FinaleCoinDB
{
    /// <summary>For each move, by their number. More moves count like the last entry.</summary>
    private static readonly float[] _coinsPerMove = [0, 30, 28.5f, 27.1f, 25.7f, 24.4f, 23.2f, 22.1f, 21, 19.9f, 18.9f, 18, 17.1f, 16.2f, 15.4f, 14.6f, 14];

    public static float GetCoin(int moveCount) => moveCount > 0 ? _coinsPerMove[Math.Min(moveCount, _coinsPerMove.Length - 1)] * moveCount : 0;
}
