namespace Gildbrook.Contract.Calls;

public sealed class Net_PeriodReward() : NetEvent(false, Enum_NetMessageType.period_reward, "/episode_period/reward");
