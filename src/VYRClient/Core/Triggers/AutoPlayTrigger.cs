/*
 * Relays the manager's auto play event to this trigger's own listeners: StartTrigger subscribes,
 * StopTrigger unsubscribes, and in between OnAutoPlayEvent passes each flag on unchanged, without
 * comparing it with the last one.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>Raises <see cref="onAutoPlay"/> when auto play starts, changes or stops.</summary>
public class AutoPlayTrigger : LastingTrigger
{
    public delegate void AutoPlayDelegate(eAutoPlayType flag);

    public event AutoPlayDelegate? onAutoPlay;

    public override eTriggerType GetTriggerType() => eTriggerType.AutoPlay;
    public override void StartTrigger() => Manager.onAutoPlayListener += OnAutoPlayEvent;
    public override void StopTrigger() => Manager.onAutoPlayListener -= OnAutoPlayEvent;

    void OnAutoPlayEvent(eAutoPlayType flag) => onAutoPlay?.Invoke(flag);
}
