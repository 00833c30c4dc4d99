/*
 * Tests how the servers treat connections: several clients at once, lost and resumed sessions,
 * crowded or occupied ports, and messages over TCP. Some tests use scripted clients, which
 * exchange messages with the servers without a call to Servers.Listen. The others open sockets on
 * the loopback address, and there the results depend on real time, so they wait with generous
 * limits.
 */
using System.Net;
using System.Net.Sockets;
using VYRShareLib;

namespace ClientTests;

/// <summary>Tests the servers with several clients, lost connections, ports in use and real sockets.</summary>
public sealed class ConnectionTests : ServerTest
{
    [Fact]
    public void Two_clients_do_not_disturb_each_other()
    {
        var alice = EnterLobby("alice");
        var bobby = EnterLobby("bobby");
        var first = Create(alice, "First");
        var second = Create(bobby, "Second");
        alice.Ask<SC_Character_Select>(new CS_Character_Select { charGuId = first.id });
        // Bobby's connection breaks while Alice has a character selected. Her next request must
        // still be answered with her own character.
        bobby.Cut();
        Assert.Equal(first.id, alice.Ask<SC_Character_Select>(new CS_Character_Select { charGuId = first.id }).charGuId);
        EnterLobby("bobby", 1, out var welcome);
        // Bobby's character must survive the broken connection and must not be mixed with Alice's.
        Assert.Equal([second.id], welcome.userCharacters.Select(c => c.id));

        // A second login of the same account ends the first.
        EnterLobby("alice");
        Assert.Equal(eCommonResult.Duplication, Assert.IsType<SC_ErrorMessage>(alice.Received[^1]).errorCode);
        Assert.True(alice.IsClosed);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_chosen_character_outlives_a_lost_connection_and_a_change_of_channel(bool isLost)
    {
        var client = EnterLobby("alice");
        client.Ask<SC_Character_Select>(new CS_Character_Select { charGuId = Create(client, "Alice").id });
        if (isLost)
        {
            client.Cut();
        }
        else
        {
            // The reply repeats the session key that the client already has. The next connection
            // presents it to continue the session.
            Assert.Equal(client.SessionKey, client.Ask<SC_ChannelChange>(new CS_ChannelChange()).sessionKey);
            // A logout of this type closes the connection but must leave the session usable, or
            // the SC_ChannelLogin below would fail.
            client.Send(new CS_CHANNEL_LOGOUT { logoutType = eChannelLogoutType.ChannelChange });
            Assert.True(client.IsClosed);
        }
        var next = Connect(Servers.Game.Port);
        // A client resumes a lost connection with CS_LoginFastGameServer and a change of channel
        // with CS_ChannelLogin. Both present the key of the first connection.
        if (isLost)
            Assert.Equal(eCommonResult.Success, next.Ask<SC_LoginFastGameServer>(new CS_LoginFastGameServer { loginId = "alice", sessionKey = client.SessionKey }).result);
        else
            Assert.Equal(eCommonResult.Success, next.Ask<SC_ChannelLogin>(new CS_ChannelLogin { loginId = "alice", sessionKey = client.SessionKey }).result);
        // No character was selected on the new connection, so success here shows that the server
        // remembered the earlier choice.
        Assert.Equal(eCommonResult.Success, next.Ask<SC_ZoneInfoRequest>(new CS_ZoneInfoRequest()).result);
    }

    [Fact]
    public void Too_many_connections_block_a_port_only_until_they_close()
    {
        Servers.Listen();
        var crowd = Enumerable.Range(0, 300).Select(_ => Knock()).ToList();
        // Looks at the last of 300 connections, which is beyond what the port accepts. It may take
        // up to a minute until the server closes it.
        Assert.True(IsTurnedAway(crowd[^1], 60_000));
        crowd.ForEach(static stranger => stranger.Dispose());
        // The server frees the slot of a closed connection a moment later.
        Assert.True(SpinWait.SpinUntil(IsServed, 60_000));

        bool IsServed()
        {
            // Each attempt opens a connection of its own and disposes it at once, so that the
            // attempts do not fill the port again.
            using var next = Knock();
            return !IsTurnedAway(next, 500);
        }

        Socket Knock()
        {
            var socket = new Socket(SocketType.Stream, ProtocolType.Tcp);
            socket.Connect(IPAddress.Loopback, Servers.Login.Port.Number);
            return socket;
        }

        static bool IsTurnedAway(Socket socket, int milliseconds)
        {
            socket.ReceiveTimeout = milliseconds;
            try
            {
                // The server sends nothing unasked here, so Receive returns 0 only when the server
                // has closed the connection.
                return socket.Receive(new byte[1]) == 0;
            }
            catch (SocketException error)
            {
                // A reset also counts as turned away. If the time runs out, the error is TimedOut
                // and the result is false: the connection is still open.
                return error.SocketErrorCode == SocketError.ConnectionReset;
            }
        }
    }

    [Fact]
    public async Task Connections_are_accepted_again_after_a_socket_error()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only on Linux, Shutdown makes a listening socket fail");
        // Finds a free port first: after Shutdown, the listener keeps its port only if it was created with that number.
        int port;
        using (var free = LocalServer.Acceptor.Open(0))
            port = ((IPEndPoint)free.LocalEndpoint).Port;
        using var listener = new TcpListener(IPAddress.Loopback, port);
        listener.Start();
        // The handler sends a single zero byte to each accepted socket, which is what IsServed
        // looks for.
        var accepting = LocalServer.Acceptor.Run(listener, static async socket => await socket.SendAsync(new byte[1]));
        Assert.True(IsServed());
        listener.Server.Shutdown(SocketShutdown.Both);
        // Gives the acceptor time to receive the socket error. After Listen, it can accept connections again.
        await Task.Delay(50, TestContext.Current.CancellationToken);
        listener.Server.Listen();
        Assert.True(IsServed());
        listener.Stop();
        // Stop must end the accepting loop in an orderly way. An exception in it, or a loop that
        // goes on for a minute, fails the test here.
        await accepting.WaitAsync(TimeSpan.FromMinutes(1), TestContext.Current.CancellationToken);

        bool IsServed()
        {
            using var client = new TcpClient("127.0.0.1", port) { ReceiveTimeout = 60_000 };
            // ReadByte returns -1 if the connection closes without data, so 0 can only be the byte
            // from the handler.
            return client.GetStream().ReadByte() == 0;
        }
    }

    [Fact]
    public void A_client_without_a_login_is_disconnected_after_1000_messages()
    {
        var client = Connect(Servers.Login.Port);
        // The limit is exact: 1000 messages leave the connection open and the next one closes it.
        for (var i = 0; i < 1000; i++)
            client.Send(new CS_LobbyPing());
        Assert.False(client.IsClosed);
        client.Send(new CS_LobbyPing());
        Assert.True(client.IsClosed);

        var player = EnterLobby("alice");
        // Sends one message more than the limit above, to show that it no longer applies after a
        // login.
        for (var i = 0; i < 1001; i++)
            player.Send(new CS_LobbyPing());
        Assert.False(player.IsClosed);
    }

    [Fact]
    public void The_servers_choose_other_ports_if_theirs_are_in_use()
    {
        // Port 0 lets the system pick a free port. The listener holds it until the test ends, so
        // it stays taken while the servers start.
        using var stranger = new TcpListener(IPAddress.Loopback, 0);
        stranger.Start();
        var taken = ((IPEndPoint)stranger.LocalEndpoint).Port;
        using var servers = new LocalServer.LocalServers(new()
        {
            Token = "", Folder = Folder + "/other", LoginPort = taken, GamePort = taken, PatchPort = taken, Content = Folder,
        });
        servers.Listen();
        int[] ports = [taken, servers.Login.Port.Number, servers.Game.Port.Number, servers.Patch!.Port];
        // All three servers were asked to use the taken port. Four different numbers mean that
        // each moved away from it and from the others.
        Assert.Equal(4, ports.Distinct().Count());
        foreach (var port in ports)
        {
            using var client = new TcpClient();
            // Connecting to the taken port succeeds too, because the system completes connections
            // for a listener that has not accepted them yet.
            client.Connect(IPAddress.Loopback, port);
        }
    }

    [Fact]
    public void The_login_works_over_a_real_socket()
    {
        Servers.Listen();

        using var client = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true, ReceiveTimeout = 60_000 };
        client.Connect(IPAddress.Loopback, Servers.Login.Port.Number);
        byte[] login = TcpPeer.Frame(Login("alice")), farewell = TcpPeer.Frame(new CS_CHANNEL_LOGOUT());
        // Splits the login after 7 bytes and sends its rest together with the farewell, so the
        // server has to join a message from pieces and separate two that arrive together. NoDelay
        // keeps the system from holding back the small first piece.
        client.Send(login.AsSpan(0, 7));
        client.Send([.. login[7..], .. farewell]);

        var received = new MemoryStream();
        var buffer = new byte[4096];
        // Receive blocks, so it runs on another thread while this one keeps stepping the servers.
        // It ends when the server closes the connection after the farewell and Receive returns 0.
        var reading = Task.Run(() =>
        {
            var length = client.Receive(buffer);
            while (length > 0)
            {
                received.Write(buffer, 0, length);
                length = client.Receive(buffer);
            }
        }, TestContext.Current.CancellationToken);
        while (!reading.IsCompleted)
        {
            Servers.Step(0);
            Thread.Yield();
        }
        // If the server never closes the connection, Receive throws after a minute, the task fails
        // and its message is shown here.
        Assert.True(reading.IsCompletedSuccessfully, reading.Exception?.Message);
        var packet = new Packet(received.ToArray(), 0, (int)received.Length);
        // The length that the packet states must equal that of all received data, so the answer is
        // one complete packet with nothing behind it.
        Assert.Equal((1001, packet.streamLength), (packet.type, packet.packetLength));
    }
}
