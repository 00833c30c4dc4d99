namespace VYRClient;

/// <summary>Marks the method of a <see cref="PacketHandler"/> that handles the messages of an id.</summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class PacketAttribute(ushort i_PacketID, Type i_PacketType) : Attribute
{
    public ushort PacketID { get; } = i_PacketID;

    /// <summary>The class that the message's body decodes to.</summary>
    public Type PacketType { get; } = i_PacketType;
}
