namespace VYRShareLib;

/// <summary>Whether costumes of a grade can be mixed, and into what.</summary>
[TableRecord]
public class CostumeMixData
{
    [Index(1)] public virtual int costumeRank { get; set; } // an eItemGrade
    [Index(2)] public virtual int probability { get; set; } // in millionths
    [Index(3), RefersTo("CostumeMixRewardGroupData.mixRewardGroup")] public virtual int mixRewardGroupId { get; set; }
}
