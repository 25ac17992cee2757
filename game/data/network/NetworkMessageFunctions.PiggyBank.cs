using Gildbrook.Contract.Calls;
using Gildbrook.Contract.Events;

namespace Gildbrook.Game.Data.Network;

/// <content>The piggy bank.</content>
public static partial class NetworkMessageFunctions
{
    private const int HasPiggyBank = 100;

    /// <summary>Null without an answer.</summary>
    public static void Net_PiggyBankInfo(Action<PiggyBankData?> onComplete) =>
        Ask<Net_PiggyBankResult>(
            new Net_PiggyBank(),
            reply =>
            {
                reply.data.isLoaded = reply.data.code == HasPiggyBank;
                onComplete(reply.data);
            },
            () => onComplete(null));
}
