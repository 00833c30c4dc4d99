namespace VYRShareLib;

/// <summary>An event for the characters of a zone, or of all zones.</summary>
[TableRecord]
public partial class ActorZoneEventData : EventData;
