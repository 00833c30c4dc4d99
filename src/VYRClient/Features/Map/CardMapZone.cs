using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The picture of a zone in a clipping panel. Places on it count from its middle: x with the world's x, y with its z.</summary>
public partial class CardMapZone : UICard
{
    const float PictureSize = 1024;

    Panel uiPanel = null!;
    MapData? currentZone;
    List<MapUIData> currentZoneMapUI = [];
    Vector3 mapCenterPosition;
    float _magnification = 1;

    public int currentZoneId { get; private set; }

    /// <summary>Units of the map for one of the world.</summary>
    public float scale => Side / PictureSize * (currentZone?.mapScale ?? 1);

    public float magnification
    {
        get => _magnification;
        set
        {
            _magnification = value > 0 ? value : 1;
            GetComponent<Widget>()!.SetSize(Side, Side);
            GetUIEventObjectMust<TextureWidget>("tex_Map").SetSize(Side, Side);
            foreach (var icon in listIcons)
                Place(icon, icon.originalWorldPosition);
            UpdateAutoMove();
        }
    }

    // At a magnification of 1 the picture just covers the panel.
    float Side => MathF.Max(uiPanel.ViewSize.X, uiPanel.ViewSize.Y) * magnification;

    public static CardMapZone? Open(Panel panel)
    {
        if (MapCards.Create<CardMapZone>(UIName.CARD_MAP_ZONE, panel.Transform) is var card && card == null)
            return null;
        card.uiPanel = card.GetComponent<DragMover>()!.PanelRegion = panel;
        card.GetComponent<DragMover>()!.Target = card.Transform;
        return card;
    }

    public Vector3 GetUIPositionOnMap(Vector3 world) => new Vector3(world.X - mapCenterPosition.X, world.Z - mapCenterPosition.Z, 0) * scale;
    public Vector3 GetWorldPositionByUIPosition(Vector3 place) => mapCenterPosition + new Vector3(place.X, 0, place.Y) / scale;
    public Vector3 GetMapCenterPos() => GetWorldPositionByUIPosition(-Transform.LocalPosition);

    /// <summary>Near its edge the picture stays over the panel, and the point off the middle.</summary>
    public void SetCenterPosition(Vector3 world)
    {
        var limit = new Vector3((new Vector2(Side) - uiPanel.ViewSize) / 2, 0);
        Transform.LocalPosition = Vector3.Clamp(-GetUIPositionOnMap(world), -limit, limit);
    }

    public bool SetZoneMap(int zoneMapID, int subMapId, bool fitPanel, bool fitPanelWithMaintainAspect)
    {
        var isSubMap = subMapId > 0;
        if (DataManager.Instance.GetZoneSettingData(zoneMapID) is not { } zone || DataManager.Instance.GetMapData(isSubMap ? subMapId : zone.mapId) is not { } map)
            return false;
        (currentZone, currentZoneId) = (map, zoneMapID);
        currentZoneMapUI = DataManager.Instance.loaderMapUI.GetZoneMapData(zoneMapID, isSubMap);
        mapCenterPosition = new Vector3(map.zoneMapCenterPositionX, 0, map.zoneMapCenterPositionY);
        SetTexture("tex_Map", isSubMap ? $"UI/Map/{map.mapFileName}" : $"map/{zone.navName}/chart");
        if (WindowMap.instance is var window && window != null)
        {
            window.OnBtnZoom(isSubMap ? 0 : window.scaleIndex, !isSubMap, !isSubMap);
            window.ShowBackBtn(isSubMap);
        }
        ReDrawIcons();
        return true;
    }

    public void SetLastZoneMap() => SetZoneMap(currentZoneId, 0, true, true);

    public void SetPlayerCenter()
    {
        SetZoneMap(SceneLoader.Instance.enterZoneId, 0, true, true);
        if (ZonePlayer.OwnCharacter is var hero && hero != null)
            SetCenterPosition(hero.GetCharacterAi().position);
    }

    public override void Refresh() { }
    public override void OnEnableUI() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
    protected override void OnInit() { }
}
