namespace VYRClient;

/// <summary>A trigger that <see cref="TriggerManager"/> keeps even without listeners.</summary>
public abstract class LastingTrigger : TriggerObject
{
    public override bool IsTrigging() => true;
    public override void StartTrigger() { }
    public override void StopTrigger() { }
}
