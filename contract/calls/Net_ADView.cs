namespace Gildbrook.Contract.Calls;

public sealed class Net_ADView() : NetEvent(false, Enum_NetMessageType.ad_reward, "/ad/view")
{
    public TO_SERVER_LOG_ADID aid;
}

public enum TO_SERVER_LOG_ADID
{
    ADD_3_MOVE = 1,
    ADD_COIN = 2,
    ADD_LIFE_5 = 3,
    INTERSTITIAL = 4,
}
