using VYRShareLib;

namespace VYRClient;

/// <summary>Asks the server to run an actor event for the graph's character or quest.</summary>
public class SendActorEvent : ScenarioTask
{
    public int actorEventId;

    public override SyncTask ToSyncNode(int id) => SyncNode(id, eSyncTaskType.ActorEvent, actorEventId);

    protected override void OnExecute()
    {
        var character = CharacterOf(Agent.Object);
        if (character != null)
            SendSyncEvent(character);
        else // A graph without a character belongs to a quest.
            SendSyncEvent(eSyncEventOwnerType.Quest);
        EndAction();
    }
}
