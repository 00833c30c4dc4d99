/*
 * Ties a monster in a zone to the one that it summons, while groupId leads to the kill count and
 * rate in EventMonsterSpawnData.
 */
namespace VYRShareLib;

/// <summary>A monster that summons another one during events.</summary>
[TableRecord]
public partial class EventMonsterData
{
    [Index(0), RefersTo("BaseData.characterId")] public virtual int monsterId { get; set; }
    [Index(1), RefersTo("BaseData.characterId")] public virtual int summonMonsterId { get; set; }
    [Index(2), RefersTo("ZoneSettingData.zoneId")] public virtual int zoneId { get; set; }
    [Index(3), RefersTo("EventMonsterSpawnData.groupId")] public virtual int groupId { get; set; }
}
