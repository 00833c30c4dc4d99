namespace VYRShareLib;

/// <summary>The number of locations that can now be saved.</summary>
[Message(11015, 218)]
public partial class SC_FreeTeleportSlotExtend : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int slotCount;
    [Wire(3)] public int scroll_mId;
}
