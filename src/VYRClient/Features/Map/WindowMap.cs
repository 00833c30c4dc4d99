using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows the world map, or a zone's map beside a list of destinations or saved positions.</summary>
[OptionalKeys("btn_mapopen_karian_west", "btn_mapopen_elios")]
public partial class WindowMap : UIWindow
{
    public enum eMapTab { WorldMap, HuntInfo, Memory }

    const string keyPanelMapZone = "obj_panelmapzone", keyTabHuntInfo = "obj_huntinfo", keyTabMemory = "obj_memory", keyTabWorldMap = "obj_worldmap";
    const string keyLblScale2 = "lbl_mapscale2", keyLblScale3 = "lbl_mapscale3";
    const string keyBtnZoomBtn2 = "btn_mapscale2", keyBtnZoomBtn3 = "btn_mapscale3", keyBtnFindMe2 = "btn_findme2", keyBtnFindMe3 = "btn_findme3";
    const string keyBtnMapOpenHas = "btn_mapopen_has", keyBtnMapOpenKarianEast = "btn_mapopen_karian_east";
    const string keyBtnMapOpenKarianWest = "btn_mapopen_karian_west", keyBtnMapOpenElios = "btn_mapopen_elios";

    static readonly float[] popupScaleValue = [2, 4];
    static readonly string[] popupScaleString = ["x2", "x4"];
    static readonly string[] Tabs = ["UI_Map_Tap_WorldMap", "UI_Map_Tap_HuntingInfo", "UI_Map_Tap_Memory"];

    /// <summary>Buttons of the zones. A zone's id is the index of its button plus 1.</summary>
    static readonly string[] Regions =
        ["btn_mapopen_village", "btn_mapopen_meadow", keyBtnMapOpenHas, keyBtnMapOpenKarianEast, keyBtnMapOpenKarianWest, keyBtnMapOpenElios];

    CardMapZone cardMapZone = null!;
    CardMapHuntInfo cardMapHuntInfo = null!;
    CardMapMemory cardMapMemory = null!;
    PopupMenuSide? popupMenuSide;

    public int scaleIndex { get; private set; }
    public eMapTab mapTab { get; private set; }

    public static WindowMap? instance => UIManager.Find<WindowMap>();

    /// <summary>The zone's map, or null while the window is closed.</summary>
    public static CardMapZone? OpenMap => UIManager.Find<WindowMap>() is { } window && window.IsShow ? window.GetCardMapZone() : null;

    static int OwnZoneId => SceneLoader.Instance.enterZoneId;

    public static bool Open()
    {
        var hasNoMap = DataManager.Instance.GetZoneSettingData(OwnZoneId) is { useMap: false };
        var isOpen = !hasNoMap && UIManager.Open<WindowMap>() != null;
        if (isOpen)
        {
            PlatformManager.Instance.CallPlacement(ThirdPartySymbols._PLACE_EnterMap);
            return true;
        }
        Toast.Say("UI_WorldMap_Msg_NotOpen");
        if (hasNoMap)
            ChatManager.Instance.SystemNotifyOnHud(Localization.Get("UI_WorldMap_Msg_NotOpen1"));
        return false;
    }

    public CardMapZone GetCardMapZone() => cardMapZone;
    public CardMapHuntInfo GetCardMapHuntInfo() => cardMapHuntInfo;

    /// <summary>Sets the zoom. Keeps the position at the panel's centre, as far as the map's edges allow.</summary>
    /// <param name="step">index of the zoom factor; does nothing beyond the last one</param>
    /// <param name="showButtons">whether to show the zoom buttons</param>
    /// <param name="remember">whether this window opens maps of whole zones with this zoom from now on</param>
    public void OnBtnZoom(int step, bool showButtons, bool remember)
    {
        if (step >= popupScaleValue.Length)
            return;
        if (remember)
            scaleIndex = step;
        SetLabel(keyLblScale2, popupScaleString[step]);
        SetLabel(keyLblScale3, popupScaleString[step]);
        var centre = cardMapZone.GetMapCenterPos();
        cardMapZone.magnification = popupScaleValue[step];
        cardMapZone.SetCenterPosition(centre);
        SetVisible(keyBtnZoomBtn2, showButtons);
        SetVisible(keyBtnZoomBtn3, showButtons);
    }

    public void ShowBackBtn(bool isShow) => SetVisible("btn_back", isShow);

    /// <summary>Switches from the map of an area to that of the whole zone.</summary>
    public void OnBtnBack()
    {
        var centre = cardMapZone.GetMapCenterPos();
        cardMapZone.SetLastZoneMap();
        cardMapZone.SetCenterPosition(centre);
    }

    public bool SetHuntInfoTabView(int zoneId)
    {
        cardMapZone.EventSelectCardMapZoneIcon = OnSelectCardMapZoneIcon_HuntInfo;
        return ShowHuntInfo(zoneId);
    }

    public bool ShowHuntInfo(int zoneId)
    {
        if (!CheckMap(zoneId))
            return false;
        ShowPage(eMapTab.HuntInfo);
        cardMapHuntInfo.SetHuntInfoByZoneId(zoneId);
        ShowZone(zoneId);
        return true;
    }

    /// <summary>Shows the saved positions. False if the player's zone has no map.</summary>
    public bool ShowMemory()
    {
        if (!CheckMap(OwnZoneId))
            return false;
        ShowPage(eMapTab.Memory);
        ShowZone(FreeTeleportManager.Instance.GetFreeTeleportList().FirstOrDefault()?.zoneId ?? OwnZoneId);
        cardMapMemory.Show();
        return true;
    }

    public void ShowWorldMap() => ShowPage(eMapTab.WorldMap);

    public void OnTabSide(int tab)
    {
        switch ((eMapTab)tab)
        {
            case eMapTab.WorldMap:
                ShowWorldMap();
                break;
            case eMapTab.HuntInfo:
                var areDestinationsShown = SetHuntInfoTabView(OwnZoneId);
                ShowWorldUnless(areDestinationsShown);
                break;
            case eMapTab.Memory:
                cardMapZone.EventSelectCardMapZoneIcon = OnSelectCardMapZoneIcon_Memory;
                var arePositionsShown = ShowMemory();
                ShowWorldUnless(arePositionsShown);
                break;
        }
    }

    /// <summary>Opens the map and hides all popups. Selects the page here, because its cards are inactive in OnEnableUI.</summary>
    public override void Show()
    {
        var wasOpen = IsShow;
        base.Show();
        if (wasOpen || ZonePlayer.OwnCharacter == null)
            return;
        UIManager.Instance.AllHide(UIType.Popup, fromUI: null);
        PopupTopbar.SetTopBar(Localization.Get("UI_WorldMap_MainTile")!, ID, showMenuTab: false, eWebGuideType.WorldMap, flushMemory: false, deleteOwner: false);
        SetMenuSide();
        // Raises a low shader quality to normal for the map. OnDisableUI restores the player's setting.
        if (GameConfig.Device?.shaderQuality <= GameConfig.eGameQuality.Low)
            GameManager.Instance.ApplyShaderQuality(GameConfig.eGameQuality.Normal);
    }

    public override void OnDisableUI()
    {
        // Checks whether Show has returned early, because there was no character.
        var wasNeverShown = ZonePlayer.OwnCharacter == null && popupMenuSide == null;
        if (FrameLoop.IsQuitting || !UIManager.IsInstall || wasNeverShown)
            return;
        MapSideBar.ClosePopupMenuSide(ID);
        cardMapZone.HideAllIcons();
        cardMapZone.delegateChagneZoneMap = null;
        // Restores the player's own shader quality, which Show may have raised for the map.
        GameManager.Instance.ApplyShaderQuality();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        switch (key)
        {
            case keyBtnZoomBtn2 or keyBtnZoomBtn3: OnBtnZoom((scaleIndex + 1) % popupScaleValue.Length, showButtons: true, remember: true); break;
            case keyBtnFindMe2: FindPlayer(isZoneShown: ShowHuntInfo(OwnZoneId)); break;
            case keyBtnFindMe3: FindPlayer(isZoneShown: ShowMemory()); break;
            case "btn_back": OnBtnBack(); break;
            case "btn_legend": UIManager.Open<PopupMapIconGuide>(); break;
            // Opens the region with this key. For other keys, the index is -1, which opens nothing.
            default: OpenRegion(Array.IndexOf(Regions, key)); break;
        }
    }

    protected override void OnInit()
    {
        var panel = GetUIEventObjectMust<Panel>(keyPanelMapZone);
        cardMapZone = CardMapZone.Open(panel.Transform, panel)!;
        cardMapHuntInfo = CardMapHuntInfo.Open(GetUIEventObject("obj_cardmaphuntinfo")!.Transform)!;
        // Opens the page of the saved positions, also called "memory" or "free teleport".
        cardMapMemory = CardMapMemory.Open(GetUIEventObject("obj_cardmapteleportfree")!.Transform)!;
    }

    static bool CheckMap(int zoneId)
    {
        var hasMap = DataManager.Instance.GetZoneSettingData(zoneId) is { useMap: true };
        if (!hasMap)
            Toast.Say("UI_WorldMap_Msg_NotOpen");
        return hasMap;
    }

    void SetMenuSide()
    {
        popupMenuSide = MapSideBar.Show(Tabs, OnTabSide);
        SelectTab(eMapTab.HuntInfo, callback: true);
    }

    void SelectTab(eMapTab tab, bool callback)
    {
        if (popupMenuSide != null)
            popupMenuSide.ChangeToggle((int)tab, isForce: true, callback);
    }

    /// <summary>Centres the map on the player, or shows the world map if <paramref name="isZoneShown"/> is false.</summary>
    void FindPlayer(bool isZoneShown)
    {
        ShowWorldUnless(isZoneShown);
        if (isZoneShown)
            cardMapZone.SetPlayerCenter();
    }

    void OpenRegion(int region)
    {
        var isShown = region >= 0 && SetHuntInfoTabView(region + 1);
        if (isShown)
            SelectTab(eMapTab.HuntInfo, callback: false);
    }

    void ShowWorldUnless(bool isZoneShown)
    {
        if (!isZoneShown)
            SelectTab(eMapTab.WorldMap, callback: true);
    }

    void ShowPage(eMapTab tab)
    {
        mapTab = tab;
        CloseWorldMap();
        // Closes the list of destinations, because it resets the map's icons only when it opens.
        CloseHuntInfo();
        CloseFreeTeleport(); // the page of eMapTab.Memory
        if (tab == eMapTab.WorldMap)
        {
            SetVisible(keyTabWorldMap, true);
            for (var region = 0; region < Regions.Length; region++)
            {
                var zoneId = region + 1; // the regions are in the order of the zones' ids
                if (TryGetUIEventObject<Sprite>(Regions[region] + "_here", out var here))
                    here.Object.SetActive(zoneId == OwnZoneId);
            }
            return;
        }
        SetVisible("txt_decoFrame", true);
        cardMapZone.Show();
        SetVisible(tab == eMapTab.HuntInfo ? keyTabHuntInfo : keyTabMemory, true);
    }

    void CloseWorldMap() => SetVisible(keyTabWorldMap, false);

    void CloseHuntInfo() => CloseZonePage(keyTabHuntInfo);

    void CloseFreeTeleport() => CloseZonePage(keyTabMemory);

    void CloseZonePage(string page)
    {
        SetVisible(page, false);
        SetVisible("txt_decoFrame", false);
        cardMapZone.Hide();
    }

    void ShowZone(int zoneId)
    {
        if (zoneId == OwnZoneId)
        {
            // Centres the map on the player, and switches to the map of the player's zone or area.
            cardMapZone.SetPlayerCenter();
            return;
        }
        var hasMap = cardMapZone.SetZoneMap(zoneId, subMapId: 0);
        // Centres the map on the middle of its texture, which is at Point.zero.
        if (hasMap)
            cardMapZone.SetCenterPosition(cardMapZone.GetWorldPositionByUIPosition(Point.zero));
    }

    void OnSelectCardMapZoneIcon_HuntInfo(UICard card) => cardMapHuntInfo.SelectByMapUIDataId(((CardMapZoneIcon)card).mapUIDataId);
    void OnSelectCardMapZoneIcon_Memory(UICard card) => cardMapMemory.SelectByMapUIDataId(((CardMapZoneIcon)card).teleportSlotId);
}
