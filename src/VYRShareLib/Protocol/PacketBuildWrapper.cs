namespace VYRShareLib;

/// <summary>Builds all messages and decodes all frames, with the installed <see cref="iPacketBuilder"/>.</summary>
public static class PacketBuildWrapper
{
    static iPacketBuilder? packetBuilder;

    public static void Init(iPacketBuilder builder) => packetBuilder = builder;

    public static Packet? Build<T>(ushort i_type, T item) where T : IPacket => Installed.Build(i_type, item);

    public static IPacket Deserialize(Packet packet, Type type) => Installed.Deserialize(packet, type);

    static iPacketBuilder Installed =>
        packetBuilder ?? throw new InvalidOperationException("No packet builder is installed");
}
