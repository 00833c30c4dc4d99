namespace VYRShareLib;

/// <summary>Puts an item into an equipment slot, or empties the slot with 0.</summary>
[Message(3000, 268)]
public partial class CS_ItemEquip : ActorPacket<CS_ItemEquip>
{
    [Wire(1)] public int item_mId;
    [Wire(2)] public eEquipSlot equipType;
}
