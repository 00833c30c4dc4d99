namespace VYRShareLib;

/// <summary>Turns messages into frames and back.</summary>
public interface iPacketBuilder
{
    /// <summary>Returns the frame of the message. Null if the builder refuses it.</summary>
    Packet? Build<T>(ushort i_type, T item) where T : IPacket;

    IPacket Deserialize(Packet p, Type type);
}
