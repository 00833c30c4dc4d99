using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Checks the target against an area from the event trigger table.</summary>
public class CheckZoneArea : iCheckVYRArea
{
    public Parameter<int> areaTriggerData = new();

    protected override bool IsInside(Vector3 position)
    {
        foreach (var box in DataManager.Instance.loaderEventTrigger.GetAreaTriggerData(areaTriggerData.Value)?.Boxs ?? [])
        {
            if (box.Contains(position))
                return true;
        }
        return false;
    }
}
