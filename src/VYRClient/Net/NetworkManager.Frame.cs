using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class NetworkManager
{
    const float _pkLockTimeOutLimit_ = 30;
    const float _connectionTimeoutLimit_ = 10;
    const float ZonePingSeconds = 3;
    const float LobbyPingSeconds = 20;
    /// <summary>Time limit for ping replies. Despite the name, in ticks of <see cref="MonotonicTick"/>, not in seconds.</summary>
    const long pingTimeoutSeconds = 120 * TimeSpan.TicksPerSecond;

    int lockPacketPrevCount;
    float _pkLockTimeoutdt;
    float _connectionTimeoutdt;
    float _spawnTimeoutdt;
    float pingSendTick;
    Action? _timeoutCallback;

    /// <summary>Time of the last ping reply, as <see cref="MonotonicTick"/>. 0 turns the timeout off.</summary>
    long lastPingReceiveTick;

    /// <summary>Whether the time limit for replies is paused.</summary>
    public bool lockPacketTimeoutPause { get; set; }

    /// <summary>Number of request types that are locked, usually until a reply arrives.</summary>
    public int lockPacketCount => EnginePacketBuilder.LockPacketCount;

    /// <summary>Ticks since the program started. A change of the device's clock does not affect them.</summary>
    public static long MonotonicTick => (long)(Clock.RealTime * TimeSpan.TicksPerSecond) + 1;

    public void EachFrame()
    {
        UpdateLockScreen();
        UpdateLockTimeout();
        UpdateSpawnTimeout();
        UpdateLostConnection();
        netClient!.Update();
    }

    /// <summary>Turns the ping timeout off until the next reply, since none can arrive while the machine sleeps.</summary>
    protected override void OnPause(bool paused) => lastPingReceiveTick = 0;

    public void InitPacketLock()
    {
        _packetBuilder.ReleaseAllPacketlock();
        lockPacketPrevCount = 0;
        _pkLockTimeoutdt = 0;
        _timeoutCallback = null;
    }

    /// <summary>Sends a ping if it is due, unless an earlier ping has timed out.</summary>
    public void SendPing()
    {
        var isDue = AdvancePingTimer(ZonePingSeconds);
        if (!isDue)
            return;
        var hasTimedOut = IsPingTimeOut();
        if (!hasTimedOut)
            SendPacket(new CS_Ping { sendTime = VYRLibExtensions.GetCurrentTimeMs() });
        // Shows the restart box after a ping timeout, but only in a guild raid.
        else if (GuildRaidManager.IsGuildRaidZoneCurrentZone())
            ShowNetErrRestartAppPopup();
    }

    /// <summary>Sends a ping if it is due. The server does not reply to lobby pings.</summary>
    public void SendLobbyPing()
    {
        var isDue = AdvancePingTimer(LobbyPingSeconds);
        if (!isDue)
            return;
        // Turns the ping timeout off, because the server does not reply to lobby pings.
        lastPingReceiveTick = 0;
        SendPacket(new CS_LobbyPing());
    }

    /// <summary>Whether pings have timed out. True only once for each timeout.</summary>
    public bool IsPingTimeOut()
    {
        // Despite its name, pingTimeoutSeconds is in ticks.
        if (lastPingReceiveTick == 0 || MonotonicTick - lastPingReceiveTick <= pingTimeoutSeconds)
            return false;
        lastPingReceiveTick = 0;
        return true;
    }

    /// <summary>Stores the arrival time of a ping reply.</summary>
    /// <param name="tick">in ticks of <see cref="MonotonicTick"/></param>
    public void GetPing(long tick) => lastPingReceiveTick = tick;

    /// <summary>Advances the ping timer. If a ping is due, resets the timer and returns true.</summary>
    bool AdvancePingTimer(float seconds)
    {
        if (netClient is not { IsValidSession: true })
            return false;
        // Uses real time, so that pings continue while the game is paused.
        pingSendTick += Clock.RealDelta;
        if (pingSendTick <= seconds)
            return false;
        pingSendTick = 0;
        return true;
    }

    /// <summary>Shows the restart box if requests have been awaiting replies without interruption for <see cref="_pkLockTimeOutLimit_"/> seconds.</summary>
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

    /// <summary>Shows the restart box if the player's character does not appear in time.</summary>
    void UpdateSpawnTimeout()
    {
        if (!SceneLoader.IsAwaitingSpawn || !SceneLoader.Instance.zoneLoadingDone || !IsConnected)
        {
            _spawnTimeoutdt = 0;
            return;
        }
        _spawnTimeoutdt += Clock.Delta;
        // Applies the time limit for server replies to the spawn.
        if (_spawnTimeoutdt <= _pkLockTimeOutLimit_)
            return;
        // Prevents a second restart box in the next frame.
        _spawnTimeoutdt = float.NegativeInfinity;
        NetworkErrorRestartPopup_PacketlockTimeout();
    }
}
