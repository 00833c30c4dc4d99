namespace VYRClient;

/// <summary>A trigger with a single instance, which <see cref="TriggerManager"/> returns to all callers. It is therefore never removed, even without listeners.</summary>
public abstract class LastingTrigger : TriggerObject
{
    public override bool IsTrigging() => true;
    public override void StartTrigger() { }
    public override void StopTrigger() { }
}
