using VYRShareLib;

namespace VYRClient;

/// <summary>Fires only when <see cref="TriggerObject.ExecuteTrigger"/> is called. It is removed when it has no listeners.</summary>
public class GroupTrigger : TriggerObject
{
    public override eTriggerType GetTriggerType() => eTriggerType.Group;
    public override void StartTrigger() { }
    public override void StopTrigger() { }
}
