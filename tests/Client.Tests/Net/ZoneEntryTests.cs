/*
 * Plays the server in the exchange of messages that takes a player into a zone, to another
 * channel, or out of the game. The constructor registers small scenes and calls StartUp, which
 * connects the client through a PipeServer with a session on channel 1. A test then triggers a
 * request, checks with Last what the client sent, and replies with Answer, which also runs a
 * frame. Because the managers are singletons, the restart test can call StartUp again to build a
 * second game in the same process.
 */
using System.Text;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Entering a zone and leaving the game, with replies that the test chooses.</summary>
public sealed class ZoneEntryTests : UIGame
{
    readonly PipeServer _server = new();
    readonly BuiltInScenes _scenes = new BuiltInScenes()
        .Add("00Loading", _ => { })
        .Add("10Lobby", _ => { })
        .Add(RestartingScene.SceneName, scene => new SceneObject("Restarting", scene).AddComponent<RestartingScene>());

    public ZoneEntryTests()
    {
        Scenes.AddSource(_scenes);
        Scenes.Create("start");
        StartUp();
    }

    static NetworkManager Network => NetworkManager.Instance;
    static SceneLoader Loader => SceneLoader.Instance;

    public override void Dispose()
    {
        // The callback is static and would otherwise reach the next test.
        LobbyManager.onLobbyScene = null;
        _server.Dispose();
        Scenes.RemoveSource(_scenes);
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// Needs an active scene and the replaced session factory. It is called again after a restart,
    /// so it must set up whatever the removed managers held.
    /// </summary>
    void StartUp()
    {
        GiveTexts("Refused", "Refused in a box");
        // Result -401 is shown as a toast, -402 in a box and -403 not at all. There is no row for
        // -404, which lets a test use it as an unknown code.
        DataManager.Instance.AddLoader(new LoaderPacketMsgTable
        {
            _packetMsgTable = new()
            {
                [-401] = new MsgTable { msgType = 1, LocalKey = "Refused" },
                [-402] = new MsgTable { msgType = 2, LocalKey = "Refused in a box" },
                [-403] = new MsgTable { msgType = 3, LocalKey = "Silent" },
            },
        }, 0);
        DataManager.Instance.InitLoaderInstance();
        UIManager.Instance.InitUI();
        GameManager.UserLoginID = "me";
        // The session is on channel 1, so a reply with Key(1) leads straight into the zone, while
        // Key(2) makes the client change channels.
        Network.sessionInfo.SetSessionKey(Key(1));
        Loader.mSceneType = eSceneType.Lobby;
        Assert.True(Network.ConnectServer(connected: null, Network.OnGameClosed, Network.OnGameError));
        Frames(1);
        // Messages sent while connecting must not count in the tests.
        _server.Received.Clear();
    }

    static string Key(int channel) => Convert.ToBase64String(Encoding.UTF8.GetBytes($"0,127.0.0.1,{30000 + channel},name,77,{channel}"));

    void Answer<T>(T message) where T : IPacket
    {
        _server.Send(message);
        Frames(1);
    }

    /// <summary>
    /// Throws if nothing has been received, so a test that expects a message fails here as well.
    /// </summary>
    Type Last => _server.ReceivedTypes.Last();

    [Fact]
    public void Three_refused_zone_entries_return_the_player_to_the_lobby()
    {
        Loader.mSceneType = eSceneType.Zone;
        ZoneUtil.SendZoneInfoRequest();
        // The test asks for the first entry; after the first and second refusal the client asks
        // again by itself. The third refusal brings no new CS_ZoneInfoRequest, so the last message
        // is still CS_ZoneEnter.
        for (var entry = 1; entry <= 3; entry++)
        {
            Assert.Equal(typeof(CS_ZoneInfoRequest), Last);
            Answer(new SC_ZoneInfoRequest { sessionKey = Key(1) });
            Assert.Equal(typeof(CS_ZoneEnter), Last);
            Answer(new SC_ZoneEnter { result = (eCommonResult)(-401) });
        }
        Assert.Equal(3, _server.Count<CS_ZoneEnter>());
        Assert.Equal(typeof(CS_ZoneEnter), Last);
        Assert.Equal(eSceneType.Lobby, Loader.mSceneType);
        Assert.Equal("Refused", ToastMessage);
    }

    [Fact]
    public void A_failed_captcha_is_reported_in_the_lobby()
    {
        Loader.mSceneType = eSceneType.Zone;
        ZoneUtil.SendZoneInfoRequest();
        for (var entry = 1; entry <= 3; entry++)
        {
            Answer(new SC_ZoneInfoRequest { sessionKey = Key(1) });
            Answer(new SC_ZoneEnter { result = eCommonResult.FailReCaptha });
        }
        // A different box is open first, so the final assertion holds only if the report from the
        // callback takes its place.
        PopUpMessageBox.Show("", "Something else", PopUpMessageBox.ePopupType.Ok);
        // The report is not shown on the refusal itself but waits in this callback, which the test
        // calls in place of the lobby scene.
        LobbyManager.onLobbyScene!();
        Assert.EndsWith("(43113)", BoxMessage, StringComparison.Ordinal);
    }

    [Fact]
    public void A_table_decides_whether_a_result_code_is_shown_as_a_toast_or_in_a_box_or_not_at_all()
    {
        PacketMsgHandler.ShowMsg("a reply", (eCommonResult)(-401), appendEnum: true);
        Assert.Equal("Refused (-401)", ToastMessage);
        PacketMsgHandler.ShowMsg("a reply", (eCommonResult)(-403));
        // A code without a row in the table is treated like a silent one: no box.
        PacketMsgHandler.ShowMsg("a reply", (eCommonResult)(-404));
        Assert.False(UIManager.IsShown<PopUpMessageBox>());
        PacketMsgHandler.ShowMsg("a reply", (eCommonResult)(-402));
        Assert.Equal("Refused in a box", BoxMessage);
    }

    [Fact]
    public void Entering_a_zone_on_another_channel_reconnects_to_that_channel()
    {
        ZoneUtil.SendZoneInfoRequest();
        Answer(new SC_ZoneInfoRequest { sessionKey = Key(2) });
        Assert.Equal(typeof(CS_ChannelChange), Last);
        Answer(new SC_ChannelChange { sessionKey = Key(2) });
        Assert.Equal(typeof(CS_CHANNEL_LOGOUT), Last);
        // The client has logged out and now needs the connection to end before it connects to the
        // new channel. With the connect in StartUp, that makes two.
        _server.Close();
        Frames(2);
        Assert.Equal((2, 2), (_server.Connects, Network.channelId));
        Assert.Equal(typeof(CS_ChannelLogin), Last);

        // This result asks for patience: the login is repeated after about a second, not at once,
        // so the count stays at 1 until 1.1 seconds have passed.
        Answer(new SC_ChannelLogin { result = eCommonResult.RetryChannelEnter });
        Assert.Equal(1, _server.Count<CS_ChannelLogin>());
        Seconds(1.1f);
        Assert.Equal(2, _server.Count<CS_ChannelLogin>());
        Answer(new SC_ChannelLogin());
        Assert.Equal(typeof(CS_ZoneEnter), Last);
        Answer(new SC_ZoneEnter { zoneId = 3, userCharacter = new UserCharacter { id = 9 } });
        Assert.Equal((eSceneType.Zone, 3, 9L), (Loader.mSceneType, Loader.enterZoneId, AccountInfo.Instance.charGuId));
        Assert.False(Loader.IsChannelChange);
        // An unanswered login has brought up the restart box after 31 seconds, as the next test
        // shows. No box here means that the answer ended the timeout.
        Seconds(31);
        Assert.False(UIManager.IsShown<PopUpMessageBox>());
    }

    /// <summary>
    /// Null stands for no answer at all, in which case the timeout has to show the same box as a
    /// refusal.
    /// </summary>
    [Theory]
    [InlineData(eCommonResult.InternalError)]
    [InlineData(null)]
    public void A_refused_or_unanswered_channel_login_shows_the_restart_box(eCommonResult? answer)
    {
        SceneLoader.SendChannelLogin("", 0, "");
        if (answer is { } result)
            Answer(new SC_ChannelLogin { result = result });
        else
            Seconds(31);
        Assert.Equal(Localization.Get("UI_PopUp_ConnectFail_Msg"), BoxMessage);
        Assert.True(UIManager.IsShown<PopUpMessageBox>());
    }

    [Fact]
    public void The_timeout_of_a_lost_channel_login_does_not_affect_the_next_connection()
    {
        SceneLoader.SendChannelLogin("", 0, "");
        // The connection ends while the login is still waiting for its answer. Its timeout would
        // run out during the 31 seconds below, when the new connection is already logged in.
        _server.Close();
        Frames(3);
        UIGame.Answer(PopUpMessageBox.ePopupResult.Ok);
        Frames(2);
        Assert.Equal(typeof(CS_LoginFastGameServer), Last);
        Answer(new SC_LoginFastGameServer());
        Seconds(31);
        Assert.False(IsBoxShown);
    }

    [Fact]
    public void An_unknown_session_is_reported_before_the_game_restarts()
    {
        _server.Close();
        Frames(3);
        UIGame.Answer(PopUpMessageBox.ePopupResult.Ok);
        Frames(2);
        // The refusal first shows its own message, and the restart scene opens only after that box
        // is confirmed.
        Answer(new SC_LoginFastGameServer { result = eCommonResult.LoginFastFailed });
        Frames(2);
        Assert.Equal(Localization.Get("UITitle_MsgNoConnectGameServer1"), BoxMessage);
        UIGame.Answer(PopUpMessageBox.ePopupResult.Ok);
        Frames(2);
        Assert.Equal(RestartingScene.SceneName, Scenes.Active?.Name);
    }

    [Fact]
    public void The_client_does_not_reconnect_after_a_server_error_message()
    {
        // The message is stored as the last error. When the connection then closes, it is shown
        // instead of starting a new connection, so the count of connects stays at 1.
        Answer(new SC_ErrorMessage { errorCode = eCommonResult.Duplication });
        Assert.Equal(Localization.Get("UITitle_MsgOtherDeviceConnect"), Network.lastError);
        _server.Close();
        Seconds(5);
        Assert.Equal(Localization.Get("UITitle_MsgOtherDeviceConnect"), BoxMessage);
        Assert.Equal(1, _server.Connects);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("no key")]
    [InlineData("MCwx")]
    public void An_invalid_session_key_shows_the_restart_box(string? key)
    {
        ZoneUtil.SendZoneInfoRequest();
        // A key that cannot be read does not match the current channel, so the client asks for a
        // channel change. When that reply is unreadable too, it sends nothing more and keeps the
        // old key.
        Answer(new SC_ZoneInfoRequest { sessionKey = key });
        Assert.Equal(typeof(CS_ChannelChange), Last);
        Answer(new SC_ChannelChange { sessionKey = key });
        Assert.Equal(typeof(CS_ChannelChange), Last);
        Assert.Equal(Key(1), Network.sessionInfo.key);
        Assert.Equal(NetworkManager.RestartAppPopupMsg, BoxMessage);
    }

    [Fact]
    public void Automatic_logout_is_requested_once_per_connection()
    {
        for (var connection = 1; connection <= 2; connection++)
        {
            GlobalPacketHandler.Send_CS_AutoLogout();
            GlobalPacketHandler.Send_CS_AutoLogout();
            // Received adds up over both connections: two calls on the first leave 1, and two more
            // on the second leave 2.
            Assert.Equal(connection, _server.Count<CS_AutoLogout>());
            // Without its handler, the client does not react to the close by itself, and the test
            // makes the next connection.
            Network.onClosed = null;
            _server.Close();
            Frames(2);
            Assert.True(Network.ConnectServer(connected: null, Network.OnGameClosed, Network.OnGameError));
            Frames(1);
        }
    }

    [Fact]
    public void Settings_that_could_not_be_sent_go_with_the_next_save()
    {
        GameConfig.LoadAccountData("me");
        GameConfig.Account!.serverSave.lastGameserverName = "one";
        _server.Close();
        Frames(1);
        GameConfig.SaveAllUserConfigData();
        Assert.Empty(_server.Received);

        Network.ConnectServer(connected: null, closed: null, error: null);
        Frames(1);
        // The first save sends what the failed one left over, and the second finds nothing new, so
        // exactly one message arrives.
        GameConfig.SaveAllUserConfigData();
        GameConfig.SaveAllUserConfigData();
        Assert.Equal([typeof(CS_GameConfigUpdate)], _server.ReceivedTypes);
    }

    [Fact]
    public void Restarting_the_game_removes_all_managers_hooks_and_delayed_actions()
    {
        // The second round shows that a game started after a restart can itself be restarted.
        for (var run = 0; run < 2; run++)
        {
            var network = Network;
            var loader = Loader;
            var game = GameManager.Instance;
            network.PacketHookAdd(new SC_Ping().PacketType, _ => Assert.Fail("a hook of the old run"), PacketHook.ExtendRemoveType.None);
            // Leaves a request without an answer, so that a packet lock could survive the restart;
            // the count is checked to be 0 below.
            network.SendLoginServer("me");
            ZoneUtil.lockSendZoneLeave = true;
            SceneLoader.ForceSendZoneLeave(eZoneChangeType.GoLobby);
            // The delays are longer than the 4 seconds in which the restart finishes, but shorter
            // than the roughly 5 seconds until the new game has run. An action that survived would
            // therefore fire within this test.
            UIManager.Instance.delayActionProcess.AddSecondDelayAction(4.5f, () => Assert.Fail("a delayed action of the old run"));
            ChatManager.Instance.StartCoroutine(CoroutineUtil.DelayRoutine(4.5f, () => Assert.Fail("a routine of the old run")));
            EventManager.Trigger.GetSceneTrigger().onScene += (_, _, _) => Assert.Fail("a listener of the old run");
            _server.Received.Clear();

            Answer(new SC_ControlMessage { controlCode = SC_ControlMessage.Restart });
            Seconds(4);
            Assert.All(_server.ReceivedTypes, type => Assert.Equal(typeof(CS_CHANNEL_LOGOUT), type));
            Assert.NotEmpty(_server.Received);
            Assert.Equal(["00Loading"], Scenes.Open.Select(scene => scene.Name));
            // The variable itself still refers to an object, so this comparison asks whether the
            // engine has destroyed it. Assert.Null would check the reference and fail.
            Assert.True(network == null);
            Assert.True(loader == null);
            Assert.True(game == null);
            Assert.False(NetworkManager.IsInstall);
            Assert.False(SceneLoader.IsInstall);
            Assert.False(GameManager.IsInstall);
            Assert.False(UIManager.IsInstall);

            Assert.Equal(PlatformManager.Instance.Object, Assert.Single(Scenes.Persistent.Roots));

            StartUp();
            Seconds(1);
            // Would call the old scene listener if it were still registered, as the ping below
            // would call the old hook.
            EventManager.LoadScene(1, eSceneType.Zone);
            Assert.Equal(0, Network.lockPacketCount);
            Assert.False(ZoneUtil.lockSendZoneLeave);
            Answer(new SC_Ping());
            Network.SendLoginServer("me");
            Assert.Equal([typeof(CS_Login)], _server.ReceivedTypes);
        }
    }
}
