namespace VYRShareLib;

/// <summary>A skill that a character learned.</summary>
[WireRecord(92)]
public partial class Skill
{
    [Wire(1)] public virtual long charGuId { get; set; }
    [Wire(2)] public virtual int skillId { get; set; }
    [Wire(3)] public virtual short skillLevel { get; set; }
}
