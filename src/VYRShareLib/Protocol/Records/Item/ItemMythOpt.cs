namespace VYRShareLib;

/// <summary>The random skill option of a myth-grade weapon.</summary>
[WireRecord(56)]
public partial class ItemMythOpt
{
    [Wire(1)] public virtual int itemId { get; set; }
    [Wire(2)] public virtual long serial { get; set; }
    [Wire(3)] public virtual int skillId1 { get; set; } // skill unit; 0 or less for none
    [Wire(4)] public virtual int skillValue1 { get; set; } // shown in the skill's description

    public virtual ItemMythOpt Clone() => new() { itemId = itemId, serial = serial, skillId1 = skillId1, skillValue1 = skillValue1 };
}
