/*
 * A plain row of one colosseum, which LoaderColosseumData keys by zoneId, so a zone identifies its
 * colosseum.
 */
namespace VYRShareLib;

/// <summary>A colosseum and its rewards.</summary>
[TableRecord]
public class ColosseumData
{
    [Index(0), RefersTo("ZoneSettingData.zoneId")] public virtual int zoneId { get; set; }
    [Index(1)] public virtual string? name { get; set; }
    [Index(2), TextKey] public virtual string? desc { get; set; }
    [Index(3), TextKey] public virtual string? infodesc { get; set; } // requirements to enter
    [Index(4), RefersTo("ItemData.itemId")] public virtual int[]? rewardItemDs { get; set; }
    /// <summary>
    /// Needs as many entries as rewardItemDs: LoaderColosseumData.Check reports a row whose lengths
    /// differ, and counts null as empty.
    /// </summary>
    [Index(5)] public virtual int[]? rewardItemCount { get; set; }
    [Index(6)] public virtual string? colosseumTexture { get; set; }
    [Index(7)] public virtual int[]? spawnerId { get; set; }
}
