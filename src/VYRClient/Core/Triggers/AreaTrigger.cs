using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Raises <see cref="onArea"/> when the player enters or leaves a box. Checks neither the height nor the zone.</summary>
public class AreaTrigger : TriggerObject
{
    public delegate void AreaDelegate(TriggerObject trigger, eAreaTriggerType type);

    UnitTrigger? targetTrigger;

    public event AreaDelegate? onArea;

    public AreaBox box { get; internal set; }

    /// <summary>Whether the player is in the box. Updated when the player moves.</summary>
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

    /// <summary>Checks the player's position now. Affects all area triggers, because they share <see cref="targetTrigger"/>.</summary>
    public override void ExecuteTrigger() => targetTrigger?.ExecuteTrigger();

    public void ExecuteTrigger(AreaDelegate? onExecute) => onExecute?.Invoke(this, condition);

    /// <summary>Resets the state when the player's character is removed: it may appear elsewhere.</summary>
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
