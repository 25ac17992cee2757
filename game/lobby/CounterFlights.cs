using Gildbrook.Game.Framework;
using Gildbrook.Game.Lobby.Rewards.Effects;

namespace Gildbrook.Game.Lobby;

/// <summary>Lets coins, jewels, tickets and lives fly into the counters of the top bar.</summary>
internal sealed class CounterFlights : Box
{
    private const float Pause = 0.6f;
    private const float SecondsBetween = 0.05f;
    private const float SecondsToLand = 2;

    private readonly DrawGroup _group = new();

    public CounterFlights()
        : base("Flights", anchor: Anchor.Fill) => Add(_group);

    public int Order
    {
        set => _group.Order = value;
    }

    /// <summary>Returns the seconds until the last item has landed.</summary>
    public static float FindSeconds(int count) => Pause + (count * SecondsBetween) + SecondsToLand;

    /// <summary>Shows a heap of items below the counter and lets them fly into it.</summary>
    /// <param name="onLanded">Called for each item, with whether it is the first one.</param>
    public IEnumerator<Wait> Fly(string icon, int count, Box counter, Action<bool> onLanded)
    {
        App app = App.Current;
        yield return Wait.Seconds(Pause);
        var flights = new List<RewardFlight>(count);
        Vector2 target = this.ToLocal(counter.ToWorld(Vector2.Zero));
        for (int i = 0; i < count; i++)
        {
            Vector2 place = target + new Vector2(app.LooksRandom.Next(-200, 200), app.LooksRandom.Next(-200, 200) - 500);
            var flight = new RewardFlight(icon, place);
            Add(flight);
            flight.Appear();
            flights.Add(flight);
            yield return Wait.Seconds(0.02f);
        }

        // The last item would otherwise start before it has reached its full size.
        yield return Wait.Seconds(RewardFlight.AppearSeconds);
        bool isFirst = true;
        foreach (RewardFlight flight in flights)
        {
            var place = new Vector2(flight.LocalPosition.X, flight.LocalPosition.Y);
            Vector2 bend = Vector2.Lerp(place, target, 0.4f) + new Vector2((place.X - target.X) * 0.6f, 0);
            float seconds = app.LooksRandom.NextFloat(0.7f, 1f);
            flight.Fly(bend, target, new FlightPace(seconds, Ease.InOutQuad, 0.95f, seconds), () =>
            {
                app.Sound.Play(SoundNames.SFX_COIN_COLLECT);
                onLanded(isFirst);
                isFirst = false;
            });
            yield return Wait.Seconds(SecondsBetween);
        }
    }
}
