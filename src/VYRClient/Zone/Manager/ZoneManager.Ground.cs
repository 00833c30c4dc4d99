using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Finds the height of the ground, and the settings of the current zone.
public partial class ZoneManager
{
    const float SkyHeight = 1000;

    static readonly int layerMaskNavMesh = GetNavLayerMask();

    public ZoneSettingData? currentZoneSettingData { get; set; }

    /// <summary>Returns the layers on which characters stand.</summary>
    public static int GetNavLayerMask() => Layers.Mask(Layers.MovableGround, Layers.CalcHeight, Layers.Cull1, Layers.Cull2, Layers.Cull3, Layers.Cull4, Layers.Cull5);

    /// <summary>Moves the point up or down to the highest ground. False if there is no ground.</summary>
    public bool CalcNavHeight(ref Vector3 point)
    {
        if (!PhysicsQueries.Ray(point with { Y = SkyHeight }, -Vector3.UnitY, SkyHeight * 2, layerMaskNavMesh, out var hit))
            return false;
        point.Y = hit.Point.Y;
        return true;
    }

    /// <summary>Returns the settings of the zone that is loading or loaded.</summary>
    public ZoneSettingData? GetCurrentZoneSettingData() => currentZoneSettingData ??= SceneLoader.Instance.GetZoneData();

    public static bool GetZoneType(int zoneId, ZoneSettingData.eZoneType type) => DataManager.Instance.GetZoneSettingData(zoneId)?.zoneType == type;
}
