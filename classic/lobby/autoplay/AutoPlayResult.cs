namespace Gildbrook.Classic.Lobby.AutoPlay;

/// <param name="Problem">Why it has no end; empty for a level that was won or lost.</param>
public sealed record AutoPlayResult(int Level, bool IsWon, int Moves, int MovesLeft, string Problem = "")
{
    public string Outcome => Problem.Length > 0 ? Problem : IsWon ? "won" : "lost";
}
