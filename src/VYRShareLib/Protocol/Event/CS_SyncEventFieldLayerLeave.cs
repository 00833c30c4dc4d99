namespace VYRShareLib;

/// <summary>Leaves the layer of the zone that the character is in.</summary>
[Message(6104, 517)]
public partial class CS_SyncEventFieldLayerLeave : ActorPacket<CS_SyncEventFieldLayerLeave>;
