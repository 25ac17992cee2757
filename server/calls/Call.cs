using Gildbrook.Contract.Calls;
using Gildbrook.Server.Players;

namespace Gildbrook.Server.Calls;

/// <param name="IsMustSend">
/// True when the game repeats the request until it gets a reply. The server must then apply it only once.
/// </param>
/// <param name="Handle">Changes the player and returns the reply. When the reply has an error, the change is not stored.</param>
internal sealed record Call(Type RequestType, bool IsMustSend, Func<Player, NetMessage, object> Handle);
