using Gildbrook.Game.Data;

namespace Gildbrook.Game.Ingame.Start;

/// <summary>
/// Shakes a booster from time to time when the player has one life left and has chosen none. It is the one with the
/// largest stock, or a random one when all have run out.
/// </summary>
internal sealed class BoosterRecommendShake(IReadOnlyList<UIBooster> boosters) : Component
{
    private const float Interval = 3;

    protected override void OnStarted() => StartRoutine(Watch());

    private IEnumerator<Wait> Watch()
    {
        while (true)
        {
            yield return Wait.Seconds(Interval);
            if (DataManager.LifeData.life_count == 1
                && DataManager.UserInfo.GetCurrentGameLevel() >= GameOptionInfo.recommend_ingameitem_level
                && !boosters.Any(static booster => booster.IsOn))
                Choose().Shake();
        }
    }

    private UIBooster Choose()
    {
        UIBooster best = boosters.MaxBy(static booster => (booster.Stock, booster.Iid))!;
        return best.Stock > 0 ? best : boosters[App.LooksRandom.Next(boosters.Count)];
    }
}
