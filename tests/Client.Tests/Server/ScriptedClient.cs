using LocalServer;
using VYRShareLib;

namespace ClientTests;

/// <summary>A client that says what the test tells it, in real bytes.</summary>
public sealed class ScriptedClient
{
    readonly LocalServers _servers;
    readonly ServerConnection _connection;

    public ScriptedClient(LocalServers servers, ServerPort port)
    {
        _servers = servers;
        _connection = port.Connect(Take, () => IsClosed = true);
    }

    public bool IsClosed { get; private set; }
    public string? SessionKey { get; set; }
    public List<IPacket> Received { get; } = [];

    public void Send(IPacket message)
    {
        _connection.Receive(TcpPeer.Frame(message));
        _servers.Step(0);
    }

    public IPacket Ask(IPacket request)
    {
        Received.Clear();
        Send(request);
        return Assert.Single(Received);
    }

    public T Ask<T>(IPacket request) where T : IPacket => Assert.IsType<T>(Ask(request));

    /// <summary>Sends bytes as they are.</summary>
    public void SendRaw(params ReadOnlySpan<byte> bytes)
    {
        _connection.Receive(bytes);
        _servers.Step(0);
    }

    public void Cut()
    {
        _connection.End();
        _servers.Step(0);
    }

    void Take(byte[] frame)
    {
        var packet = new Packet(frame, 0, frame.Length);
        Assert.Equal(frame.Length, packet.packetLength);
        Received.Add(PacketBuilder.Instance.Deserialize(packet, VYRShareLibSerializer.MessageClass(packet.type)!));
    }
}
