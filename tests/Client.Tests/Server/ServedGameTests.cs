/*
 * Signs a client in through the login server and on to the game server, and checks which replies
 * arrive in which order. The nested Handler notes the class name of each message it gets and
 * stores the session key from the group selection. Frames lets client and servers take turns, so
 * the replies are asserted only after a few frames.
 */
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class ServedGameTests : ServedGame
{
    [Fact]
    public void The_network_manager_reaches_the_game_server()
    {
        var network = NetworkManager.Instance;
        new SceneObject("Handler").AddComponent<Handler>();
        GameManager.UserLoginID = "alice";
        PlatformManager.Instance.Initialize();
        PlatformManager.Instance.LoginToPlatform(null);
        Frames(1);
        var connecter = LoginServerConnecter.MakeConnecter(null);
        Assert.True(network.ConnectServer(isUp => network.SendLoginServer("alice"), closed: null, error: null, connecter.GetStandardIP(), ServedPort));
        Frames(3);
        Assert.Equal(["SC_Login"], Handler.Arrived);
        Assert.Equal(0, network.lockPacketCount);

        network.SendServerGroup(1, 0, 0);
        Frames(3);
        // Has to be set before the logout: the login server's closing of the connection is what
        // starts the connect to the game server.
        network.onClosed = () => network.ConnectServer(isUp => network.SendLoginGameServer("alice", ""), closed: null, error: null);
        network.SendChannelLogout(eChannelLogoutType.ChannelLogout);
        Frames(5);
        Assert.Equal(["SC_Login", "SC_SelectServerGroup", "SC_LoginGameServer"], Handler.Arrived);
        Assert.Equal(0, network.lockPacketCount);
        Assert.True(network.IsConnected);
    }

    int ServedPort => Servers.Login.Port.Number;

    public sealed class Handler : PacketHandler
    {
        /// <summary>
        /// Static, so the test can read it without the component instance. Nothing clears it, and
        /// the test compares the whole list, so another sign-in in the same process would change
        /// the result.
        /// </summary>
        public static readonly List<string> Arrived = [];

        [Packet(1001, typeof(SC_Login))]
        [Packet(1008, typeof(SC_LoginGameServer))]
        public void Keep(IPacket message) => Arrived.Add(message.GetType().Name);

        [Packet(1006, typeof(SC_SelectServerGroup))]
        public void TakeKey(IPacket message)
        {
            Keep(message);
            NetworkManager.Instance.sessionInfo.SetSessionKey(((SC_SelectServerGroup)message).newSessionKey!);
        }
    }
}
