namespace VYRShareLib;

/// <summary>Distinguishes requests from replies: the ids of requests are even, with a few exceptions.</summary>
public static class PacketType
{
    public static bool isSendPacketType(ushort packetType) => (packetType & 1) == 0;
}
