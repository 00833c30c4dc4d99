/*
 * Describes a raid's phases by parallel members: for each phase a zone id, a target id and a zone
 * row. The ids come from the table, while LoaderRaidTable.SetPhaseZoneData fills in the zone rows
 * after loading. GetRaidPhase and GetRaidZoneId translate between zones and phases by the ids
 * alone, so they work without the zone rows.
 */
namespace VYRShareLib;

/// <summary>A raid of up to three phases, each in a zone of its own.</summary>
[TableRecord]
public partial class RaidTable
{
    [Index(0)] public virtual int raidId { get; set; }
    [Index(1), RefersTo("ZoneSettingData.zoneId")] public virtual int phase1ZoneId { get; set; }
    [Index(2), RefersTo("ZoneSettingData.zoneId")] public virtual int phase2ZoneId { get; set; }
    [Index(3), RefersTo("ZoneSettingData.zoneId")] public virtual int phase3ZoneId { get; set; }
    [Index(4)] public virtual short raidType { get; set; } // eRaidType
    [Index(5)] public virtual short levelLimit { get; set; } // lowest character level
    [Index(6)] public virtual int useRp { get; set; }
    [Index(7)] public virtual int raidTime { get; set; }
    [Index(8), RefersTo("BaseData.characterId")] public virtual int phase1TargetId { get; set; }
    [Index(9), RefersTo("BaseData.characterId")] public virtual int phase2TargetId { get; set; }
    [Index(10), RefersTo("BaseData.characterId")] public virtual int phase3TargetId { get; set; }
    [Index(11)] public virtual string? monsterImg { get; set; }
    [Index(12)] public virtual string? monsterBg { get; set; }
    [Index(13), RefersTo("RewardData.rewardGroupId")] public virtual int rewardGroupId { get; set; }
    [Index(14), TextKey] public virtual string? raidNameKey { get; set; }
    [Index(15), TextKey] public virtual string? raidDescriptionKey { get; set; }

    // In table files these are copies of the zones, without areas and castles.
    [Index(16)] public virtual ZoneSettingData? _phase1ZoneData { get; set; }
    /// <summary>
    /// Null if the lookup of phase2ZoneId found no zone, so readers have to test it; the same holds
    /// for the third phase.
    /// </summary>
    [Index(17)] public virtual ZoneSettingData? _phase2ZoneData { get; set; }
    [Index(18)] public virtual ZoneSettingData? _phase3ZoneData { get; set; }

    /// <summary>
    /// Replaces only the zone row. phase1ZoneId stays as it is, so the caller must pass the zone
    /// that belongs to that id.
    /// </summary>
    public void SetPhase1ZoneData(ZoneSettingData? zoneSettingData) => _phase1ZoneData = zoneSettingData;
    public void SetPhase2ZoneData(ZoneSettingData? zoneSettingData) => _phase2ZoneData = zoneSettingData;
    public void SetPhase3ZoneData(ZoneSettingData? zoneSettingData) => _phase3ZoneData = zoneSettingData;

    /// <summary>Returns the first phase that takes place in the zone.</summary>
    [PublicAPI]
    public eRaidPhase GetRaidPhase(int zoneId)
    {
        // The order of the tests decides when phases share a zone. With phase zones 10, 20 and 20,
        // zone 20 gives RaidPhase2, and zone 30 gives None.
        if (zoneId == phase1ZoneId)
            return eRaidPhase.RaidPhase1;
        if (zoneId == phase2ZoneId)
            return eRaidPhase.RaidPhase2;
        return zoneId == phase3ZoneId ? eRaidPhase.RaidPhase3 : eRaidPhase.None;
    }

    /// <summary>
    /// Returns 0 for None and any other value without a phase. It reverses GetRaidPhase only if the
    /// zones differ: with zones 10, 20 and 20, RaidPhase3 gives 20, which leads back to RaidPhase2.
    /// </summary>
    [PublicAPI]
    public int GetRaidZoneId(eRaidPhase raidPhase) => raidPhase switch
    {
        eRaidPhase.RaidPhase1 => phase1ZoneId,
        eRaidPhase.RaidPhase2 => phase2ZoneId,
        eRaidPhase.RaidPhase3 => phase3ZoneId,
        _ => 0,
    };

    /// <summary>
    /// The cast does not check the number, so a value in the table that eRaidType lacks comes
    /// through as an unnamed enum value.
    /// </summary>
    [PublicAPI] public eRaidType GetRaidType() => (eRaidType)raidType;

    /// <summary>Always true: every monster of a raid counts.</summary>
    [PublicAPI] public bool IsTarget(int targetId) => true;
}
