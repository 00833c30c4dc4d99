namespace VYRShareLib;

/// <summary>Builds and decodes frames, without pools and request locks. Any thread may use it.</summary>
public class PacketBuilder : iPacketBuilder
{
    static PacketBuilder? instance;

    readonly VYRShareLibSerializer _model = new();

    public static PacketBuilder Instance => instance ??= new PacketBuilder();

    public Packet Build<T>(ushort i_type, T item) where T : IPacket
    {
        var packet = new Packet();
        packet.position = PacketHeader.HEADER_SIZE; // MakeHeader fills in the header
        _model.Serialize(packet.bodyStream, item);
        packet.MakeHeader(i_type);
        return packet;
    }

    public IPacket Deserialize(Packet p, Type type) => (IPacket)_model.Deserialize(p.body, type);
}
