namespace VYRShareLib;

/// <summary>A guild member's result in the battle for a manor.</summary>
[WireRecord(67)]
public partial class MemberInfo
{
    [Wire(1)] public virtual string? charName { get; set; }
    [Wire(2)] public virtual long totalPoint { get; set; }
    [Wire(3)] public virtual int killCount { get; set; }
    [Wire(4)] public virtual int deathCount { get; set; }
    [Wire(5)] public virtual long charGuId { get; set; }
}
