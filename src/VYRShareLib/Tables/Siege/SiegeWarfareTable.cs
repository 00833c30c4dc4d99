/*
 * Holds the settings of one castle, from its bidding conditions and zone to its spawners,
 * teleports and rewards. LoaderSiegeWarFareTable keys these rows by Id and, when the tables are
 * linked, passes each to the zone that zoneId names. GetSpawner chooses among the spawner ids by
 * side.
 */
namespace VYRShareLib;

/// <summary>A castle that guilds bid and fight for.</summary>
[TableRecord]
public partial class SiegeWarfareTable
{
    [Index(0)] public virtual int Id { get; set; }
    [Index(1), TextKey] public virtual string? castleName { get; set; }
    [Index(2), TextKey] public virtual string? castleDesc { get; set; }
    /// <summary>
    /// Must name an existing zone, or linking logs a warning and leaves the castle without one.
    /// </summary>
    [Index(3), RefersTo("ZoneSettingData.zoneId")] public virtual int zoneId { get; set; }
    [Index(4)] public virtual int possibleBidGuildLevel { get; set; }
    [Index(5)] public virtual long possibleBidWeeklyContribution { get; set; }
    [Index(6)] public virtual short crownWinningSeconds { get; set; }
    [Index(7)] public virtual short rewardVictoryRate { get; set; }
    /// <summary>
    /// This id and the next two are the ones that GetSpawner chooses from. The spawners of the
    /// guardians, door and crown have no side there and are read from their own properties.
    /// </summary>
    [Index(8)] public virtual int ownerSpawnerId { get; set; }
    [Index(9)] public virtual int commonSpawnerId { get; set; }
    [Index(10)] public virtual int neutralitySpawnerId { get; set; }
    [Index(11)] public virtual int guardianTowerSpawnerId { get; set; }
    [Index(12)] public virtual int guardianNpcSpawnerId { get; set; }
    [Index(13), RefersTo("EffectData.id")] public virtual int pcCrownEffectId { get; set; }
    [Index(14), RefersTo("EffectData.id")] public virtual int towerCrownEffectId { get; set; }
    [Index(15), RefersTo("EventTriggerData.Id")] public virtual int autoMoveTriggerId { get; set; }
    [Index(16)] public virtual int ownerTeleportId { get; set; }
    [Index(17)] public virtual int commonTeleportId { get; set; }
    [Index(18)] public virtual string? assetPath1 { get; set; }
    [Index(19)] public virtual string? assetPath2 { get; set; }
    [Index(20)] public virtual int defaultTaxRate { get; set; }
    [Index(21)] public virtual int ownerChangeTeleportDelaySeconds { get; set; }
    [Index(22)] public virtual int blindBiddingMinutes { get; set; }
    [Index(23)] public virtual int doorSpawnerId { get; set; }
    [Index(24)] public virtual int crownSpawnerId { get; set; }
    [Index(25), RefersTo("RewardData.rewardGroupId")] public virtual int winAlliancereward { get; set; }
    [Index(26), RefersTo("RewardData.rewardGroupId")] public virtual int loseAlliancereward { get; set; }

    /// <summary>
    /// Maps a side to its spawner id, for example NeutralSpawner to neutralitySpawnerId. None and
    /// undefined values give 0, so a caller has to handle 0 as no spawner. A new side needs its own
    /// case here, or it also yields 0.
    /// </summary>
    public int GetSpawner(eSiegeSpawnerType type) => type switch
    {
        eSiegeSpawnerType.OwnerSpawner => ownerSpawnerId,
        eSiegeSpawnerType.CommonSpawner => commonSpawnerId,
        eSiegeSpawnerType.NeutralSpawner => neutralitySpawnerId,
        _ => 0,
    };
}
