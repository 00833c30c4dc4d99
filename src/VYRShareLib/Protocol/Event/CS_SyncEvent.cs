namespace VYRShareLib;

/// <summary>Requests that the server carries out a step of a scripted scene.</summary>
[Message(6100, 513)]
public partial class CS_SyncEvent : ActorEventPacket<CS_SyncEvent>
{
    [Wire(1)] public string? eventName; // the scene's graph
    [Wire(2)] public int eventId; // the graph node that holds the step
    [Wire(3)] public eSyncEventOwnerType ownerType;
    [Wire(4)] public int ownerId; // a characterId if the owner is a character
    [Wire(5)] public int ownerZid;
}
