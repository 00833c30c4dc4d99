using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Tests the position against the boxes of an area from the table of event triggers.</summary>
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
