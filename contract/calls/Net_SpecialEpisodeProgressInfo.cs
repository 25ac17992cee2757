using Gildbrook.Contract.Home;

namespace Gildbrook.Contract.Calls;

public sealed class Net_SpecialEpisodeProgressInfo()
    : NetEvent(false, Enum_NetMessageType.episode_special_progress_info, "/episode_period/info");

/// <inheritdoc cref="Net_Login_Result{TUser,TGame}"/>
public sealed class Net_SpecialEpisodeProgressInfo_Result<TProgress> : Net_ResultBase
    where TProgress : SpecialEpisodeProgressToSave, new()
{
    public TProgress data = new();
}
