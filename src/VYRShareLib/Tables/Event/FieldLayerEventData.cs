namespace VYRShareLib;

/// <summary>An event in a layer of the field that belongs to a few players.</summary>
[TableRecord]
public partial class FieldLayerEventData : EventData;
