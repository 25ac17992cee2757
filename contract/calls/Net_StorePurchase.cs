namespace Gildbrook.Contract.Calls;

/// <summary>
/// The store's notice that a player has paid. The game grants a purchase itself; without this notice the next login
/// would take it back.
/// </summary>
public sealed class Net_StorePurchase() : NetEvent(true, default, "/store/purchased")
{
    public string product_id = "";

    /// <summary>Counts once, however often the notice arrives.</summary>
    public string transaction_id = "";
}
