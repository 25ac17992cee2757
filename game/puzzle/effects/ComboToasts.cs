namespace Gildbrook.Game.Puzzle.Effects;

/// <summary>Praise for a long cascade.</summary>
internal static class ComboToasts
{
    /// <param name="combo">Follow-up matches of the move.</param>
    /// <param name="isAwaited">The level ends after it, so it must be seen.</param>
    public static void Show(int combo, bool isAwaited)
    {
    }

    public static void ShowShuffle()
    {
    }
}
