using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Fires repeatedly. A late frame delays all later events, because the interval restarts when the trigger fires.</summary>
public class TimerTrigger : TriggerObject
{
    float currentTick;

    /// <summary>The interval, in seconds of game time.</summary>
    public float tick { get; internal set; }

    public override eTriggerType GetTriggerType() => eTriggerType.Timer;
    public override void Init()
    {
        tick = 0;
        currentTick = 0;
    }

    public override void StartTrigger()
    {
        currentTick = 0;
        Manager.onTimerListener += OnTimer;
    }

    public override void StopTrigger() => Manager.onTimerListener -= OnTimer;

    protected virtual void OnTimer()
    {
        currentTick += Clock.Delta;
        if (currentTick <= tick)
            return;
        currentTick = 0;
        ExecuteTrigger();
    }
}
