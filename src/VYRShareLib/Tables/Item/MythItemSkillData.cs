namespace VYRShareLib;

/// <summary>A skill that myth items of a group can have.</summary>
[TableRecord]
public partial class MythItemSkillData
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1), RefersTo("SkillUnit.id")] public virtual int Skillid { get; set; }
    [Index(2)] public virtual int Rate { get; set; } // weight in its group
    [Index(3)] public virtual string? IconPath { get; set; }
    [Index(4), TextKey] public virtual string? MythSkillDesc { get; set; } // {0} is the skill's value
}
