using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class NetworkManager
{
    const float _pkLockTimeOutLimit_ = 30;
    const float _connectionTimeoutLimit_ = 10;
    const float ZonePingSeconds = 3;
    const float LobbyPingSeconds = 20;
    const long pingTimeoutSeconds = 120 * TimeSpan.TicksPerSecond;

    int lockPacketPrevCount;
    float _pkLockTimeoutdt;
    float _connectionTimeoutdt;
    float _spawnTimeoutdt;
    float pingSendTick;
    Action? _timeoutCallback;

    /// <summary>When the last ping was answered, on <see cref="MonotonicTick"/>; 0 for not yet.</summary>
    long lastPingReceiveTick;

    /// <summary>While set, the time limit of the request locks stands still.</summary>
    public bool lockPacketTimeoutPause { get; set; }

    /// <summary>Requests that wait for the reply that frees them.</summary>
    public int lockPacketCount => EnginePacketBuilder.LockPacketCount;

    /// <summary>Ticks since the start. A change of the device's clock does not touch them.</summary>
    public static long MonotonicTick => (long)(Clock.RealTime * TimeSpan.TicksPerSecond) + 1;

    public void EachFrame()
    {
        UpdateLockScreen();
        UpdateLockTimeout();
        UpdateSpawnTimeout();
        UpdateLostConnection();
        netClient!.Update();
    }

    /// <summary>While the machine slept, no answer could come.</summary>
    protected override void OnPause(bool paused) => lastPingReceiveTick = 0;

    public void InitPacketLock()
    {
        _packetBuilder.ReleaseAllPacketlock();
        lockPacketPrevCount = 0;
        _pkLockTimeoutdt = 0;
        _timeoutCallback = null;
    }

    /// <summary>Called in each frame in which there is a local player.</summary>
    public void SendPing()
    {
        var isDue = AdvancePingTimer(ZonePingSeconds);
        if (!isDue)
            return;
        if (!IsPingTimeOut())
            SendPacket(new CS_Ping { sendTime = VYRLibExtensions.GetCurrentTimeMs() });
        else if (GuildRaidManager.IsGuildRaidZoneCurrentZone())
            ShowNetErrRestartAppPopup();
    }

    /// <summary>Called in each frame of a lobby. The server does not answer this ping, so there is no time limit.</summary>
    public void SendLobbyPing()
    {
        var isDue = AdvancePingTimer(LobbyPingSeconds);
        if (!isDue)
            return;
        lastPingReceiveTick = 0;
        SendPacket(new CS_LobbyPing());
    }

    /// <summary>True once for each time that the server has not answered for too long.</summary>
    public bool IsPingTimeOut()
    {
        if (lastPingReceiveTick == 0 || MonotonicTick - lastPingReceiveTick <= pingTimeoutSeconds)
            return false;
        lastPingReceiveTick = 0;
        return true;
    }

    /// <param name="tick">When the answer came, on <see cref="MonotonicTick"/>.</param>
    public void GetPing(long tick) => lastPingReceiveTick = tick;

    /// <summary>Counts the time since the last ping. True once it is over, and the time begins again.</summary>
    bool AdvancePingTimer(float seconds)
    {
        if (netClient is not { IsValidSession: true })
            return false;
        // On the clock of the time limit: a pause of the game must not look like a lost server.
        pingSendTick += Clock.RealDelta;
        if (pingSendTick <= seconds)
            return false;
        pingSendTick = 0;
        return true;
    }

    void UpdateLockTimeout()
    {
        if (lockPacketCount < 1)
        {
            _pkLockTimeoutdt = 0;
            return;
        }
        if (!lockPacketTimeoutPause)
            _pkLockTimeoutdt += Clock.Delta;
        if (_pkLockTimeoutdt <= _pkLockTimeOutLimit_)
            return;
        _timeoutCallback?.Invoke();
        InitPacketLock();
        NetworkErrorRestartPopup_PacketlockTimeout();
    }

    /// <summary>No request lock guards the wait for the player's own character, and the loading screen would stay for ever.</summary>
    void UpdateSpawnTimeout()
    {
        if (!SceneLoader.IsAwaitingSpawn || !SceneLoader.Instance.zoneLoadingDone || !IsConnected)
        {
            _spawnTimeoutdt = 0;
            return;
        }
        _spawnTimeoutdt += Clock.Delta;
        if (_spawnTimeoutdt <= _pkLockTimeOutLimit_)
            return;
        _spawnTimeoutdt = float.NegativeInfinity;
        NetworkErrorRestartPopup_PacketlockTimeout();
    }
}
