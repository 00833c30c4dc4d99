namespace VYRClient;

/// <summary>A kind of which there is one trigger. The sweep leaves it alone: the manager goes on handing it out, so it must go on hearing.</summary>
public abstract class LastingTrigger : TriggerObject
{
    public override bool IsTrigging() => true;
    public override void StartTrigger() { }
    public override void StopTrigger() { }
}
