namespace VYRShareLib;

/// <summary>The item that is now in an equipment slot. The former one is in the backpack.</summary>
[Message(3001, 269)]
public partial class SC_ItemEquip : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int item_mId;
    [Wire(3)] public eEquipSlot equipType;
}
