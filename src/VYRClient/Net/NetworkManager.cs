using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Manages the client's connection to the login server or a game server.</summary>
public partial class NetworkManager : SingletonComponentDontDestroy<NetworkManager>, IEachFrame
{
    public enum eConnectState { Connect, Disconnect, Error }

    EnginePacketBuilder _packetBuilder = null!;
    PacketHookSubject _receivePacketHookSubject = null!;
    PacketHookSubject _sendPacketHookSubject = null!;
    string serverIP = "127.0.0.1";
    int serverPort = 30001;
    bool isLogined;
    bool enterZone;

    /// <summary>Key and game server of the signed-in account's session. Stays set when the connection ends.</summary>
    public SessionInfo sessionInfo;

    /// <summary>Text of the last error message from the server.</summary>
    public string lastError = "";
    public string userID = "test";

    public EngineNetClient? netClient { get; private set; } = new();
    public eConnectState connectState { get; private set; } = eConnectState.Disconnect;
    public string gameServerName { get; set; } = "";
    public int lastServerGroupId { get; set; }
    public eServerCustomConfig serverCustomConfig { get; set; }
    public bool isReviewServer { get; set; }

    /// <summary>Runs when the client has connected. The argument is false if the connection has already ended.</summary>
    public Action<bool>? onConnected { get; set; }
    public Action? onClosed { get; set; }
    public Action<string>? onNetworkError { get; set; }

    public bool IsConnected => netClient is { IsConnected: true };
    public int channelId => sessionInfo.id;
    public bool IsPVPServer => serverCustomConfig == eServerCustomConfig.PVPCustom;

    public bool IsLogined { get => isLogined; set => isLogined = value; }

    [PublicAPI] public bool IsEnterZone() => enterZone;

    public void SetEnterZone()
    {
        enterZone = true;
        lastPingReceiveTick = 0;
    }

    /// <summary>Begins to connect. If a previous session still exists, only closes it and returns false.</summary>
    /// <param name="ip">address of the server; null for the session's game server</param>
    public bool ConnectServer(Action<bool>? connected, Action? closed, Action<string>? error, string? ip = null, int port = 0)
    {
        // Resets _isLobbyLost before the address lookup. Otherwise, OnLobbyError would ignore errors of the lookup.
        _isLobbyLost = false;
        if (ip is not null)
        {
            serverIP = ip.Trim();
            serverPort = port;
        }
        else if (!string.IsNullOrEmpty(sessionInfo.ip))
        {
            serverIP = sessionInfo.ip.Trim();
            serverPort = sessionInfo.port;
        }

        if (string.IsNullOrEmpty(serverIP))
        {
            error?.Invoke("NetworkManager :: 세션 ip가 없습니다!");
            return false;
        }
        if (EngineNetClient.GetIpEndPoint(serverIP, serverPort) is not { } endPoint)
        {
            error?.Invoke("NetworkManager :: serverIp가 dns에서 찾을 수 없습니다. " + serverIP);
            return false;
        }
        onConnected = connected;
        onClosed = closed;
        onNetworkError = error;
        return netClient!.ConnectServer(endPoint);
    }

    public void DisconnectSession(bool forceDisconnect)
    {
        if (!IsConnected && !forceDisconnect)
            return;
        netClient?.Disconnection();
        isLogined = false;
    }

    public void OnConnected(bool result)
    {
        connectState = result ? eConnectState.Connect : eConnectState.Disconnect;
        // Unlocks requests that were made without a connection, and so were never sent.
        if (result)
            InitPacketLock();
        onConnected?.Invoke(result);
    }

    public void OnClosed()
    {
        InitPacketLock();
        connectState = eConnectState.Disconnect;
        StopLocalPlayer();
        onClosed?.Invoke();
    }

    public void OnNetworkError(string error)
    {
        connectState = eConnectState.Error;
        StopLocalPlayer();
        onNetworkError?.Invoke(error);
    }

    public void SendPacket(IPacket ipk) => SendPacket(ipk.Build(), ipk);

    /// <summary>Sends a message. False if there is no connection, or <paramref name="pk"/> is null.</summary>
    /// <param name="pk">the encoded message; null if an earlier request of the same type still awaits its reply</param>
    /// <param name="ipk">the same message before encoding, which is passed to the callbacks on sent messages</param>
    public bool SendPacket(Packet? pk, IPacket ipk)
    {
        if (pk is null || !IsConnected)
            return false;
        netClient!.Send(pk);
        _sendPacketHookSubject.OnPacket(ipk.PacketType, ipk);
        return true;
    }

    /// <summary>Sends a request, and registers a callback for messages with the id <paramref name="hookPacketType"/>.</summary>
    public void SendPacket(IPacket ipk, ushort hookPacketType, PacketHook.PacketCallback hookPacketCallback, PacketHook.ExtendRemoveType extendRemoveType)
    {
        if (IsConnected)
            PacketHookAdd(hookPacketType, hookPacketCallback, extendRemoveType);
        SendPacket(ipk);
    }

    /// <summary>Sends a request, and sets the action that runs when the reply to any request times out.</summary>
    [PublicAPI]
    public void SendPacket(IPacket ipk, Action timeoutAction)
    {
        SendPacket(ipk);
        _timeoutCallback = timeoutAction;
    }

    protected override void OnWake()
    {
        // Keeps empty hook lists, because queued messages may still refer to them.
        _receivePacketHookSubject = new PacketHookSubject(immediatelyClearHookListToPool: false, netClient!.HasPacketAction);
        _sendPacketHookSubject = new PacketHookSubject(immediatelyClearHookListToPool: true, checkerIsActivePacket: null);
        _packetBuilder = new EnginePacketBuilder();
        PacketBuildWrapper.Init(_packetBuilder);
        // Resets the static request locks, which survive a restart within the running program.
        InitPacketLock();
        // Adds GlobalPacketHandler only now, because it needs _receivePacketHookSubject immediately.
        Object.GetOrAdd<GlobalPacketHandler>();
        netClient.onCreatedAsyncEvent += OnCreatedAsyncEvent;
        netClient.onAsyncEvent += OnAsyncEvent;
        netClient.onFailedAsyncEvent += OnFailedAsyncEvent;
    }

    protected override void OnQuit()
    {
        SendChannelLogout(eChannelLogoutType.ChannelLogout);
        netClient?.Close();
        base.OnQuit();
    }

    protected override void OnDestroyed()
    {
        if (netClient is not null)
        {
            SendChannelLogout(eChannelLogoutType.ChannelLogout);
            netClient.Dispose();
            netClient = null;
        }
        base.OnDestroyed();
    }

    static void StopLocalPlayer()
    {
        if (ZonePlayer.IsInstall)
            ZonePlayer.Instance.StopPCAction();
    }

    /// <summary>Requests a move that needs no target player, for example into the party's dungeon.</summary>
    public void SendFollowMove(eFollowType followType) => SendPacket(new CS_FollowMove { followType = followType });

    [PublicAPI]
    public void TestPacketBuildFollowMove(string followUserName, eFollowType followType, int followId) =>
        SendPacket(new CS_FollowMove { followUserName = followUserName, followType = followType, followId = followId });
}
