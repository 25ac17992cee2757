using Gildbrook.Contract.Content;
using Gildbrook.Contract.Events;
using Gildbrook.Contract.Json;
using Gildbrook.Contract.Rules;
using Gildbrook.Contract.Shop;
using Gildbrook.Server.Players;

namespace Gildbrook.Server.Calls;

/// <summary>Offers that come and go with the calendar: the special one, once a round for each player, and the season's.</summary>
internal sealed class CalendarOffers(GameContent content, TimeProvider clock)
{
    private readonly CalendarEvent? _specialOffer = content.Tables.calendar.Find(static row => row.@event == "special offer");
    private readonly CalendarEvent? _season = content.Tables.calendar.Find(static row => row.@event == "seasonal pack");

    /// <summary>0 while there is no special offer for the player.</summary>
    public int CountSecondsLeft(Player player) =>
        FindRunning(_specialOffer) is { } round && player.specialOfferRound != round.Number
            ? (int)(round.End - clock.GetUtcNow()).TotalSeconds
            : 0;

    public void NotePurchase(Player player, string product)
    {
        if (Enum.GetNames<EnumPackageSPOProductList>().Contains(product) && FindRunning(_specialOffer) is { } round)
            player.specialOfferRound = round.Number;
    }

    /// <summary>A copy of everybody's rules, as they are today.</summary>
    public GameInfoToSave MakeRules()
    {
        GameInfoToSave rules = RecordJson.Read<GameInfoToSave>(RecordJson.Write(content.Rules))!;
        if (_season is not null)
            rules.optionList.Find(static option => option.oid == OptionNumber.HasSeasonPack)?.option_value = FindRunning(_season) is null ? "0" : "1";
        return rules;
    }

    private EventRound? FindRunning(CalendarEvent? row) => row?.FindRunning(clock.GetUtcNow());
}
