using Engine;
using VYRShareLib;

namespace VYRClient;

// Handles messages about entering a zone or the lobby, changing the channel, and reconnecting.
public partial class GlobalPacketHandler
{
    const int MaxZoneEnterFailures = 3;

    /// <summary>Failed attempts in a row to enter a zone. At <see cref="MaxZoneEnterFailures"/>, the player returns to the lobby.</summary>
    static int _zoneEnterFailures;

    public static void ForgetZoneEnterFailures() => _zoneEnterFailures = 0;

    [Packet(4001, typeof(SC_ZoneEnter))]
    public void Process_SC_ZONE_ENTER(IPacket packet)
    {
        var recv = (SC_ZoneEnter)packet;
        NetworkManager.Instance.InitPacketLock();
        GameTime.Initialize();
        if (recv.result == eCommonResult.Success)
        {
            ForgetZoneEnterFailures();
            SceneLoader.Instance.OnZoneEnterSuccess(recv);
            return;
        }
        var isFinal = recv.result is eCommonResult.InternalError or eCommonResult.Duplication or eCommonResult.InvalidZone
            or eCommonResult.ExistenceActorToZoneEnter or eCommonResult.FailEnterZoneNotFoundSession;
        if (!isFinal)
            _zoneEnterFailures++;
        if (isFinal || _zoneEnterFailures >= MaxZoneEnterFailures)
            ReturnToLobby(recv.result);
        else
            // Tries to enter the zone again.
            NetworkManager.Instance.SendPacket(new CS_ZoneInfoRequest());

        TellRefusal(recv.result);
    }

    static void TellRefusal(eCommonResult reason)
    {
        if (reason == eCommonResult.FailReCaptha)
            GameManager.ShowRecaptchaFailPopup(GameManager.RecaptchaAtZoneEnter);
        else
            PacketMsgHandler.ShowMsg(nameof(SC_ZoneEnter), reason);
    }

    static void ReturnToLobby(eCommonResult reason)
    {
        if (SceneLoader.Instance.mSceneType == eSceneType.Lobby)
        {
            AllowStartFromLobby();
        }
        else
        {
            // Shows the error again in the lobby, because this scene is about to unload.
            LobbyManager.onLobbyScene = () => TellRefusal(reason);
        }
        // Loads the lobby. If the player is already there, only clears the id of the zone to enter.
        SceneLoader.Instance.LoadScene(eSceneType.Lobby, zoneId: 0);
    }

    /// <summary>Lets a player who is still in the lobby try to enter a zone again.</summary>
    static void AllowStartFromLobby()
    {
        foreach (var lobby in VYRExtensions.GetComponentsInScene<LobbyManager>())
            lobby.OnZoneRefused();
    }

    /// <summary>Loads the zone into which the server has let the character.</summary>
    public static void ZoneChange(SC_ZoneEnter recv)
    {
        if (recv.result != eCommonResult.Success)
            return;
        var account = AccountInfo.Instance;
        var character = recv.userCharacter;
        if (character is not null)
            account.charGuId = character.id;
        NetworkManager.Instance.SetEnterZone();
        SceneLoader.Instance.LoadScene(eSceneType.Zone, recv.zoneId);
        // Id 0 stands for no character.
        if (character is { id: not 0 })
            account.AddMyCharacter(character);
        ContentsManager.Instance.OnZoneEnter(recv);
        if (character is not null && account.GetCurrentCharaceter() is { } current)
            current.lastZoneId = character.lastZoneId;
    }

    [Packet(1107, typeof(SC_ZoneInfoRequest))]
    public void Process_SC_ZONEINFO_REQUEST(IPacket packet)
    {
        var recv = (SC_ZoneInfoRequest)packet;
        if (recv.result == eCommonResult.Success)
        {
            SceneLoader.Instance.RecvZoneInfoRequest(recv.sessionKey);
            return;
        }
        ZoneUtil.RestoreWhenZoneLeaveFail();
        PacketMsgHandler.ShowMsg(recv);
    }

    [Packet(6001, typeof(SC_LobbyEnter))]
    public void Process_SC_LOBBY_ENTER(IPacket packet)
    {
        var result = ((SC_LobbyEnter)packet).result;
        if (result == eCommonResult.Success)
            SceneLoader.Instance.LoadScene(eSceneType.Lobby, zoneId: 0);
        else
            VYRExtensions.DebugLog_eCommonResult(nameof(SC_LobbyEnter), result, failedInfo: null);
    }

    /// <summary>Leaves the zone if the event moves the player to another zone, unless <see cref="ZoneUtil.lockSendZoneLeave"/> is set.</summary>
    [Packet(6101, typeof(SC_SyncEvent))]
    public void Process_SC_SYNC_EVENT(IPacket packet)
    {
        var recv = (SC_SyncEvent)packet;
        if (recv.result != eCommonResult.Success)
            VYRExtensions.DebugLog_eCommonResult($"{nameof(SC_SyncEvent)} {recv.eventName} {recv.eventId}", recv.result, recv.failedInfo);
        else if (recv.syncTaskType == eSyncTaskType.ZoneTo && !ZoneUtil.lockSendZoneLeave)
            SceneLoader.ForceSendZoneLeave(eZoneChangeType.None);
    }

    [Packet(6105, typeof(SC_SyncEventFieldLayerLeave))]
    public void Process_SC_SYNC_EVENT_FIELDLAYER_LEAVE(IPacket packet)
    {
        if (((SC_SyncEventFieldLayerLeave)packet).result == eCommonResult.Success
            && UIManager.Find<WidgetHudBtn>() is { } buttons)
            buttons.OnExitFieldLayer();
    }

    [Packet(1101, typeof(SC_ChannelList))]
    public void Process_SC_CHANNEL_LIST(IPacket packet)
    {
        var recv = (SC_ChannelList)packet;
        if (recv.result == eCommonResult.Success)
            SceneLoader.Instance.RecvChannelList(recv.myChannelNo, recv.channelList);
        else
            VYRExtensions.DebugLog_eCommonResult(nameof(SC_ChannelList), recv.result, failedInfo: null);
    }

    [Packet(1103, typeof(SC_ChannelChange))]
    public void Process_SC_CHANNEL_CHANGE(IPacket packet)
    {
        var recv = (SC_ChannelChange)packet;
        SceneLoader.Instance.ForgetChannelAnswer();
        if (recv.result == eCommonResult.Success)
            SceneLoader.Instance.RecvChannelChange(recv.sessionKey);
        else if (recv.result == eCommonResult.FailReCaptha)
            GameManager.ShowRecaptchaFailPopup(GameManager.RecaptchaAtChannelChange);
        else
            NetworkManager.ShowNetErrRestartAppPopup();
    }

    [Packet(1105, typeof(SC_ChannelLogin))]
    public void Process_SC_CHANNLE_MOVE(IPacket packet)
    {
        var result = ((SC_ChannelLogin)packet).result;
        SceneLoader.Instance.ForgetChannelAnswer();
        if (result == eCommonResult.Success)
            SceneLoader.Instance.RecvChannelMove();
        else if (result == eCommonResult.RetryChannelEnter)
            SceneLoader.SendChannelLoginDelay(seconds: 1);
        else
            NetworkManager.ShowNetErrRestartAppPopup();
    }

    /// <summary>Handles the reply to a reconnection during the game.</summary>
    [Packet(1010, typeof(SC_LoginFastGameServer))]
    public void Proccess_SC_LOGINFASTGAMESERVER(IPacket packet)
    {
        var recv = (SC_LoginFastGameServer)packet;
        if (recv.result != eCommonResult.Success)
        {
            NetworkManager.Instance.onNetworkError = null;
            NetworkManager.Instance.onClosed = null;
            NetworkManager.InsistOnRestart("UITitle_MsgNoConnectGameServer1");
            return;
        }
        switch (SceneLoader.Instance.mSceneType)
        {
            case eSceneType.Zone when SceneLoader.IsAwaitingSpawn:
                // Replaces the quests, because messages about them may have been lost.
                QuestManager.Instance.RefreshList(recv.questList);
                ZoneUtil.SendZoneInfoRequest();
                break;
            // Returns a dead character to the lobby, after a message box.
            case eSceneType.Zone when ZonePlayer.OwnCharacter is { } own && own.GetCharacterAi().IsDead():
                if (UIZoneHUD.GetInstance() is { } hud)
                    hud.CancelRestartPopup();
                // Allows a new request to leave the zone, because the reply to an earlier request may be lost.
                ZoneUtil.ForgetZoneLeave();
                ShowBox("UINetworkErrorReturnLobbyMsg", () => ZoneUtil.SendZoneLeave(eZoneChangeType.GoLobby));
                break;
            case eSceneType.Zone:
                UIZoneHUD.EnableWidgetUI(enable: true, exceptTypes: null);
                QuestManager.Instance.RefreshList(recv.questList);
                // Marks the following CS_ZoneActorCheck as sent after a reconnection, not after a pause.
                GameManager.Instance.fastLoginRunning = true;
                GameManager.Instance.appPauseActorChecking = false;
                NetworkManager.Instance.SendPacket(new CS_ZoneActorCheck());
                break;
            case eSceneType.Lobby:
                AllowStartFromLobby();
                break;
            default:
                SceneLoader.Instance.LoadScene(eSceneType.Lobby, zoneId: 0);
                break;
        }
    }

    internal static void ShowBox(string textKey, Action onOk) => ConfirmDialog.RequireAnswer(
        PopUpMessageBox.Show(Localization.Get("UIConfirm")!, Localization.Get(textKey)!, PopUpMessageBox.ePopupType.Ok, (_, _) => onOk()));
}
