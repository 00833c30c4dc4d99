namespace VYRShareLib;

/// <summary>The base of every message.</summary>
public abstract class IPacket
{
    /// <summary>The sequence number lives in the frame's header; the transport does not fill this one.</summary>
    public ushort packetSeq;

    /// <summary>The frame of this message, or null while its request is locked.</summary>
    public abstract Packet? Build();

    public virtual ushort PacketType => 0;

    /// <summary>The id that this request keeps locked until a reply frees it; 0 for none.</summary>
    public virtual ushort PacketLock => 0;

    /// <summary>The id that this message frees when it arrives; 0 for none.</summary>
    public virtual ushort PacketRelease => 0;
}
