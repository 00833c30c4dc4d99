namespace VYRShareLib;

/// <summary>Remaining cooldown of an item's skill for one character.</summary>
[WireRecord(93)]
public partial class ItemSkillInfo
{
    [Wire(1)] public virtual long charGuId { get; set; }
    [Wire(2)] public virtual long itemSerial { get; set; }
    [Wire(3)] public virtual int skillId { get; set; }
    [Wire(4)] public virtual long remainCoolTime { get; set; }
}
