using Gildbrook.Contract.Shop;
using Gildbrook.Game.Framework;
using Gildbrook.Game.Lobby.Rewards;

namespace Gildbrook.Game.Lobby.League;

/// <summary>Pictures that fly to a place of the lobby, above everything that is open.</summary>
internal static class LobbyFlight
{
    /// <summary>Above the popups and the top bar.</summary>
    private const int Order = 13;
    private const float PictureSize = 112;
    private const float Pause = 0.35f;
    private const float Seconds = 0.9f;

    /// <summary>Seconds until an item has landed.</summary>
    public const float Length = Pause + Seconds;

    /// <summary>Hearts fly to the lives, all else to the way into the next level.</summary>
    public static void FlyItem(ItemAmount item, Vector2 from)
    {
        bool isHeart = item.IsLife || item.IsUnlimitedLife;
        UILobbyMain? lobby = UILobbyMain.Instance;
        Fly(ItemPictures.Of(item.Id), from, isHeart ? lobby?.LifeIcon : lobby?.PlayButton, Pause, onLanded: null);
    }

    /// <param name="from">In the world.</param>
    /// <param name="target">The middle of the screen's foot when there is none.</param>
    public static void Fly(string picture, Vector2 from, SceneObject? target, float delay, Action? onLanded)
    {
        var canvas = App.Current.Scenes.Add(new Canvas("Flight", Order));
        Vector2 start = canvas.ToLocal(from);
        Vector2 end = target is null ? new Vector2(0, -400) : canvas.ToLocal(target.ToWorld(Vector2.Zero));
        var flight = new RewardFlight(picture, start, PictureSize) { Spins = false };
        canvas.Add(flight);
        flight.Appear();
        canvas.TweenNothing(delay).OnEnd(() => flight.Fly(Vector2.Lerp(start, end, 0.3f) + new Vector2(0, 140), end, Seconds, Ease.InSine, () =>
        {
            App.Current.Sound.Play(SoundNames.SFX_COIN_COLLECT);
            onLanded?.Invoke();
            canvas.TweenNothing(1).OnEnd(canvas.Destroy);
        }));
    }
}
