namespace VYRShareLib;

/// <summary>What a level of a resting bonus costs.</summary>
[TableRecord]
public partial class VitalityUseData
{
    [Index(0)] public virtual int Id { get; set; }
    [Index(1)] public virtual eVitalityType vitalityType { get; set; }
    [Index(2)] public virtual short vitalityLevel { get; set; }
    [Index(3), RefersTo("ItemData.itemId")] public virtual int vitalityCurrency { get; set; }
    [Index(4)] public virtual int amount { get; set; }
}
