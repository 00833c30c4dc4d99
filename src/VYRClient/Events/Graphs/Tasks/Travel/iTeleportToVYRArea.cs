using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Asks the server to teleport the player into an area.</summary>
public abstract class iTeleportToVYRArea : DelayedTask
{
    public Parameter<float> delayTime = 0;
    /// <summary>Has no effect: the server teleports the player.</summary>
    public Parameter<SceneObject> target = new();
    /// <summary>Has no effect.</summary>
    public bool random;

    /// <summary>The area, which must be a variable on the zone's blackboard.</summary>
    protected abstract Parameter Area { get; }
    protected override bool IsDue => ElapsedTime >= delayTime.Value;

    public override SyncTask ToSyncNode(int id) => SyncNode(id, eSyncTaskType.Teleport, Area.Name);

    protected override void Act() => SendSyncEvent();
}
