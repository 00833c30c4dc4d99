namespace VYRShareLib;

/// <summary>Tells requests from replies by the parity of their ids, which a few messages do not follow.</summary>
public static class PacketType
{
    public static bool isSendPacketType(ushort packetType) => (packetType & 1) == 0;
}
