/*
 * Turns each reply of the login server into a call on the login bridge, which runs the next step.
 * A successful SC_Login hands over the server groups, and a successful SC_SelectServerGroup stores
 * the session key that leads to the game server. An account awaiting deletion takes a detour: a
 * restore request, its reply, then a new connection to the same login server. Failures show a
 * message, and those that end the login also reach the bridge, so that it does not go on waiting.
 * The bridge must be set before the first packet arrives.
 */
using System.Globalization;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Handles the servers' replies during the login, and starts the next step.</summary>
public partial class LoginPacketHandler : PacketHandler
{
    /// <summary>
    /// Null until LoginManager.Init calls SetServerBridge. Nearly all handlers use it without a
    /// check.
    /// </summary>
    LoginToGameServerBridge _toGameServerBridge = null!;

    public void SetServerBridge(LoginToGameServerBridge bridge) => _toGameServerBridge = bridge;

    [Packet(1001, typeof(SC_Login))]
    public void Process_SC_LOGIN(IPacket packet)
    {
        // The cast relies on the type named in the Packet attribute, as in the other handlers.
        var recv = (SC_Login)packet;
        if (recv.result == eCommonResult.AccountStateisAbnormal && recv.accountState == eAccountState.withdraw_reserve)
        {
            // Requests to cancel the account's pending deletion.
            _toGameServerBridge.SendPacketAccountRestore(GameManager.UserLoginID);
            // Skips FailLogin, because the login is still going on: Process_SC_ACCOUNT_RESTORE
            // continues or ends it.
            return;
        }
        if (recv.result == eCommonResult.Success)
        {
            OnLogin(recv);
            return;
        }
        switch (recv.result)
        {
            case eCommonResult.AccountStateisAbnormal:
                ShowPopupAccountError(recv.result, recv.accountState, recv.remainAccountDateTime);
                break;
            case eCommonResult.WrongAssetBundleVersion:
                // Restarts only in the callback, after the player has answered the box. The logout
                // must be sent before the session is disconnected, or it could no longer go out.
                ConfirmDialog.RequireAnswer(ShowBox("UI_PopUp_DataVer_Title", Localization.Get("UI_PopUp_DataVer_Msg"), static (_, _) =>
                {
                    NetworkManager.Instance.SendChannelLogout(eChannelLogoutType.ChannelLogout);
                    NetworkManager.Instance.DisconnectSession(forceDisconnect: false);
                    SystemManager.RestartApp();
                }));
                break;
            default:
                PacketMsgHandler.ShowMsg("SC_LOGIN", recv.result, callback: null, appendEnum: true);
                break;
        }
        // Reached by each failed result except the pending deletion, which has returned above.
        FailLogin();
    }

    [Packet(1006, typeof(SC_SelectServerGroup))]
    public void Process_SC_SELECTSERVERGROUP(IPacket packet)
    {
        var recv = (SC_SelectServerGroup)packet;
        var result = recv.result;
        if (result == eCommonResult.Success)
        {
            // Requires a valid session key, because it contains the game server's address.
            if (SessionInfo.ReadKey(recv.newSessionKey) is not null)
            {
                // Ends the wait in the queue as a success, not as a cancellation by the player.
                _toGameServerBridge.StopWaitting(stopByUser: false);
                NetworkManager.Instance.sessionInfo.SetSessionKey(recv.newSessionKey);
                // Reads the account's id from the fifth part of the session key.
                AccountInfo.Instance.uid = int.Parse(recv.GetSessionInfo()![4], CultureInfo.InvariantCulture);
                return;
            }
            Log.Warning("The login server's session key cannot be read");
            // Turns a success with an unreadable key into a failure, so that the code below shows
            // a message and informs the bridge.
            result = eCommonResult.InternalError;
        }
        // These two results get no message box here, but the bridge still receives them below and
        // can react.
        if (result is not (eCommonResult.EnterWaittingList or eCommonResult.FailEnterServerGroup))
            PacketMsgHandler.ShowMsg("SC_SELECT_SERVER_GROUP", result, callback: null, appendEnum: true);
        _toGameServerBridge.OnPacketResultSelectServerGroupFinish(result);
    }

    [Packet(2003, typeof(SC_AccountRestore))]
    public void Process_SC_ACCOUNT_RESTORE(IPacket packet)
    {
        var result = ((SC_AccountRestore)packet).result;
        if (result != eCommonResult.Success)
        {
            PacketMsgHandler.ShowMsg("SC_ACCOUNT_RESTORE", result, callback: null, appendEnum: true);
            FailLogin();
            return;
        }
        var network = NetworkManager.Instance;
        // Removes the handlers before the disconnect, so that this intended close is not treated
        // as a lost connection.
        network.onClosed = null;
        network.onNetworkError = null;
        network.DisconnectSession(forceDisconnect: false);
        // Reconnects only once the player has confirmed the notice. The new login then starts
        // again at Process_SC_LOGIN.
        ConfirmDialog.RequireAnswer(ShowBox("UIMsg_Notice", Localization.Get("UIMemberRestoreSuccess"), (_, _) => _toGameServerBridge.ReconnectLastLoginServer()));
    }

    [Packet(1012, typeof(SC_WaittingInfo))]
    public void Proccess_SC_WAITTING_INFO(IPacket packet)
    {
        var recv = (SC_WaittingInfo)packet;
        if (recv.result == eCommonResult.Success)
            _toGameServerBridge.RefreshUIWaittingRemainCount(recv.remainUserCount);
        else
            PacketMsgHandler.ShowMsg("SC_WAITTING_INFO", recv.result, callback: null, appendEnum: true);
    }

    /// <summary>Does nothing: the client already leaves the queue when it sends <see cref="CS_WaittingCancel"/>.</summary>
    [Packet(1014, typeof(SC_WaittingCancel))]
    public void Proccess_SC_WATTING_CANCEL(IPacket packet) { }

    /// <summary>Only shows errors. The characters' names have already arrived with the server groups.</summary>
    [Packet(1021, typeof(SC_CharacterInAccount))]
    public void Process_SC_CHARACTER_IN_ACCOUNT(IPacket packet)
    {
        var result = ((SC_CharacterInAccount)packet).result;
        if (result != eCommonResult.Success)
            PacketMsgHandler.ShowMsg("SC_CHARACTER_IN_ACCOUNT", result, callback: null, appendEnum: true);
    }

    [Packet(1016, typeof(SC_ServerGroupList))]
    public void Process_SC_SERVER_GROUP_LIST(IPacket packet) =>
        _toGameServerBridge.OnReceiveServergroupList(((SC_ServerGroupList)packet).serverGroupList);

    /// <summary>
    /// Stores the server's data before it calls the bridge, because the bridge's next step may
    /// already depend on it.
    /// </summary>
    void OnLogin(SC_Login recv)
    {
        var system = GameConfig.System;
        // Keeps the earlier value if the server sends none. The same holds for the product version
        // below.
        system.serverVersion = recv.serverVersion ?? system.serverVersion;
        system.serverProductVersion = recv.serverProductVersion ?? system.serverProductVersion;
        NetworkManager.Instance.isReviewServer = recv.isReview;
        if (GameConfig.IsAppstore)
            PlatformManager.Instance.IsAppleRecoverButtonOn = recv.appleRecoverButton;
        AccountInfo.Instance.SetLastLoginDay(recv.lastLoginDateTime);
        // Gives null if no group has the id. With groups 1 and 2 and a last id of 0, the bridge
        // gets the name "" and the config None.
        var last = recv.serverGroupList.Find(group => group.id == recv.lastServerGroupId);
        _toGameServerBridge.OnConnectionPacketResultLoginFinish(success: true, recv.serverGroupList, recv.lastServerGroupId, last?.name ?? "",
            last?.customConfig ?? eServerCustomConfig.None, recv.isWhiteMember);
        GameManager.Instance.SetRecaptchaURL(recv.reCaptchaURL ?? "");
    }

    /// <summary>
    /// Reports failure through the same bridge method as a success, with empty values in place of
    /// the server's data.
    /// </summary>
    void FailLogin() => _toGameServerBridge.OnConnectionPacketResultLoginFinish(success: false, serverGroupList: null, lastServerGroupId: 0, lastServerName: "",
        eServerCustomConfig.None, isWhiteMember: false);

    static void ShowPopupAccountError(eCommonResult result, eAccountState state, DateTime until)
    {
        // The order matters for blocking: the arm with the Taiwan condition must come before the
        // general one, which would otherwise match first. An unlisted state shows both codes as
        // numbers, so result 7 with state 3 reads "errorcode = 7-3".
        var text = state switch
        {
            eAccountState.withdraw_reserve => "", // Process_SC_LOGIN restores the account instead
            eAccountState.withdraw_complete => Localization.Get("UIMemberUnsubscribedUser"),
            eAccountState.blocking when GameConfig.IsTaiwan => Localization.Get("UIMemberBlockedUser02"),
            eAccountState.blocking => Limit("UIMemberBlockedUser"),
            eAccountState.waiting => Limit("UIMemberSuspendedUser"),
            eAccountState.migrationWaitting => Localization.Get("UI_Serverrelocation_waitpopup"),
            _ => $"errorcode = {(int)result}-{(int)state}",
        };
        // An empty text opens no box, but the connection label is cleared in either case.
        if (!string.IsNullOrEmpty(text))
            ShowBox("UIMsg_Notice", text, onResult: null);
        LoginManager.SetConnectionLabel("");

        // Adds the end of the restriction to the message. The invariant culture keeps the slashes,
        // which other cultures would replace with their own date separator.
        string Limit(string key) =>
            Localization.Format("UITitle_MsgDateLimit", Localization.Get(key)!, until.ToString("yy/MM/dd/HH-mm", CultureInfo.InvariantCulture));
    }

    static PopUpMessageBox? ShowBox(string titleKey, string? text, PopUpMessageBox.ResultDelegate? onResult) =>
        PopUpMessageBox.Show(Localization.Get(titleKey), text, PopUpMessageBox.ePopupType.Ok, onResult);
}
