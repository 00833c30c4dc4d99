using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows a zone's map. Map positions are relative to the map's centre.</summary>
public partial class CardMapZone : UICard, ILateFrame
{
    public delegate void DelegateChangeZoneMap(int zoneId);

    public const string keyMapIcon = "btnspr_mapIcon";
    const string keyMapImage = "tex_Map", keyWorldHasta = "btn_wHasta", keyWorldTwilight = "btn_wTwilight", keyWorldUnterden = "btn_wUnterden", keyWorldHermon = "btn_wHermon";

    /// <summary>Buttons of the zones. A zone's id is the index of its button plus 1.</summary>
    static readonly string[] WorldButtons = [keyWorldHasta, keyWorldTwilight, keyWorldUnterden, keyWorldHermon];

    public DelegateChangeZoneMap? delegateChagneZoneMap;

    Point originalTextureSize = new(1024, 1024);

    /// <summary>Canvas units per pixel of the map's texture, at a zoom factor of 1.</summary>
    Vector2 defaultScale = Vector2.One;
    TouchArea panCollider = null!;
    TextureWidget textureMap = null!;
    Panel? uiPanel;
    Transform _worlds = null!;
    MapData? currentZone;
    List<MapUIData> currentZoneMapUI = [];
    Vector3 mapCenterPosition;
    float _magnification = 1;
    Point _fittedPanel;

    /// <summary>Id of the shown zone; 0 until a map was shown.</summary>
    public int currentZoneId { get; private set; }

    /// <summary>Whether the separate map of an area is shown, instead of the whole zone.</summary>
    public bool isSubMap { get; private set; }

    /// <summary>Canvas units per metre.</summary>
    public Vector2 scale => currentZone is null ? defaultScale : defaultScale * magnification * currentZone.mapScale;

    public Point panelSize => uiPanel == null ? Point.zero : (Point)uiPanel.ViewSize;

    /// <summary>Zoom factor. At 1 the map just covers the panel. Negative values are replaced by 1.</summary>
    public float magnification
    {
        get => _magnification;
        set
        {
            var before = _magnification;
            _magnification = value < 0 ? 1 : value;
            if (!RecalculateMapImageSize())
                _magnification = before;
        }
    }

    bool ShowsOwnZone => currentZoneId == SceneLoader.Instance.enterZoneId;

    public static CardMapZone? Open(Transform parent, Panel? panel)
    {
        if (panel == null)
        {
            Log.Error("UI:CardZoneMap panel is null.");
            return null;
        }
        if (CardGrid.Show<CardMapZone>(parent.Object) is not { } card)
            return null;
        card.uiPanel = panel;
        card.SetPanelRegion(panel);
        card.FixCurrentMapFitPanel(maintainAspect: true);
        return card;
    }

    public static string PictureOf(MapData map) => "UI/Map/" + map.mapFileName?.Replace(".png", "");

    public void SetPanelRegion(Panel? panel)
    {
        if (panel == null || GetComponent<DragMover>() is not { } mover)
            return;
        mover.PanelClipRect = panel;
        mover.Content = textureMap.Transform;
    }

    public Point GetUIPositionOnMap(Vector3 world) => (Point)(new Vector2(world.X - mapCenterPosition.X, world.Z - mapCenterPosition.Z) * scale);
    public Vector3 GetWorldPositionByUIPosition(Point place) => mapCenterPosition + new Vector3(place.x / scale.X, 0, place.y / scale.Y);

    /// <param name="touchPos">position relative to the panel's lower left corner</param>
    public Vector3 GetWorldPositionByScreenPosition(Point touchPos)
    {
        var picture = (Point)panCollider.Size;
        var beyondPanel = new Point(Math.Max(0, picture.x - panelSize.x), Math.Max(0, picture.y - panelSize.y));
        return GetWorldPositionByUIPosition(touchPos + beyondPanel / 2 - (Point)Transform.LocalPosition - picture / 2);
    }

    public Vector3 GetTouchedWorldPosition()
    {
        var touch = uiPanel!.Transform.InversePoint(UICamera.Current!.ScreenToWorldPoint(Input.Pointer));
        return GetWorldPositionByScreenPosition((Point)touch - (Point)uiPanel.ClipRect.Center + panelSize / 2);
    }

    /// <summary>Returns the world position at the panel's centre.</summary>
    public Vector3 GetMapCenterPos() => GetWorldPositionByUIPosition((Point)(-Transform.LocalPosition));

    /// <summary>Scrolls a world position to the panel's centre, as far as the map's edges allow.</summary>
    public void SetCenterPosition(Vector3 world)
    {
        Transform.LocalPosition = Point.zero - GetUIPositionOnMap(world);
        MapResizeUpdate();
    }

    /// <summary>Shows the map of the player's zone or area, and scrolls to the player.</summary>
    public void SetPlayerCenter()
    {
        SetCurrentZoneMap();
        if (ZonePlayer.OwnCharacter is { } hero)
            SetCenterPosition(hero.GetCharacterAi().position);
    }

    /// <param name="subMapId">0 for the map of the whole zone</param>
    /// <returns>False, without any change, if there is no such map.</returns>
    public bool SetZoneMap(int zoneId, int subMapId, bool fitPanel = true, bool fitPanelWithMaintainAspect = true)
    {
        var tables = DataManager.Instance;
        var mapId = subMapId > 0 ? subMapId : tables.GetZoneSettingData(zoneId)?.mapId;
        if (mapId is null || tables.GetMapData(mapId.Value) is not { } map)
            return false;
        currentZone = map;
        currentZoneId = zoneId;
        isSubMap = subMapId > 0;
        currentZoneMapUI = tables.loaderMapUI.GetZoneMapData(zoneId, isSubMap);
        mapCenterPosition = new Vector3(map.zoneMapCenterPositionX, 0, map.zoneMapCenterPositionY);
        SetTexture(keyMapImage, PictureOf(map));
        var size = textureMap.MainTexture is { } picture ? new Point(picture.Width, picture.Height) : originalTextureSize;
        // Fits the map to the panel only if the texture's size has changed.
        if (size != originalTextureSize)
        {
            originalTextureSize = size;
            if (fitPanel)
                FixCurrentMapFitPanel(fitPanelWithMaintainAspect);
        }
        if (UIManager.Find<WindowMap>() is { } window)
        {
            window.OnBtnZoom(isSubMap ? 0 : window.scaleIndex, showButtons: !isSubMap, remember: !isSubMap);
            window.ShowBackBtn(isSubMap);
        }
        ReDrawIcons();
        delegateChagneZoneMap?.Invoke(zoneId);
        return true;
    }

    /// <summary>Shows the map of the player's area, or of the whole zone.</summary>
    public void SetCurrentZoneMap()
    {
        var zoneId = SceneLoader.Instance.enterZoneId;
        var hero = ZonePlayer.OwnCharacter;
        var window = UIManager.Find<WindowMap>();
        var showsSavedPositions = window != null && window.mapTab == WindowMap.eMapTab.Memory;
        AreaSettingData? area = null;
        if (hero != null && !showsSavedPositions)
            area = DataManager.Instance.GetZoneSettingData(zoneId)?.GetAreaSettingDataByPosition(hero.GetLocomotion().Position);
        SetZoneMap(zoneId, area?.mapId ?? 0);
    }

    public void SetLastZoneMap() => SetZoneMap(currentZoneId, subMapId: 0);

    /// <param name="maintainAspect">whether the map keeps its aspect ratio and covers the panel, or is stretched to it</param>
    /// <returns>false if the panel has no size</returns>
    public bool FixCurrentMapFitPanel(bool maintainAspect)
    {
        _fittedPanel = panelSize;
        var fit = new Vector2((float)panelSize.x / originalTextureSize.x, (float)panelSize.y / originalTextureSize.y);
        defaultScale = maintainAspect ? new Vector2(MathF.Max(fit.X, fit.Y)) : fit;
        _magnification = 1;
        return RecalculateMapImageSize();
    }

    /// <summary>Fits the map after the panel's size has changed, and keeps the zoom.</summary>
    void ILateFrame.LateFrame()
    {
        // Keeps the zone buttons in the panel's corner while the map moves.
        _worlds.LocalPosition = new Vector3(-panelSize.x / 2f, panelSize.y / 2f, 0) - Transform.LocalPosition;
        if (panelSize == _fittedPanel)
            return;
        var centre = GetMapCenterPos();
        var zoom = magnification;
        FixCurrentMapFitPanel(maintainAspect: true);
        magnification = zoom;
        SetCenterPosition(centre);
    }

    public bool RecalculateMapImageSize()
    {
        if (defaultScale.X == 0 || defaultScale.Y == 0 || magnification == 0)
        {
            // Logs that the zoom or scale is 0. In the texts, "zone." stands for "zero".
            VYRLog.Warn(magnification == 0 ? $"UI:CardZoneMap _magnification is zone.{magnification}" : $"UI:CardZoneMap defaultScale is zone.{defaultScale}");
            return false;
        }
        var zoom = currentZoneId == 0 ? 1 : magnification; // no zoom before a zone is shown
        var size = (Point)(new Vector2(originalTextureSize.x, originalTextureSize.y) * defaultScale * zoom);
        textureMap.SetSize(size.x, size.y);
        panCollider.Size = new Vector2(size.x, size.y);
        MapResizeUpdate();
        return true;
    }

    /// <summary>Limits the map's position so that it covers the panel, and moves its icons.</summary>
    public void MapResizeUpdate()
    {
        var limit = Vector3.Max(((Point)panCollider.Size - panelSize) / 2, Vector3.Zero);
        Transform.LocalPosition = Vector3.Clamp(Transform.LocalPosition, -limit, limit);
        MapResizeUpdate_Icons();
    }

    public override void OnEnableUI() => StartRedrawPath();

    public override void OnDisableUI()
    {
        if (FrameLoop.IsQuitting || !UIManager.IsInstall)
            return;
        ClearAllIcons();
        StopRedrawPath();
    }

    /// <summary>Shows the zone of the clicked button.</summary>
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        var button = Array.IndexOf(WorldButtons, key);
        if (type != UIEventType.Click || button < 0)
            return;
        var zoneId = button + 1;
        SetZoneMap(zoneId, subMapId: 0);
        if (UIManager.Shown<WindowMap>() is { mapTab: WindowMap.eMapTab.HuntInfo } window)
            window.GetCardMapHuntInfo().SetHuntInfoByZoneId(zoneId);
    }

    protected override void OnInit()
    {
        _worlds = GetUIEventObject("obj_worlds")!.Transform;
        textureMap = GetUIEventObjectMust<TextureWidget>(keyMapImage);
        panCollider = GetComponent<TouchArea>()!;
    }
}
