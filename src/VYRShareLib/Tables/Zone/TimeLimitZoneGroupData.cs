/*
 * Ties a zone to a time limit that it shares with other zones. LoaderZoneSetting groups the rows
 * by dungeonType, keeps the first row of each timeGroupId, and attaches a row to its zone if that
 * zone is loaded.
 */
namespace VYRShareLib;

/// <summary>A zone with a time limit, and the group of zones that shares this limit.</summary>
[TableRecord]
public partial class TimeLimitZoneGroupData
{
    [Index(0), RefersTo("ZoneSettingData.zoneId")] public virtual short zoneId { get; set; }
    [Index(1)] public virtual int dungeonType { get; set; }
    [Index(2)] public virtual short dungeonGroupId { get; set; }
    /// <summary>
    /// Marks the row that stands for its group in lists: the one where uiKey equals dungeonGroupId,
    /// such as 3 and 3. If several zones match, the first one found wins.
    /// </summary>
    [Index(3)] public virtual short uiKey { get; set; }
    [Index(4)] public virtual short timeGroupId { get; set; }
    [Index(5)] public virtual int timeValue { get; set; } // minutes for the whole group
    [Index(6), RefersTo("ZoneSettingData.zoneId")] public virtual short npcZoneId { get; set; }
    [Index(7)] public virtual short spawnId { get; set; }
    [Index(8)] public virtual long cost { get; set; } // gold
    [Index(9)] public virtual short levelLimit { get; set; }
    [Index(10)] public virtual string? dungeonDesc { get; set; }
    [Index(11)] public virtual string? dungeonTexture { get; set; }
    [Index(12)] public virtual bool isHide { get; set; }
    [Index(13)] public virtual string? dungeonEnterTexture { get; set; }
    [Index(14)] public virtual int isAwaked { get; set; }
    [Index(15)] public virtual int addEnterGroupId { get; set; }
}
