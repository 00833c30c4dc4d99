namespace VYRShareLib;

/// <summary>Position of the character that holds the crown.</summary>
[Message(11099, 497)]
public partial class SC_CastleOwnerPosition : IPacket
{
    [Wire(1)] public long charGuid;
    [Wire(2)] public long zId;
    [Wire(3)] public VYRVector pos;
}
