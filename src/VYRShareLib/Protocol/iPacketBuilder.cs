namespace VYRShareLib;

/// <summary>Turns messages into frames and back.</summary>
public interface iPacketBuilder
{
    /// <summary>The frame of the message, or null where the builder refuses it.</summary>
    Packet? Build<T>(ushort i_type, T item) where T : IPacket;

    IPacket Deserialize(Packet p, Type type);
}
