namespace VYRClient;

/// <summary>A trigger that exists only once. It is never removed, even if it has no listeners, because the manager keeps returning it.</summary>
public abstract class LastingTrigger : TriggerObject
{
    public override bool IsTrigging() => true;
    public override void StartTrigger() { }
    public override void StopTrigger() { }
}
