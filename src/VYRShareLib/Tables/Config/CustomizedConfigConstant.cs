/*
 * Carries the seven values that replace those of ConfigConstant for one kind of server.
 * LoaderConfigConstant keeps two sets, one copied from ConfigConstant and one read from the table
 * file.
 */
namespace VYRShareLib;

/// <summary>Constants that differ between kinds of servers.</summary>
[TableRecord]
public class CustomizedConfigConstant
{
    /// <summary>
    /// The Index numbers equal those of the same properties in ConfigConstant.
    /// </summary>
    [Index(126)] public virtual int monsterExpIncreaseRate { get; set; }
    [Index(127)] public virtual int zoneQuestExpIncreaseRate { get; set; }
    [Index(128)] public virtual int dropRateIncreaseRate { get; set; }
    [Index(129)] public virtual int deathPenaltyExpRate { get; set; }
    [Index(130)] public virtual int deathPenaltyDebuff { get; set; }
    [Index(131)] public virtual int expRestoreCost { get; set; }
    [Index(132)] public virtual short expRestoreCount { get; set; }
}
