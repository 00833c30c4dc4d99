namespace VYRShareLib;

/// <summary>Requests to leave the zone layer that the character is in.</summary>
[Message(6104, 517)]
public partial class CS_SyncEventFieldLayerLeave : ActorPacket<CS_SyncEventFieldLayerLeave>;
