using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Checks whether the target enters, leaves, stays inside or stays outside an area. <see cref="triggerType"/> selects the case.</summary>
public abstract class iCheckVYRArea : ConditionTask
{
    public Parameter<SceneObject> target = new();
    public eAreaTriggerType triggerType = eAreaTriggerType.In;

    /// <summary>Result of the last check. It begins as None, so the first result is always In or Out.</summary>
    eAreaTriggerType condition;

    protected abstract bool IsInside(Vector3 position);

    protected override bool OnCheck()
    {
        var watched = target.Value;
        var isInside = watched != null && IsInside(watched.Transform.Position);
        // Reads the result of the last check from condition, before the new result replaces it.
        var wasInside = condition is eAreaTriggerType.In or eAreaTriggerType.InStay;
        var wasOutside = condition is eAreaTriggerType.Out or eAreaTriggerType.OutStay;
        if (isInside)
            condition = wasInside ? eAreaTriggerType.InStay : eAreaTriggerType.In;
        else
            condition = wasOutside ? eAreaTriggerType.OutStay : eAreaTriggerType.Out;
        return condition == triggerType;
    }
}
