namespace VYRShareLib;

/// <summary>The place without its bookmark.</summary>
[Message(11013, 216)]
public partial class SC_FreeTeleportBookMark_Remove : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public FreeTeleport? freeTeleportList;
}
