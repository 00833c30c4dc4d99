/*
 * Tests NetworkManager over a scripted server: packet locks, reconnection, pings, logout and the
 * binding of message handlers. Enter connects with the callbacks of a scene and empties the
 * server's list, so a test sees only the messages that it causes itself. Time passes only through
 * Frames and Seconds, which makes limits such as the 30-second wait for a reply exact and quick to
 * test. A request holds a lock until it is answered or given up, and many tests check that this
 * count returns to zero.
 */
using System.Net.Sockets;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class NetworkManagerTests : UIGame
{
    readonly PipeServer _server = new();

    static NetworkManager Network => NetworkManager.Instance;

    public override void Dispose()
    {
        _server.Dispose();
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>Connects with the callbacks that the game uses in the given scene.</summary>
    void Enter(eSceneType scene)
    {
        UIManager.Instance.InitUI();
        SceneLoader.Instance.mSceneType = scene;
        SceneLoader.Instance.zoneLoadingDone = scene == eSceneType.Zone;
        Assert.True(scene == eSceneType.Lobby
            ? Network.ConnectServer(connected: null, Network.OnLobbyClosed, Network.OnLobbyError)
            : Network.ConnectServer(connected: null, Network.OnGameClosed, Network.OnGameError));
        Frames(1);
        _server.Received.Clear();
    }

    [Fact]
    public void A_packet_lock_from_before_a_restart_does_not_block_the_next_login()
    {
        Network.SendLoginServer("me");
        Assert.Equal(1, Network.lockPacketCount);
        // Plays the restart while the login's lock is still held.
        DontDestroyOnLoadManager.DestroyAll();
        Frames(1);

        Network.ConnectServer(connected: null, closed: null, error: null);
        Frames(1);
        Network.SendLoginServer("me");
        // A lock left over would hold back this login, and the list would be empty.
        Assert.Equal([typeof(CS_Login)], _server.ReceivedTypes);

        // A request without a connection must not leave a packet lock.
        _server.Close();
        Frames(1);
        Network.SendLoginServer("me");
        Network.ConnectServer(_ => Network.SendLoginServer("me"), closed: null, error: null);
        Frames(1);
        // The second entry comes from the new connection. The login sent while disconnected
        // neither arrived nor blocked this one.
        Assert.Equal([typeof(CS_Login), typeof(CS_Login)], _server.ReceivedTypes);
    }

    [Fact]
    public void Forced_disconnect_without_a_client_signs_out()
    {
        // Kept in a local so that the call goes to the destroyed object itself, whatever Instance
        // returns afterwards.
        var network = Network;
        network.IsLogined = true;
        EngineObject.DestroyNow(network);
        network.DisconnectSession(forceDisconnect: true);
        Assert.False(network.IsLogined);
    }

    /// <summary>
    /// Asks for a lock but yields no packet, which makes the builder fail.
    /// </summary>
    sealed class Unencodable : IPacket
    {
        public override ushort PacketLock => 55;
        public override Packet? Build() => null;
    }

    [Fact]
    public void A_request_that_cannot_be_encoded_keeps_no_packet_lock()
    {
        Assert.ThrowsAny<Exception>(() => new EnginePacketBuilder().Build(55, new Unencodable()));
        Assert.Equal(0, Network.lockPacketCount);
    }

    [Fact]
    public void A_missing_reply_shows_the_restart_box_after_30_seconds()
    {
        Enter(eSceneType.Login);
        Network.SendLoginServer("me");
        Network.SendLoginServer("me");
        // The second login is dropped, because the first still holds the lock for the same
        // request.
        Assert.Single(_server.Received);
        Frames(1);
        Assert.True(UIManager.Instance.IsShow("Common/LockProgressScreen"));
        // Together with the frame before, this stays just under the 30 seconds. The next two
        // seconds pass the limit, which shows the box, frees the lock and hides the progress
        // screen.
        Seconds(29);
        Assert.False(IsBoxShown);
        Seconds(2);
        Assert.Equal(Localization.Get("UITitle_MsgNetworkError"), BoxMessage);
        Assert.Equal(0, Network.lockPacketCount);
        Assert.False(UIManager.Instance.IsShow("Common/LockProgressScreen"));
    }

    /// <summary>
    /// The codes stand for a broken socket, which could report both an error and a close. Null is a
    /// plain close.
    /// </summary>
    [Theory]
    [InlineData(SocketError.TimedOut)]
    [InlineData(SocketError.ConnectionReset)]
    [InlineData(null)]
    public void A_lost_lobby_connection_counts_as_one_failed_try_and_shows_one_box(SocketError? error)
    {
        Enter(eSceneType.Lobby);
        // The round number equals the failed tries counted beforehand: round 0 ends with one call
        // to the counter, so round 1 waits one second, and round 1 ends with two calls, so round 2
        // waits two.
        for (var delay = 0; delay < 3; delay++)
        {
            if (error is { } code)
                _server.Fail(code);
            else
                _server.Close();
            Frames(1);
            if (delay > 0)
            {
                Assert.False(IsBoxShown);
                Seconds(delay);
            }
            Frames(2);
            Assert.Equal(Localization.Get("UITitle_MsgDisconnected"), BoxMessage);
            Answer(PopUpMessageBox.ePopupResult.Ok);
            // Long enough for a second box from the same loss to appear, if the loss had been
            // counted twice.
            Seconds(4);
            Assert.False(IsBoxShown);
            Assert.Equal([typeof(CS_Login)], _server.ReceivedTypes);
            _server.Received.Clear();
            // Raises the count of failed tries again, because the new login has reset it. Each failed try delays the next box by a second.
            for (var i = 0; i <= delay; i++)
                Network.CheckFastLoginFailCount();
        }
    }

    [Fact]
    public void The_lobby_offers_to_reconnect_again_if_its_server_is_not_found()
    {
        Enter(eSceneType.Lobby);
        _server.Close();
        Frames(3);
        Assert.True(IsBoxShown);
        // Closes the box without an answer, so that the reconnection below is the only one.
        UIManager.Hide<PopUpMessageBox>();
        // The ending "invalid" is reserved and never resolves, so the call fails at once. The box
        // must come back by itself, here after a delay of no more than 1.5 seconds.
        Assert.False(Network.ConnectServer(connected: null, Network.OnLobbyClosed, Network.OnLobbyError, "nowhere.invalid", 1));
        Seconds(1.5f);
        Assert.True(IsBoxShown);
        Assert.Equal(Localization.Get("UITitle_MsgDisconnected"), BoxMessage);
    }

    [Fact]
    public void A_failed_reconnection_counts_as_one_try_and_sends_nothing()
    {
        Enter(eSceneType.Zone);
        Network.OnGameConnectedFastLogin(false);
        Assert.Empty(_server.Received);
        Assert.Equal(0, Network.lockPacketCount);
        // The two waits place the box between 2.8 and 3.3 seconds after the failure.
        Seconds(2.8f);
        Assert.False(IsBoxShown);
        Seconds(0.5f);
        Assert.True(IsBoxShown);
        // Each call counts one more failed try. Two are still allowed after the failed
        // reconnection; had that counted twice, the second call would already give false.
        Assert.Equal([true, true, false], Enumerable.Range(0, 3).Select(_ => Network.CheckFastLoginFailCount()));
    }

    [Fact]
    public void A_lost_zone_connection_can_be_restored()
    {
        Enter(eSceneType.Zone);
        // Must come before the close, or the reconnection would find a server.
        _server.IsUp = false;
        _server.Close();
        Frames(3);
        Assert.Equal(Localization.Get("UINetworkTryFastLogin"), BoxMessage);

        // A refused connect sends nothing, and the box opens again after three seconds.
        Answer(PopUpMessageBox.ePopupResult.Ok);
        Seconds(2.8f);
        Assert.False(IsBoxShown);
        Assert.Equal(0, Network.lockPacketCount);
        Seconds(0.5f);
        Assert.True(IsBoxShown);

        _server.IsUp = true;
        Answer(PopUpMessageBox.ePopupResult.Ok);
        Frames(2);
        // A zone is resumed with the fast login, whereas the lobby logs in with CS_Login.
        Assert.Equal([typeof(CS_LoginFastGameServer)], _server.ReceivedTypes);
    }

    [Fact]
    public void A_zone_connection_lost_for_too_long_shows_the_restart_box()
    {
        Enter(eSceneType.Zone);
        _server.IsUp = false;
        _server.Close();
        // Nobody answers the box. It still offers to reconnect after 35 seconds, and within the
        // next 10 the restart box takes its place.
        Seconds(35);
        Assert.Equal(Localization.Get("UINetworkTryFastLogin"), BoxMessage);
        Seconds(10);
        Assert.Equal(Localization.Get("UI_PopUp_ConnectFail_Msg"), BoxMessage);
    }

    [Fact]
    public void The_lobby_sends_pings_but_has_no_ping_timeout()
    {
        Enter(eSceneType.Lobby);
        Network.GetPing(NetworkManager.MonotonicTick);
        for (var frame = 0; frame < 3000; frame++)
        {
            Network.SendLobbyPing();
            Frames(1, 0.1f);
        }
        // 3000 frames of 0.1 seconds are 300 seconds, so a ping leaves about every 21 seconds on
        // average. The test sends no reply in all that time, and still no box appears.
        Assert.Equal(14, _server.Count<CS_LobbyPing>());
        Assert.False(IsBoxShown);
    }

    [Fact]
    public void A_zone_skips_one_ping_when_the_server_was_silent()
    {
        Enter(eSceneType.Zone);
        Network.GetPing(NetworkManager.MonotonicTick);
        for (var frame = 0; frame < 1280; frame++)
        {
            Network.SendPing();
            Frames(1, 0.1f);
        }
        // 1280 frames make 128 seconds. The count is exact, so a change to the ping interval or to
        // the rule for skipping one shows up here.
        Assert.Equal(40, _server.Count<CS_Ping>());
        Assert.False(Network.IsPingTimeOut());
        Assert.False(IsBoxShown);
    }

    [Fact]
    public void Connecting_to_an_unknown_host_fails_and_keeps_the_old_callbacks()
    {
        Enter(eSceneType.Zone);
        var closed = Network.onClosed;
        var error = "";
        Assert.False(Network.ConnectServer(connected: null, closed: null, text => error = text, " nowhere.invalid ", 1));
        // The space at the end is gone, so the host name is trimmed before it is looked up. The
        // failure goes to the new error callback, although the old closed callback stays in place.
        Assert.EndsWith(" nowhere.invalid", error);
        Assert.Same(closed, Network.onClosed);
    }

    [Fact]
    public void Quitting_logs_out_from_the_server()
    {
        Enter(eSceneType.Zone);
        App.Quit();
        // No frame runs after Quit, so the logout must be sent before Quit returns.
        Assert.Equal([typeof(CS_CHANNEL_LOGOUT)], _server.ReceivedTypes);
        Assert.False(Network.IsConnected);
    }

    [Fact]
    public void An_idle_player_is_logged_out_after_a_minute()
    {
        Enter(eSceneType.Zone);
        // With isPossible set, the message opens no box. The default of false, sent next, does.
        _server.Send(new SC_AutoLogout { isPossible = true });
        Frames(1);
        Assert.False(IsBoxShown);
        _server.Send(new SC_AutoLogout());
        Frames(1);
        Answer(PopUpMessageBox.ePopupResult.Cancel);
        Seconds(61);
        // Cancel stops the countdown, so a full minute later nothing has been sent. The second box
        // is left unanswered and leads to the logout.
        Assert.Empty(_server.Received);

        _server.Send(new SC_AutoLogout());
        Seconds(61);
        Assert.Equal([typeof(CS_CHANNEL_LOGOUT)], _server.ReceivedTypes);
        Assert.False(Network.IsConnected);
    }

    /// <summary>
    /// A name without an API level comes back unchanged.
    /// </summary>
    [Theory]
    [InlineData("Android OS 9 / API-28 (PKQ1)", "API-28")]
    [InlineData("Unix 6.1", "Unix 6.1")]
    public void ParseOSVersion_extracts_the_Android_API_level(string name, string parsed) => Assert.Equal(parsed, NetworkManager.ParseOSVersion(name));

    public sealed class Handler : PacketHandler
    {
        /// <summary>
        /// Static and so shared by all handlers, which is why the test empties it first. The
        /// object's name in each entry tells them apart.
        /// </summary>
        public static readonly List<string> Calls = [];

        [Packet(1003, typeof(SC_Ping))]
        [Packet(1071, typeof(SC_AutoLogout))]
        public void Both(IPacket packet) => Calls.Add($"{Name} {packet.PacketType}");
    }

    [Fact]
    public void Packet_handlers_receive_messages_only_while_enabled()
    {
        Enter(eSceneType.Login);
        Handler.Calls.Clear();
        var a = new SceneObject("a").AddComponent<Handler>();
        var b = new SceneObject("b").AddComponent<Handler>();
        _server.Send(new SC_Ping());
        _server.Send(new SC_AutoLogout());
        Frames(1);
        // An id has one handler at a time. Both objects bind the same two ids, and b, added later,
        // replaces a.
        Assert.Equal(["b 1003", "b 1071"], Handler.Calls);
        Assert.False(Network.netClient!.HasPacketAction(1072));
        Assert.False(Network.netClient.HasPacketAction(1073));

        // Disabling a handler unbinds its message ids, also for other handlers. Destroying a disabled handler unbinds nothing more.
        a.Enabled = false;
        Assert.False(Network.netClient.HasPacketAction(1003));
        // Staying enabled did not give b its ids back. Only switching it off and on binds them
        // again.
        b.Enabled = false;
        b.Enabled = true;
        EngineObject.Destroy(a.Object);
        Frames(1);
        // Destroying a, which was already disabled, must not remove the binding that now belongs
        // to b.
        Assert.True(Network.netClient.HasPacketAction(1003));
    }
}
