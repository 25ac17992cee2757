using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Ingame;

/// <summary>The badge of moves that the player has won, on its way from the middle of the screen to their counter.</summary>
public static class WonMoves
{
    private const float ShownSeconds = 1.53f;
    private const float FlightSeconds = 0.5f;
    private const float Sag = 250;

    /// <param name="screen">It fills the screen; the badge lies on it.</param>
    public static void Fly(Box screen, int count, Box counter, Action? onLanded = null)
    {
        var badge = new Box("Won moves", size: (200, 200)) { new Image($"badge_moves_{count}") { TakesPointer = false } };
        screen.Add(badge);
        badge.LocalScale = new Vector3(0.4f, 0.4f, 1);
        badge.TweenScale(1.2f, 0.3f).Ease(Ease.OutBack);
        badge.TweenScale(0.5f, FlightSeconds).Delay(ShownSeconds);
        var target = new Vector3(screen.ToLocal(counter.ToWorld(Vector2.Zero)), 0);
        badge.TweenPath([(target / 2) - new Vector3(0, Sag, 0), target], FlightSeconds).Delay(ShownSeconds).Ease(Ease.InCubic).OnEnd(() =>
        {
            badge.Destroy();
            onLanded?.Invoke();
            counter.TweenPunchScale(0.3f, 0.3f, swings: 1);
            screen.App.Sound.Play(SoundNames.SFX_UI_ADD_MOVE_EFFECT);
        });
    }
}
