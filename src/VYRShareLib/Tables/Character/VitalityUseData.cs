/*
 * Gives the price of one level as an item id and an amount; LoaderVitality sorts the rows by
 * vitalityType into separate maps and skips other types.
 */
namespace VYRShareLib;

/// <summary>Price of a level of a rest bonus.</summary>
[TableRecord]
public partial class VitalityUseData
{
    [Index(0)] public virtual int Id { get; set; }
    [Index(1)] public virtual eVitalityType vitalityType { get; set; }
    [Index(2)] public virtual short vitalityLevel { get; set; }
    /// <summary>
    /// GetPrice compares this id with the gold and cash items of the configuration to find the
    /// currency.
    /// </summary>
    [Index(3), RefersTo("ItemData.itemId")] public virtual int vitalityCurrency { get; set; }
    [Index(4)] public virtual int amount { get; set; }
}
