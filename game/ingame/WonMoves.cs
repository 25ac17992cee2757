using Gildbrook.Game.Framework;
using Gildbrook.Game.Lobby.Rewards.Effects;

namespace Gildbrook.Game.Ingame;

/// <summary>Shows the number of won moves flying from the middle of the screen to their counter.</summary>
public static class WonMoves
{
    private const float LandedWidth = 100;

    /// <param name="screen">A box that fills the screen.</param>
    public static void Fly(Box screen, int count, Box counter, Action onLanded)
    {
        AssetEffectType badge = count switch
        {
            2 => AssetEffectType.E_MOVE_2,
            3 => AssetEffectType.E_MOVE_3,
            _ => AssetEffectType.E_MOVE_5,
        };
        CommonEffectManager.Instance.AddGetAssetEffect(
            badge,
            screen.ToWorld(Vector2.Zero),
            counter.ToWorld(Vector2.Zero),
            Land,
            LandedWidth);

        void Land()
        {
            onLanded();
            counter.TweenPunchScale(0.3f, 0.3f, swings: 1);
            screen.App.Sound.Play(SoundNames.SFX_UI_ADD_MOVE_EFFECT);
        }
    }
}
