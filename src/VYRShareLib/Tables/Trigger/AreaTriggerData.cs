using System.Numerics;

namespace VYRShareLib;

/// <summary>An area that a quest leads to.</summary>
[TableRecord]
public partial class AreaTriggerData : EventTriggerData
{
    public override EventTriggerType CastType => EventTriggerType.AreaTriggerData;
    public override eTriggerType GetEventType() => eTriggerType.Area;

    [Index(11)] public virtual eAreaTriggerType triggerType { get; set; }
    [Index(12), RefersTo("ZoneSettingData.zoneId")] public virtual short zoneId { get; set; }
    [Index(13)] public virtual eAreaType areaType { get; set; }
    [Index(14)] public virtual int areaId { get; set; }
    [Index(15)] public virtual float[]? center { get; set; } // x, y and z
    [Index(16)] public virtual bool isTeleport { get; set; }
    [Index(17)] public virtual float teleportRadius { get; set; } // players teleport to a point between teleportMinRadius and this; 0 means the centre
    [Index(18)] public virtual long cost { get; set; } // of a teleport
    [Index(19)] public virtual float teleportMinRadius { get; set; }

    [JsonIgnore] public Vector3 CenterPoint { get; private set; }

    /// <summary>The boxes of the area, or null if its zone has no such area.</summary>
    [JsonIgnore] public AreaBox[]? Boxs { get; private set; }

    [PublicAPI] public bool IsTrigging(eAreaTriggerType type) => false;

    /// <returns>False if the zone or the area does not exist. The row stays in the table.</returns>
    public override bool EngineConvert(DataManager dataManager)
    {
        if (center is [var x, var y, var z, ..])
            CenterPoint = new Vector3(x, y, z);
        if (dataManager.GetZoneSettingData(zoneId) == null)
            return false;
        var areas = dataManager.loaderArea == null ? null : dataManager.GetAreaData(zoneId, (short)areaId);
        Boxs = areas is { Length: > 0 } ? Array.ConvertAll(areas, area => new AreaBox(area.leftBottom, area.rightTop)) : null;
        return Boxs != null;
    }
}
