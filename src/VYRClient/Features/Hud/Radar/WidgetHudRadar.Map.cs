using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Shows the zone's map under the marks. Map and marks follow the player's movement in every frame.
public partial class WidgetHudRadar
{
    TextureWidget zoneMap = null!;
    MapData? _zoneMapData;

    /// <summary>The width of the map's texture, in metres.</summary>
    float MapBreadth => zoneMap.MainTexture!.Width / _zoneMapData!.mapScale;

    /// <summary>Shows the zone's map. A zone without a map has a plain background.</summary>
    void ShowZoneMap()
    {
        var tables = DataManager.Instance;
        _zoneMapData = tables.GetZoneSettingData(SceneLoader.Instance.enterZoneId) is { } zone ? tables.GetMapData(zone.mapId) : null;
        zoneMap.MainTexture = _zoneMapData is null ? null : UIResources.Load<Texture>(CardMapZone.PictureOf(_zoneMapData));
        zoneMap.Object.SetActive(zoneMap.MainTexture != null);
    }

    /// <param name="center">the player's position: x and z of the world</param>
    void Follow(Vector2 center)
    {
        const float unitsPerMetre = radarSize; // radarSize is a scale, despite its name
        for (var kind = 0; kind < nRadarPointType; kind++)
        {
            for (var i = 0; i < _nguiRadarPointsUsed[kind]; i++)
            {
                var point = _nguiRadarPoints[kind]![i];
                var position = new Vector3((point.Place - center) * unitsPerMetre, 0);
                if (point.Transform.LocalPosition != position)
                    point.Transform.LocalPosition = position;
            }
        }
        if (_zoneMapData is null || zoneMap.MainTexture == null)
            return;
        var offset = (center - new Vector2(_zoneMapData.zoneMapCenterPositionX, _zoneMapData.zoneMapCenterPositionY)) / MapBreadth;
        // Visible fraction of the map texture's width and height.
        var size = zoneMap.Width / (unitsPerMetre * maskPanel.LocalScale.X) / MapBreadth;
        // Subtracts offset.Y, because the texture's y grows to the south.
        zoneMap.Part = new Rect(0.5f + offset.X - size / 2, 0.5f - offset.Y - size / 2, size, size);
    }
}
