namespace VYRShareLib;

/// <summary>Base class of all messages.</summary>
public abstract class IPacket
{
    /// <summary>Not filled: the sequence number is in the frame's header.</summary>
    public ushort packetSeq;

    /// <summary>Returns the frame of this message. Null while its id is locked.</summary>
    public abstract Packet? Build();

    public virtual ushort PacketType => 0;

    /// <summary>The id that this request locks until its reply arrives; 0 for none.</summary>
    public virtual ushort PacketLock => 0;

    /// <summary>The id that this message unlocks on arrival; 0 for none.</summary>
    public virtual ushort PacketRelease => 0;
}
