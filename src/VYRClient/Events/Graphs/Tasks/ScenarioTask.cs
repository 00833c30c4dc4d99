using System.Collections;
using System.Globalization;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>An action of the game's graphs. One that acts on the server states its form there and asks for it by the id of its node.</summary>
public abstract class ScenarioTask : ActionTask
{
    const float RestartDelay = 1;

    /// <summary>A deferred task also runs while the game restarts, and must not bring managers back.</summary>
    protected static bool CanSend => GraphManager.IsInstall && NetworkManager.IsInstall;

    /// <summary>What the server stores of this step; none for a task that stays on the client.</summary>
    public virtual SyncTask? ToSyncNode(int id) => null;

    protected SyncTask SyncNode(int id, eSyncTaskType type, params IEnumerable<object> values)
    {
        var task = new SyncTask { id = id, syncType = type };
        foreach (var value in values)
            task.AddValue(Convert.ToString(value, CultureInfo.InvariantCulture)!);
        return task;
    }

    protected virtual void SendSyncEvent(eSyncEventOwnerType ownerType = eSyncEventOwnerType.Object, int ownerId = 0, int ownerZid = 0)
    {
        if (CanSend)
            GraphManager.Instance.SendGraphPacket(Graph.Name, id, ownerType, ownerId, ownerZid);
    }

    protected void SendSyncEvent(ZoneCharacterControl character) =>
        SendSyncEvent(eSyncEventOwnerType.Character, character.GetCharacterAi().charId, character.GetCharacterAi().zId);

    /// <summary>Fails, stops the graph, and starts it from its beginning a second later, unless somebody has started or stopped it meanwhile.</summary>
    protected void RestartBehaviour()
    {
        EndAction(false);
        Agent.StopBehaviour(false);
        Agent.StartCoroutine(StartLater(Agent, Agent.Orders));
    }

    protected static ZoneCharacterControl? CharacterOf(SceneObject? sceneObject) => sceneObject != null ? sceneObject.GetComponent<ZoneCharacterControl>() : null;

    static IEnumerator StartLater(GraphOwner owner, int orders)
    {
        yield return new WaitSeconds(RestartDelay);
        while (owner.Orders == orders && GraphManager.Instance.IsPause())
            yield return null;
        if (owner.Orders == orders)
            owner.StartBehaviour();
    }
}
