namespace Gildbrook.Game.Previews;

/// <summary>Wins every level at its first turn.</summary>
internal sealed class WinShow : Component
{
    private const float Pause = 0.5f;

    protected override void OnStarted() => StartRoutine(WinAll());

    private static IEnumerator<Wait> WinAll()
    {
        while (true)
        {
            yield return Wait.Until(SkillShow.IsTurn);
            yield return Wait.Seconds(Pause);
            if (SkillShow.FindTurn() is { } engine)
                new BoardConsole(engine).ClearLevel();
        }
    }
}
