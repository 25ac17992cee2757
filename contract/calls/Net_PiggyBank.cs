using Gildbrook.Contract.Events;

namespace Gildbrook.Contract.Calls;

public sealed class Net_PiggyBank() : NetEvent(false, Enum_NetMessageType.load_piggy_bank, "/ev_piggy_bank/info");

public sealed class Net_PiggyBankResult : Net_ResultBase
{
    public PiggyBankData data = new();
}
