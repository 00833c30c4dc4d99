/*
 * Each row is one piece of a tablet: who may use it, what it costs, and seven pairs of a stat
 * value and its text, numbered 0 to 6 by study level. Init gathers the seven values into one
 * array, so that code can index by level instead of choosing a property. LoaderAncientTablet calls
 * Init on each row while it reads the pieces.
 */
namespace VYRShareLib;

/// <summary>A piece of a tablet, and the stat that it raises with each study level.</summary>
[TableRecord]
public partial class AncientTabletPieceData
{
    /// <summary>
    /// Identifies the piece among those of all tablets, unlike ancientTabletPieceId.
    /// </summary>
    [Index(0)] public virtual int id { get; set; }
    [Index(1), RefersTo("AncientTabletData.ancientTabletGroupId")] public virtual int ancientTabletGroupId { get; set; }
    [Index(2), TextKey] public virtual string? ancientTabletGroupName { get; set; }
    [Index(3)] public virtual int ancientTabletPieceId { get; set; } // number within its tablet, below 1000
    [Index(4)] public virtual eCharacterClassType ApplyClass { get; set; }
    [Index(5)] public virtual int requiredLevel { get; set; }
    [Index(6)] public virtual int requiredGold { get; set; }
    [Index(7)] public virtual eStat statId { get; set; }
    [Index(8)] public virtual int statValue_0 { get; set; }
    [Index(9), TextKey] public virtual string? description_0 { get; set; }
    [Index(10)] public virtual int statValue_1 { get; set; }
    [Index(11), TextKey] public virtual string? description_1 { get; set; }
    [Index(12)] public virtual int statValue_2 { get; set; }
    [Index(13), TextKey] public virtual string? description_2 { get; set; }
    [Index(14)] public virtual int statValue_3 { get; set; }
    [Index(15), TextKey] public virtual string? description_3 { get; set; }
    [Index(16)] public virtual int statValue_4 { get; set; }
    [Index(17), TextKey] public virtual string? description_4 { get; set; }
    [Index(18)] public virtual int statValue_5 { get; set; }
    [Index(19), TextKey] public virtual string? description_5 { get; set; }
    [Index(20)] public virtual int statValue_6 { get; set; }
    [Index(21), TextKey] public virtual string? description_6 { get; set; }
    /// <summary>
    /// Valid indexes are 0 to 6. The texts have no such array and are read from description_0 to
    /// description_6.
    /// </summary>
    [Index(22)] public virtual int[]? statValue { get; set; } // by study level

    /// <summary>
    /// Copies the values, so a later change to statValue_3, for example, reaches statValue[3] only
    /// when Init runs again.
    /// </summary>
    public void Init() => statValue = [statValue_0, statValue_1, statValue_2, statValue_3, statValue_4, statValue_5, statValue_6];
}
