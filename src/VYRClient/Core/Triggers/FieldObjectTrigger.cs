using VYRShareLib;

namespace VYRClient;

/// <summary>Fires only when <see cref="TriggerObject.ExecuteTrigger"/> is called.</summary>
public class FieldObjectTrigger : LastingTrigger
{
    public override eTriggerType GetTriggerType() => eTriggerType.FieldObject;
}
