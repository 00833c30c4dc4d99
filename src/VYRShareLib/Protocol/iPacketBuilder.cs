namespace VYRShareLib;

/// <summary>Turns messages into frames and back.</summary>
public interface iPacketBuilder
{
    /// <summary>Encodes a message. Null while its <see cref="IPacket.PacketLock"/> is locked.</summary>
    Packet? Build<T>(ushort i_type, T item) where T : IPacket;

    IPacket Deserialize(Packet p, Type type);
}
