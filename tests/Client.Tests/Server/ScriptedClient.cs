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
        _connection = port.Connect(Keep, () => IsClosed = true);
    }

    public bool IsClosed { get; private set; }
    public string? SessionKey { get; set; }
    public List<IPacket> Received { get; } = [];

    /// <summary>Who it is on the server, once it is in a zone.</summary>
    public long CharacterId { get; set; }
    public Player Player => _servers.Game.FindPlayer(CharacterId)!;
    public Actor Actor => Player.Actor;

    public IEnumerable<SC_SectionEvent> Sections => Received.OfType<SC_SectionEvent>();

    /// <summary>What it was told of changes of an actor.</summary>
    public IEnumerable<CharacterUpdateEvent> UpdatesOf(Actor actor) => Sections.SelectMany(told => told.charUpdatePackageList).Where(update => update.zId == actor.Id);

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

    /// <summary>The reply; what came with it is in <see cref="Received"/>.</summary>
    public T Ask<T>(IPacket request) where T : IPacket
    {
        Received.Clear();
        Send(request);
        return Assert.Single(Received.OfType<T>());
    }

    /// <summary>The one message of a class that has come, which is then forgotten.</summary>
    public T Take<T>() where T : IPacket
    {
        var message = Assert.Single(Received.OfType<T>());
        Received.Remove(message);
        return message;
    }

    /// <summary>Enters the zone that the server has for it, up to the own spawn.</summary>
    public SC_ZoneEnter LoadZone()
    {
        var entry = Ask<SC_ZoneEnter>(new CS_ZoneEnter());
        Assert.Equal(eCommonResult.Success, entry.result);
        Send(new CS_ZoneMySpawnInfo());
        Send(new CS_ZoneLoadingFinish { navmeshVersion = Player.Zone.Ground.Version });
        return entry;
    }

    /// <summary>Leaves its zone for the next, as a client does when it is ordered to.</summary>
    public SC_ZoneEnter ChangeZone(eZoneChangeType type = eZoneChangeType.None)
    {
        Assert.Equal(eCommonResult.Success, Ask<SC_ZoneLeave>(new CS_ZoneLeave { zoneChangeType = type }).result);
        return LoadZone();
    }

    /// <summary>Reports a move.</summary>
    public void Move(System.Numerics.Vector3 to, eMoveType type = eMoveType.Stop) =>
        Send(new CS_MovePath { movePath = { dest = new VYRVector(to, 0, 0), moveType = type } });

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

    void Keep(byte[] frame)
    {
        var packet = new Packet(frame, 0, frame.Length);
        Assert.Equal(frame.Length, packet.packetLength);
        Received.Add(PacketBuilder.Instance.Deserialize(packet, VYRShareLibSerializer.MessageClass(packet.type)!));
    }
}
