using System.Collections;
using System.Globalization;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>An action in an event graph. The client runs it, or asks the server to run it.</summary>
public abstract class ScenarioTask : ActionTask
{
    const float RestartDelay = 1;

    /// <summary>Whether the managers exist. Accessing them during a restart would create them again.</summary>
    protected static bool CanSend => GraphManager.IsInstall && NetworkManager.IsInstall;

    /// <summary>Returns the server's version of this task; null for a task that runs only on the client.</summary>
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

    /// <summary>Makes the task fail, and restarts the graph after a delay.</summary>
    protected void RestartBehaviour()
    {
        EndAction(success: false);
        Agent.StopBehaviour(success: false);
        Agent.StartCoroutine(StartLater(Agent, Agent.Orders));
    }

    protected static ZoneCharacterControl? CharacterOf(SceneObject? sceneObject) => sceneObject != null ? sceneObject.GetComponent<ZoneCharacterControl>() : null;

    /// <param name="orders">current value of <see cref="GraphOwner.Orders"/>; a later change cancels the restart</param>
    static IEnumerator StartLater(GraphOwner owner, int orders)
    {
        yield return new WaitSeconds(RestartDelay);
        while (owner.Orders == orders && GraphManager.Instance.IsPause())
            yield return null;
        if (owner.Orders == orders)
            owner.StartBehaviour();
    }
}
