namespace VYRShareLib;

/// <summary>Chance to mix costumes of one grade, and the group of the results.</summary>
[TableRecord]
public class CostumeMixData
{
    [Index(1)] public virtual int costumeRank { get; set; } // an eItemGrade
    [Index(2)] public virtual int probability { get; set; } // in millionths
    [Index(3), RefersTo("CostumeMixRewardGroupData.mixRewardGroup")] public virtual int mixRewardGroupId { get; set; }
}
