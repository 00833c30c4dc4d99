/*
 * Checks how the client recovers from a lost connection, over a scripted server and simulated
 * time. Enter builds the scene and connects with the callbacks of the given phase. The test then
 * sends a request that takes a packet lock, ends the connection in the chosen way, and expects one
 * specific text, no lock and no progress screen. Finally it disconnects and logs in afresh on the
 * same server to show that nothing of the old connection is left.
 */
using System.Net.Sockets;
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Ends the connection in every way, in each phase of the game, and checks what the player sees and that the next login works.</summary>
public sealed class ConnectionEndTests : UIGame
{
    public enum End { ClosedWhileSending, HalfAMessage, ErrorThenClose, Silence, RefusedAfterwards }

    const string Lost = "UI_PopUp_ConnectFail_Msg", LostLobby = "UITitle_MsgDisconnected", LostZone = "UINetworkTryFastLogin", Silent = "UITitle_MsgNetworkError";

    readonly PipeServer _server = new();

    static NetworkManager Network => NetworkManager.Instance;

    public override void Dispose()
    {
        _server.Dispose();
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    void Enter(eSceneType phase)
    {
        Scenes.Create("start");
        UI.InitUI();
        SceneLoader.Instance.mSceneType = phase;
        // Only the zone phase counts as loaded. The login phase shares the zone's callbacks, so
        // the scene type set here is what tells the two apart.
        SceneLoader.Instance.zoneLoadingDone = phase == eSceneType.Zone;
        Assert.True(phase == eSceneType.Lobby
            ? Network.ConnectServer(connected: null, Network.OnLobbyClosed, Network.OnLobbyError, "127.0.0.1", 30001)
            : Network.ConnectServer(connected: null, Network.OnGameClosed, Network.OnGameError, "127.0.0.1", 30001));
        Frames(1);
    }

    [Theory]
    [InlineData(eSceneType.Login, End.ClosedWhileSending, Lost)]
    [InlineData(eSceneType.Login, End.HalfAMessage, Lost)]
    [InlineData(eSceneType.Login, End.ErrorThenClose, Lost)]
    [InlineData(eSceneType.Login, End.Silence, Silent)]
    [InlineData(eSceneType.Lobby, End.ClosedWhileSending, LostLobby)]
    [InlineData(eSceneType.Lobby, End.HalfAMessage, LostLobby)]
    [InlineData(eSceneType.Lobby, End.ErrorThenClose, LostLobby)]
    [InlineData(eSceneType.Lobby, End.Silence, Silent)]
    [InlineData(eSceneType.Lobby, End.RefusedAfterwards, LostLobby)]
    [InlineData(eSceneType.Zone, End.ClosedWhileSending, LostZone)]
    [InlineData(eSceneType.Zone, End.HalfAMessage, LostZone)]
    [InlineData(eSceneType.Zone, End.ErrorThenClose, LostZone)]
    [InlineData(eSceneType.Zone, End.Silence, Silent)]
    [InlineData(eSceneType.Zone, End.RefusedAfterwards, LostZone)]
    public void A_lost_connection_shows_a_box_and_the_next_login_works(eSceneType phase, End end, string text)
    {
        Enter(phase);
        Network.SendPacket(new CS_ZoneInfoRequest());
        // Proves that a lock is held, otherwise the later check for zero would show nothing.
        Assert.Equal(1, Network.lockPacketCount);
        switch (end)
        {
            case End.HalfAMessage:
                // Seven bytes are too few for the whole message, so the client is left with an
                // unfinished one when the close arrives.
                _server.SendPart(new SC_Ping { sendTime = 1 }, 7);
                _server.Close();
                break;
            case End.ErrorThenClose:
                _server.Fail(SocketError.TimedOut);
                break;
            case End.Silence:
                // The connection stays open. 31 seconds just exceed the 30 that a request may wait
                // for its reply.
                Seconds(31);
                break;
            case End.RefusedAfterwards:
                // Set before the close, so that the reconnection started by the answer is refused.
                // Four seconds leave time for the box to open again, and the server then comes
                // back for the login below.
                _server.IsUp = false;
                _server.Close();
                Frames(3);
                Answer(PopUpMessageBox.ePopupResult.Ok);
                Seconds(4);
                _server.IsUp = true;
                break;
            default:
                _server.Close();
                break;
        }
        Frames(3);
        Assert.True(IsBoxShown);
        Assert.Equal(Localization.Get(text), BoxMessage);
        Assert.Equal(0, Network.lockPacketCount);
        Assert.False(UI.IsShow("Common/LockProgressScreen"));

        Network.DisconnectSession(true);
        Frames(1);
        Network.ConnectServer(_ => Network.SendLoginServer("me"), closed: null, error: null);
        // Cleared before the frames in which the connected callback sends its login, so that the
        // list holds only what the new connection sent.
        _server.Received.Clear();
        Frames(2);
        Assert.Equal([typeof(CS_Login)], _server.ReceivedTypes);
        // Shows that receiving works too: leftover bytes of an unfinished message would garble
        // this ping.
        _server.Send(new SC_Ping { sendTime = 5 });
        Frames(1);
        Assert.Equal(5, SceneLoader.Instance.pingTick);
    }
}
