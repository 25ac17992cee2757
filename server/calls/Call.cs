using Gildbrook.Contract.Calls;
using Gildbrook.Server.Players;

namespace Gildbrook.Server.Calls;

/// <param name="IsMustSend">The game repeats the request until it has a reply, and it may count only once.</param>
/// <param name="Answer">
/// Changes the player and gives the reply. With an error in the reply, no change is stored.
/// </param>
internal sealed record Call(Type RequestType, bool IsMustSend, Func<Player, NetMessage, object> Answer);
