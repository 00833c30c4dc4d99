using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The zone's map below the marks. It glides with the hero, and takes the marks along until they are placed anew.</summary>
public partial class WidgetHudRadar
{
    TextureWidget zoneMap = null!;
    MapData? _zoneMapData;

    /// <summary>Metres from one side of the map's picture to the other.</summary>
    float MapBreadth => zoneMap.MainTexture!.Width / _zoneMapData!.mapScale;

    /// <summary>A zone without a map keeps the plain ground.</summary>
    void ShowZoneMap()
    {
        var tables = DataManager.Instance;
        _zoneMapData = tables.GetZoneSettingData(SceneLoader.Instance.enterZoneId) is { } zone ? tables.GetMapData(zone.mapId) : null;
        zoneMap.MainTexture = _zoneMapData is null ? null : UIResources.Load<Texture>(CardMapZone.PictureOf(_zoneMapData));
        zoneMap.Object.SetActive(zoneMap.MainTexture != null);
    }

    /// <param name="center">x and z of the world</param>
    void Follow(Vector2 center)
    {
        for (var kind = 0; kind < nRadarPointType; kind++)
        {
            for (var i = 0; i < _nguiRadarPointsUsed[kind]; i++)
            {
                var point = _nguiRadarPoints[kind]![i];
                var position = new Vector3((point.Place - center) * radarSize, 0);
                if (point.Transform.LocalPosition != position)
                    point.Transform.LocalPosition = position;
            }
        }
        if (_zoneMapData is null || zoneMap.MainTexture == null)
            return;
        var offset = (center - new Vector2(_zoneMapData.zoneMapCenterPositionX, _zoneMapData.zoneMapCenterPositionY)) / MapBreadth;
        var size = zoneMap.Width / (radarSize * maskPanel.LocalScale.X) / MapBreadth;
        zoneMap.Part = new Rect(0.5f + offset.X - size / 2, 0.5f - offset.Y - size / 2, size, size);
    }
}
