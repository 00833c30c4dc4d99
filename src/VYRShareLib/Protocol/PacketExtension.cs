/*
 * Decodes a frame into the type of the caller's out variable; PacketBuildWrapper.Init must run
 * first.
 */
namespace VYRShareLib;

public static class PacketExtension
{
    [PublicAPI]
    public static void Deserialize<T>(this Packet packet, out T o_Packet) where T : IPacket =>
        o_Packet = (T)PacketBuildWrapper.Deserialize(packet, typeof(T));
}
