namespace VYRShareLib;

/// <summary>The item in one of a character's visible equipment slots.</summary>
[WireRecord(16)]
public partial class CharacterEquip
{
    [Wire(1)] public eEquipSlot equipType;
    [Wire(2)] public long equipId; // an itemId; for Title, the title's id in the lowest byte
}
