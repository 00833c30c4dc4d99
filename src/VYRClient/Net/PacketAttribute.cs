namespace VYRClient;

/// <summary>Marks a method of a <see cref="PacketHandler"/> that handles the messages with the given id.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class PacketAttribute(ushort i_PacketID, Type i_PacketType) : Attribute
{
    public ushort PacketID { get; } = i_PacketID;

    /// <summary>The class that the message's body decodes to.</summary>
    public Type PacketType { get; } = i_PacketType;
}
