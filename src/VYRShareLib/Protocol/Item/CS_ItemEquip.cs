namespace VYRShareLib;

/// <summary>Requests to put an item into an equipment slot. An <see cref="item_mId"/> of 0 empties the slot.</summary>
[Message(3000, 268)]
public partial class CS_ItemEquip : ActorPacket<CS_ItemEquip>
{
    [Wire(1)] public int item_mId;
    [Wire(2)] public eEquipSlot equipType;
}
