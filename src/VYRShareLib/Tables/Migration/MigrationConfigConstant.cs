/*
 * Holds one set of values for all server groups, while the limits and switches of a single group
 * are in MigrationTable.
 */
namespace VYRShareLib;

/// <summary>The settings for all transfers of characters to other servers.</summary>
[TableRecord]
public class MigrationConfigConstant
{
    /// <summary>
    /// The indexes start at 1 here; no member has index 0.
    /// </summary>
    [Index(1)] public virtual int enableTradeWeaponLimitCount { get; set; }
    [Index(2)] public virtual int enableTradeArmorLimitCount { get; set; }
    [Index(3)] public virtual int enableTradeAccessoryLimitCount { get; set; }
    [Index(4), RefersTo("ZoneSettingData.zoneId")] public virtual int migrationZoneId { get; set; }
    [Index(5)] public virtual int migrationSpawnerId { get; set; }
    [Index(6)] public virtual int customServerMigrationState { get; set; }
}
