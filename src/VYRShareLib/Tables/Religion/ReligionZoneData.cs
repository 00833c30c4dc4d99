/*
 * Ties a religion and a revelation to a zone for a level range that includes both ends. Ranges of
 * the same religion and revelation must not overlap, because LoaderReligion returns null where two
 * rows fit.
 */
namespace VYRShareLib;

/// <summary>The zone to which a religion sends believers of certain levels.</summary>
[TableRecord]
public partial class ReligionZoneData
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1), RefersTo("ReligionData.religionId")] public virtual int religionId { get; set; }
    [Index(2), RefersTo("ReligionAction.revelationId")] public virtual short revelationId { get; set; }
    [Index(3)] public virtual int pcLevelMin { get; set; }
    [Index(4)] public virtual int pcLevelMax { get; set; }
    [Index(5), TextKey] public virtual string? zoneName { get; set; }
    [Index(6), RefersTo("ZoneSettingData.zoneId")] public virtual int zoneId { get; set; }
}
