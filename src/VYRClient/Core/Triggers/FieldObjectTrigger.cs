using VYRShareLib;

namespace VYRClient;

/// <summary>Fires only when it is told to.</summary>
public class FieldObjectTrigger : LastingTrigger
{
    public override eTriggerType GetTriggerType() => eTriggerType.FieldObject;
}
