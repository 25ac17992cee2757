using Gildbrook.Contract.Home;

namespace Gildbrook.Contract.Calls;

public sealed class Net_EpisodeProgressInfo() : NetEvent(false, Enum_NetMessageType.episode_progress_info, "/episode/info")
{
    /// <summary>Version of the newest altered slot that the sender knows.</summary>
    public uint slot_version;
}

/// <inheritdoc cref="Net_Login_Result{TUser,TGame}"/>
public sealed class Net_EpisodeProgressInfo_Result<TProgress> : Net_ResultBase where TProgress : EpisodeProgressToSave, new()
{
    public TProgress data = new();
    public AlteredDecorationItemSlotInfo[] renewedSlotInfo = [];
}
