using VYRShareLib;

namespace VYRClient;

/// <summary>Fires once, in the first frame after <see cref="absoluteTick"/>.</summary>
public class StopwatchTrigger : TriggerObject
{
    /// <summary>The time at which the trigger fires, in seconds of game time.</summary>
    public float absoluteTick { get; internal set; }

    public override eTriggerType GetTriggerType() => eTriggerType.Stopwatch;
    public override void Init() => absoluteTick = 0;
    public override void StartTrigger() { }
    public override void StopTrigger() { }

    public void OnTime()
    {
        ExecuteTrigger();
        DeleteTrigger();
    }
}
