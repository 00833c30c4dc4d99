using LocalServer;
using VYRShareLib;

namespace ClientTests;

/// <summary>Sends the test's requests to the servers in real bytes, and keeps the replies.</summary>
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

    /// <summary>Id of the character that this client plays.</summary>
    public long CharacterId { get; set; }
    public Player Player => _servers.Game.FindPlayer(CharacterId)!;
    public Actor Actor => Player.Actor;

    public IEnumerable<SC_SectionEvent> Sections => Received.OfType<SC_SectionEvent>();

    /// <summary>Returns the received updates of an actor.</summary>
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

    /// <summary>Sends a request and returns its reply. All messages that came with it are in <see cref="Received"/>.</summary>
    public T Ask<T>(IPacket request) where T : IPacket
    {
        Received.Clear();
        Send(request);
        return Assert.Single(Received.OfType<T>());
    }

    /// <summary>Removes the only received message of a class and returns it.</summary>
    public T Take<T>() where T : IPacket
    {
        var message = Assert.Single(Received.OfType<T>());
        Received.Remove(message);
        return message;
    }

    /// <summary>Enters the zone that the server has chosen, and spawns the client's character.</summary>
    public SC_ZoneEnter LoadZone()
    {
        var entry = Ask<SC_ZoneEnter>(new CS_ZoneEnter());
        Assert.Equal(eCommonResult.Success, entry.result);
        Send(new CS_ZoneMySpawnInfo());
        Send(new CS_ZoneLoadingFinish { navmeshVersion = Player.Zone.Ground.Version });
        return entry;
    }

    /// <summary>Leaves the zone and enters the next one, as a client does after <see cref="SC_ZoneForceChange"/>.</summary>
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
