namespace VYRShareLib;

/// <summary>Where the holder of the crown stands.</summary>
[Message(11099, 497)]
public partial class SC_CastleOwnerPosition : IPacket
{
    [Wire(1)] public long charGuid;
    [Wire(2)] public long zId;
    [Wire(3)] public VYRVector pos;
}
