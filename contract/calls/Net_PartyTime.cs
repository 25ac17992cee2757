using Gildbrook.Contract.Events;

namespace Gildbrook.Contract.Calls;

public sealed class Net_PartyTime() : NetEvent(false, Enum_NetMessageType.load_piggy_bank, "/ev_one_clear/info");

public sealed class NetPartyTimeResultDataOnLogin : Net_ResultBase
{
    public NetPartyTimeDataOnLogin data = new();
}
