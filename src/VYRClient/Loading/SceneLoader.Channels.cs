using Engine;
using VYRShareLib;

namespace VYRClient;

// Changes zones and channels, and logs in to a channel of the game server.
public partial class SceneLoader
{
    const float ChannelAnswerSeconds = 30;

    /// <summary>Whether the server has accepted a channel change that is not complete yet.</summary>
    bool channelChange;
    /// <summary>Whether the next zone is on another channel, according to the server's session key.</summary>
    bool channelZoneChange;
    Coroutine? _awaitChannelAnswer;

    public List<ChannelInfo> channelList { get; private set; } = [];

    /// <summary>Reason for the last change of zones, for example a quest teleport.</summary>
    public eZoneChangeType zoneType { get; private set; }

    public bool IsChannelChange => channelChange;

    public void SetChannelSceneInfo(eZoneChangeType zoneChangeType) => zoneType = zoneChangeType;

    public void SetChannelChangeComplete()
    {
        channelZoneChange = false;
        channelChange = false;
    }

    [PublicAPI] public static void SendChannelList() => NetworkManager.Instance.SendPacket(new CS_ChannelList());

    public void RecvChannelList(int myChannelNo, List<ChannelInfo> channels) => channelList = channels;

    /// <summary>Requests to leave the zone. Waits if an earlier zone change is still running.</summary>
    public static void ForceSendZoneLeave(eZoneChangeType zoneChangeType)
    {
        if (ZoneUtil.lockSendZoneLeave)
            ZoneUtil.actionWhenUnlockSendZoneLeave += () => __actionSendZoneLeave(zoneChangeType);
        else
            __actionSendZoneLeave(zoneChangeType);
    }

    public void RecvZoneLeave(eZoneChangeType zoneChangeType)
    {
        ZonePacketHandler.ZoneClearData(enterZoneId);
        zoneType = zoneChangeType;
        if (zoneChangeType == eZoneChangeType.GoLobby)
        {
            ZonePacketHandler.ClearMyData();
            LoadScene(eSceneType.Lobby, zoneId: 0);
        }
        else
        {
            ZoneUtil.SendZoneInfoRequest();
        }
    }

    /// <summary>Enters the next zone. If <paramref name="sessionKey"/> belongs to another channel, changes the channel first.</summary>
    public void RecvZoneInfoRequest(string? sessionKey)
    {
        var session = new SessionInfo();
        try
        {
            session.SetSessionKey(sessionKey);
        }
        catch (FormatException)
        {
            // An unreadable key leaves session.id at 0, which usually causes a channel change.
        }
        // Compares the channels, because a session's id is the number of its channel.
        channelZoneChange = session.id != NetworkManager.Instance.channelId;
        if (channelZoneChange)
            SendChannelChange();
        else
            ZoneUtil.SendZoneEnter(eZoneChangeType.None);
    }

    public static void SendChannelChange()
    {
        if (Instance.mSceneType == eSceneType.Zone && ZonePlayer.OwnCharacter != null)
            ZonePlayer.Instance.MoveStop(bSendPacket: true);
        NetworkManager.Instance.SendPacket(new CS_ChannelChange());
        Instance.AwaitChannelAnswer();
    }

    /// <summary>Removes all other characters, and logs out of the channel. <see cref="OnChannelClosed"/> connects to the new one.</summary>
    public void RecvChannelChange(string? sessionKey)
    {
        var network = NetworkManager.Instance;
        if (SessionInfo.ReadKey(sessionKey) is null)
        {
            NetworkManager.ShowNetErrRestartAppPopup();
            return;
        }
        network.sessionInfo.SetSessionKey(sessionKey);
        channelChange = true;
        if (mSceneType == eSceneType.Zone && ZoneManager.IsInstall)
            ZoneManager.Instance.RemoveAllCharacterWithoutPC();
        network.onClosed = OnChannelClosed;
        network.SendChannelLogout(eChannelLogoutType.ChannelChange);
        AwaitChannelAnswer();
        RefreshHudButtons();
    }

    /// <param name="id">login id; if empty, the player's own id and the current session's key are sent</param>
    /// <param name="zoneId">not used</param>
    /// <param name="key">session key; ignored if <paramref name="id"/> is empty</param>
    public static void SendChannelLogin(string id, int zoneId, string? key)
    {
        var network = NetworkManager.Instance;
        var pk = new CS_ChannelLogin
        {
            loginId = id.Length > 0 ? id : GameManager.UserLoginID,
            sessionKey = id.Length > 0 ? key : network.sessionInfo.key,
            clientVersion = GameConfig.System.buildVersion,
            clientDeviceName = Environment.MachineName,
        };
        network.SetPlatformInfo(pk);
        network.SendPacket(pk);
        Instance.AwaitChannelAnswer();
    }

    public static void SendChannelLoginDelay(float seconds) =>
        Instance.StartCoroutine(CoroutineUtil.DelayRoutine(seconds, () => SendChannelLogin(id: "", zoneId: 0, key: "")));

    /// <summary>Stops the timeout of a channel request, after its reply or a lost connection.</summary>
    public void ForgetChannelAnswer() => _awaitChannelAnswer?.Stop();

    public void RecvChannelMove() => ZoneUtil.SendZoneEnter(eZoneChangeType.None);

    public void OnZoneEnterSuccess(SC_ZoneEnter recv)
    {
        if (recv.result != eCommonResult.Success)
            return;
        SetChannelChangeComplete();
        GlobalPacketHandler.ZoneChange(recv);
    }

    void OnChannelClosed()
    {
        var network = NetworkManager.Instance;
        network.ConnectServer(OnChannelConnected, network.OnGameClosed, network.OnGameError);
    }

    void OnChannelConnected(bool result)
    {
        if (result)
            SendChannelLogin(id: "", zoneId: 0, key: "");
        else if (mSceneType != eSceneType.Login)
            LoadScene(eSceneType.Login, zoneId: 0);
    }

    /// <summary>Restarts the timeout of a channel request.</summary>
    void AwaitChannelAnswer()
    {
        _awaitChannelAnswer?.Stop();
        _awaitChannelAnswer = StartCoroutine(CoroutineUtil.DelayRoutine(ChannelAnswerSeconds, NetworkManager.ShowNetErrRestartAppPopup));
    }
}
