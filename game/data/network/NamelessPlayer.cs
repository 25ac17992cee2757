using Gildbrook.Contract.Calls;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Data.Network;

/// <summary>
/// Handles a player who started offline and has no id yet. The server would assign their requests to the player of this
/// device, so it is first asked whether there is one.
/// </summary>
/// <param name="waiting">New requests.</param>
internal sealed class NamelessPlayer(UnsentRequests unsent, IReadOnlyCollection<NetEvent> waiting)
{
    private bool _isKnown;

    /// <summary>
    /// True when this device turned out to have another player, so that the displayed state is wrong. The game restarts
    /// as soon as possible.
    /// </summary>
    public bool IsWrongPlayer { get; private set; }

    public bool HasMade(NetEvent request) => request.tr_uid.Length == 0 && request is not Net_Login && !_isKnown;

    public void RequestId() => NetworkMessageFunctions.Net_AuthDevice(TakeId);

    /// <summary>Called when another player may follow.</summary>
    public void Forget() => _isKnown = false;

    /// <summary>Restarts the game for the right player, but lets the current level end first.</summary>
    public void RestartIfWrong()
    {
        if (!IsWrongPlayer || SceneController.ThisSceneName == EnumSceneNames.Ingame)
            return;

        IsWrongPlayer = false;
        if (SceneController.ThisSceneName != EnumSceneNames._1_Login)
            SceneController.ResetAndRestartGame();
    }

    /// <summary>
    /// Assigns the waiting requests to the player of this device, unless that player has played before. In that case
    /// the displayed state is wrong, and the game restarts to load the right one.
    /// </summary>
    private void TakeId(Net_AuthDevice_Result.Data player)
    {
        _isKnown = true;
        if (player.tr_uid.Length == 0)
            return;

        if (!player.is_new)
        {
            unsent.DropNameless();
            IsWrongPlayer = true;
            return;
        }

        DataManager.Instance.SetPlayer(player.tr_uid);
        unsent.SetPlayer(player.tr_uid);
        foreach (NetEvent request in waiting)
            request.tr_uid = player.tr_uid;
    }
}
