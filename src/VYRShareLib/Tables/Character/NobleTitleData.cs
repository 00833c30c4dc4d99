namespace VYRShareLib;

/// <summary>A noble title, with the renown that it requires.</summary>
[TableRecord]
public partial class NobleTitleData
{
    [Index(0)] public virtual int id { get; set; } // an eNobleTitleType
    [Index(1), TextKey] public virtual string? nobleTitle { get; set; }
    [Index(2)] public virtual int requireRenownPoint { get; set; }
    [Index(3), RefersTo("StatusEffect.id")] public virtual int buffSkill { get; set; }
    [Index(4), RefersTo("RewardData.rewardGroupId")] public virtual int rewardGroupId { get; set; }
}
