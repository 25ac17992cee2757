using Gildbrook.Contract.Calls;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Data.Network;

/// <summary>
/// Somebody who began offline, before the server could give him a number. It would take his requests for those of the player of
/// this device, and so is asked first whether there is one.
/// </summary>
/// <param name="waiting">New requests.</param>
internal sealed class NamelessPlayer(UnsentRequests unsent, IReadOnlyCollection<NetEvent> waiting)
{
    private bool _isKnown;

    /// <summary>What is on screen belongs to nobody: the device turned out to have a player. The game starts anew when it can.</summary>
    public bool IsStranger { get; private set; }

    public bool HasMade(NetEvent request) => request.tr_uid.Length == 0 && !_isKnown;

    public void AskForName() => NetworkMessageFunctions.Net_AuthDevice(TakeName);

    /// <summary>The next one may be somebody else.</summary>
    public void Forget() => _isKnown = false;

    /// <summary>A stranger plays his level to its end first.</summary>
    public void GiveWay()
    {
        if (!IsStranger || SceneController.ThisSceneName == EnumSceneNames.Ingame)
            return;

        IsStranger = false;
        if (SceneController.ThisSceneName != EnumSceneNames._1_Login)
            SceneController.ResetAndRestartGame();
    }

    /// <summary>
    /// His requests go to the player of this device, but not when that one has played before: then what is on screen is not the
    /// true state, and the game starts anew and fetches it.
    /// </summary>
    private void TakeName(Net_AuthDevice_Result.Data player)
    {
        _isKnown = true;
        if (player.tr_uid.Length == 0)
            return;

        if (!player.is_new)
        {
            unsent.DropNameless();
            IsStranger = true;
            return;
        }

        unsent.SetPlayer(player.tr_uid);
        foreach (NetEvent request in waiting)
            request.tr_uid = player.tr_uid;
        DataManager.MyInfo.tr_uid = player.tr_uid;
    }
}
