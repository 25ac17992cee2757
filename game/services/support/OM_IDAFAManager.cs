using Gildbrook.Contract.Support;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Services.Support;

/// <summary>The group that the player is in for advertisers. Nobody asks for another than the first.</summary>
public sealed class OM_IDAFAManager : Singleton<OM_IDAFAManager>
{
    public bool isOn { get; private set; }

    public string myGroup { get; private set; } = "a";

    public void RequestIDFAInfo() => CommonServiceCall.Send<IDFAResponse>(
        CommonServiceCall.Address,
        answer =>
        {
            isOn = answer.success;
            if (answer is { success: true, data: [var first, ..] })
                myGroup = first.user_group;
        },
        new("device_id", DefineValues.DeviceUniqueID),
        new("language", App.Options.Language),
        new(CommonService.CommandField, CommonService.GroupCommand));
}
