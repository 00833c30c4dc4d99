namespace VYRShareLib;

/// <summary>The slot with what is in it now. What had to make room went to the backpack.</summary>
[Message(3001, 269)]
public partial class SC_ItemEquip : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int item_mId;
    [Wire(3)] public eEquipSlot equipType;
}
