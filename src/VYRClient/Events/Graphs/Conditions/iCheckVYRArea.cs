using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Whether an object has entered or left an area since the last check, or has stayed. The first check counts as entering or leaving.</summary>
public abstract class iCheckVYRArea : ConditionTask
{
    public Parameter<SceneObject> target = new();
    public eAreaTriggerType triggerType = eAreaTriggerType.In;

    eAreaTriggerType condition;

    protected abstract bool IsInside(Vector3 position);

    protected override bool OnCheck()
    {
        var watched = target.Value;
        var isInside = watched != null && IsInside(watched.Transform.Position);
        var wasInside = condition is eAreaTriggerType.In or eAreaTriggerType.InStay;
        var wasOutside = condition is eAreaTriggerType.Out or eAreaTriggerType.OutStay;
        if (isInside)
            condition = wasInside ? eAreaTriggerType.InStay : eAreaTriggerType.In;
        else
            condition = wasOutside ? eAreaTriggerType.OutStay : eAreaTriggerType.Out;
        return condition == triggerType;
    }
}
