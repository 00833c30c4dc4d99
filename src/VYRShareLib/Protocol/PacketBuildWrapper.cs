namespace VYRShareLib;

/// <summary>The way through which every message is built and every frame decoded.</summary>
public static class PacketBuildWrapper
{
    static iPacketBuilder? packetBuilder;

    public static void Init(iPacketBuilder builder) => packetBuilder = builder;

    public static Packet? Build<T>(ushort i_type, T item) where T : IPacket => Installed.Build(i_type, item);

    public static IPacket Deserialize(Packet packet, Type type) => Installed.Deserialize(packet, type);

    static iPacketBuilder Installed =>
        packetBuilder ?? throw new InvalidOperationException("No packet builder is installed");
}
