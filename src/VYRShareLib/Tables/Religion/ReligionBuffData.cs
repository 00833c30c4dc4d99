/*
 * Holds one blessing, keyed by buffId in LoaderReligion. Its buffGroup is compared as a threshold
 * there: asking for group 3 also returns the religion's blessings of groups 1 and 2.
 */
namespace VYRShareLib;

/// <summary>A blessing of a religion.</summary>
[TableRecord]
public partial class ReligionBuffData
{
    [Index(0)] public virtual int buffId { get; set; }
    [Index(1), RefersTo("ReligionData.religionId")] public virtual int religionId { get; set; }
    [Index(2)] public virtual int buffGroup { get; set; }
    [Index(3), TextKey] public virtual string? buffName { get; set; }
    [Index(4), RefersTo("StatusEffect.id")] public virtual int buffskillEffectId { get; set; }
    [Index(5)] public virtual int buffPb { get; set; } // probability
}
