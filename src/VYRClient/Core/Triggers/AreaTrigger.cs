using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Tells when the player enters or leaves a box on the ground. It knows no zone: all zones share their coordinates.</summary>
public class AreaTrigger : TriggerObject
{
    public delegate void AreaDelegate(TriggerObject trigger, eAreaTriggerType type);

    UnitTrigger? targetTrigger;

    public event AreaDelegate? onArea;

    public AreaBox box { get; internal set; }

    /// <summary>Where the last move report found the player; outside before the first.</summary>
    public eAreaTriggerType condition { get; private set; } = eAreaTriggerType.Out;

    public override eTriggerType GetTriggerType() => eTriggerType.Area;
    public override bool IsTrigging() => onArea is not null;

    public override void Init()
    {
        condition = eAreaTriggerType.Out;
        targetTrigger = null;
        onArea = null;
    }

    public override void StartTrigger()
    {
        condition = eAreaTriggerType.Out;
        targetTrigger = Manager.GetUnitTrigger();
        targetTrigger.onMoveUnit += OnTargetMove;
        targetTrigger.onDeletePlayer += OnPlayerGone;
    }

    public override void StopTrigger()
    {
        targetTrigger?.onMoveUnit -= OnTargetMove;
        targetTrigger?.onDeletePlayer -= OnPlayerGone;
    }

    /// <summary>Has every area look at the player's position now.</summary>
    public override void ExecuteTrigger() => targetTrigger?.ExecuteTrigger();

    /// <summary>Tells one listener where the player was last seen.</summary>
    public void ExecuteTrigger(AreaDelegate? onExecute) => onExecute?.Invoke(this, condition);

    /// <summary>What was seen in one zone says nothing of the next.</summary>
    void OnPlayerGone(int zid, int chaid) => condition = eAreaTriggerType.Out;

    void OnTargetMove(Vector3 delta, SceneObject player)
    {
        var now = box.Contains(player.Transform.Position) ? eAreaTriggerType.In : eAreaTriggerType.Out;
        if (now == condition)
            return;
        condition = now;
        onArea?.Invoke(this, now);
    }
}
