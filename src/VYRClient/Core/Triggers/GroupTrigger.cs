using VYRShareLib;

namespace VYRClient;

/// <summary>Fires only when it is told to, and is swept when nobody listens.</summary>
public class GroupTrigger : TriggerObject
{
    public override eTriggerType GetTriggerType() => eTriggerType.Group;
    public override void StartTrigger() { }
    public override void StopTrigger() { }
}
