using Gildbrook.Contract.Shop;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Lobby.Rewards.Effects;

namespace Gildbrook.Game.Lobby.League;

/// <summary>Lets pictures fly to a place in the lobby, above everything that is open.</summary>
internal static class LobbyFlight
{
    private const float Pause = 0.35f;

    /// <summary>Seconds until an item has landed.</summary>
    public const float Length = Pause + CommonEffectManager.GainSeconds;

    /// <summary>Lets an item fly: hearts to the lives, all others to the button of the next level.</summary>
    public static void FlyItem(ItemAmount item, Vector2 from)
    {
        bool isHeart = item.IsLife || item.IsUnlimitedLife;
        UILobbyMain? lobby = UILobbyMain.Instance;
        (SceneObject? target, string sound) =
            isHeart ? (lobby?.LifeIcon, SoundNames.SFX_GET_LIFE) : (lobby?.PlayButton, SoundNames.SFX_GET_ITEM);
        Fly(ItemPictures.Of(item.Id), from, target, Pause, () => App.Current.Sound.Play(sound));
    }

    /// <param name="from">Start in world coordinates.</param>
    /// <param name="target">Destination. Null for the middle of the screen's bottom.</param>
    public static void Fly(string picture, Vector2 from, SceneObject? target, float delay, Action onLanded)
    {
        Vector2 end = target?.ToWorld(Vector2.Zero) ?? new Vector2(Screen.Width / 2, 140);
        CommonEffectManager.Instance.AddGetEffectInLobby(picture, from, end, onLanded, delay);
    }
}
