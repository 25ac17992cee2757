namespace Gildbrook.Classic.Lobby.AutoPlay;

/// <param name="Problem">Why the level was neither won nor lost. Empty for a level that was won or lost.</param>
public sealed record AutoPlayResult(int Level, bool IsWon, int Moves, int MovesLeft, string Problem = "")
{
    public string Outcome => Problem.Length > 0 ? Problem : IsWon ? "won" : "lost";
}
