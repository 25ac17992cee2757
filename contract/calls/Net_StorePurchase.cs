namespace Gildbrook.Contract.Calls;

/// <summary>
/// Reports to the server that the player has paid in the store. The game grants the purchase itself, but without this
/// report the next login would remove it.
/// </summary>
public sealed class Net_StorePurchase() : NetEvent(true, default, "/store/purchased")
{
    public string product_id = "";

    /// <summary>Identifies the purchase, which counts once however often it is reported.</summary>
    public string transaction_id = "";
}
