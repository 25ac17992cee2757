using Gildbrook.Contract.Content;
using Gildbrook.Contract.Events;
using Gildbrook.Contract.Json;
using Gildbrook.Contract.Rules;
using Gildbrook.Contract.Shop;
using Gildbrook.Server.Players;

namespace Gildbrook.Server.Calls;

/// <summary>
/// Offers that depend on the calendar: the special offer, which each player can take once per round, and the season
/// pack.
/// </summary>
internal sealed class CalendarOffers(GameContent content)
{
    private readonly CalendarEvent? _specialOffer = content.Tables.FindEvent(CalendarEvent.SpecialOffer);
    private readonly CalendarEvent? _season = content.Tables.FindEvent(CalendarEvent.SeasonPack);

    /// <summary>Returns 0 when there is no special offer for the player.</summary>
    public int CountSecondsLeft(Player player) =>
        _specialOffer?.FindRunning(player.Now) is { } round
            && !round.Is(player.specialOfferRound) ? player.CountSecondsTo(round.End) : 0;

    public void RecordPurchase(Player player, string product)
    {
        if (Enum.GetNames<EnumPackageSPOProductList>().Contains(product) && _specialOffer?.FindRunning(player.Now) is { } round)
            player.specialOfferRound = round.Id;
    }

    /// <summary>Returns a copy of the general rules with today's offers for the player.</summary>
    public GameInfoToSave MakeRules(Player player)
    {
        GameInfoToSave rules = RecordJson.Read<GameInfoToSave>(RecordJson.Write(content.Rules))!;
        if (_season is null)
            return rules;

        int secondsLeft = _season.FindRunning(player.Now) is { } round ? player.CountSecondsTo(round.End) : 0;
        rules.optionList.Find(static option => option.oid == OptionNumber.HasSeasonPack)?.option_value = secondsLeft > 0 ? "1" : "0";
        rules.optionList.Add(new OptionInfo { oid = OptionNumber.SeasonPackSeconds, option_value = $"{secondsLeft}" });
        return rules;
    }
}
