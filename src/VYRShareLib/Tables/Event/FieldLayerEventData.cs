namespace VYRShareLib;

/// <summary>An event in a field layer, which only a few players share.</summary>
[TableRecord]
public partial class FieldLayerEventData : EventData;
