using Gildbrook.Contract.Player;
using Gildbrook.Contract.Rules;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Data;

/// <summary>The one owner of what the player has and has chosen.</summary>
public sealed class DataManager : Singleton<DataManager>
{
    private readonly LocalGameOption _localOption = new() { Option_BGM = true, Option_SFX = true };
    private readonly UserInfo _myInfo = new();
    private readonly UserStatisticInfo _statisticInfo = new();

    public static UserInfo MyInfo => Instance._myInfo;

    public static UserStatisticInfo StatisticInfo => Instance._statisticInfo;

    public static LocalGameOption LocalOption => Instance._localOption;

    /// <summary>Half of all installations see the intro; one always gets the same answer.</summary>
    public static bool IsIntroOn => DefineValues.DeviceUniqueID.Count(static letter => letter % 2 == 1) % 2 == 0;

    /// <summary>Empty until the server has given the player a number.</summary>
    public static string GetTRUID() => MyInfo.tr_uid;
}
