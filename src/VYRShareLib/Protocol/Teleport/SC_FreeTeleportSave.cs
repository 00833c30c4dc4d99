namespace VYRShareLib;

/// <summary>The place as it was saved.</summary>
[Message(11005, 208)]
public partial class SC_FreeTeleportSave : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public FreeTeleport? freeTeleportList;
}
