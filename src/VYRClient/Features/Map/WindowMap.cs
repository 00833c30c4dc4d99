using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The map of the world, and a zone's map with its hunting grounds or the saved places beside it.</summary>
public partial class WindowMap : UIWindow
{
    public enum eMapTab { WorldMap, HuntInfo, Memory }

    static readonly float[] popupScaleValue = [2, 4];
    static readonly string[] Tabs = ["UI_Map_Tap_WorldMap", "UI_Map_Tap_HuntingInfo", "UI_Map_Tap_Memory"];
    static readonly string[] Regions = ["btn_mapopen_village", "btn_mapopen_meadow", "btn_mapopen_has", "btn_mapopen_karian_east"]; // zones 1 to 4

    CardMapZone cardMapZone = null!;
    CardMapHuntInfo cardMapHuntInfo = null!;
    CardMapMemory cardMapMemory = null!;
    PopupMenuSide? popupMenuSide;

    public int scaleIndex { get; private set; }
    public eMapTab mapTab { get; private set; }

    public static WindowMap? instance => UIManager.Instance.GetUI(UIName.WINDOW_MAP) as WindowMap;

    /// <summary>The zone's map while the window is open.</summary>
    public static CardMapZone? OpenMap => instance is var window && window != null && window.IsActiveAndEnabled ? window.cardMapZone : null;

    public static bool Open()
    {
        if (SceneLoader.Instance.GetZoneData() is { useMap: false })
        {
            Toast.Say("UI_WorldMap_Msg_NotOpen");
            ChatManager.Instance.SystemNotifyOnHud(Localization.Get("UI_WorldMap_Msg_NotOpen1"));
            return false;
        }
        if (UIManager.Instance.ShowUI<WindowMap>(UIName.WINDOW_MAP) == null)
            return false;
        PlatformManager.Instance.CallPlacement("EnterMap");
        return true;
    }

    public CardMapZone GetCardMapZone() => cardMapZone;
    public CardMapHuntInfo GetCardMapHuntInfo() => cardMapHuntInfo;
    public ListCardHuntInfo? GetFirstCardHuntInfo() => cardMapHuntInfo.GetFirstCardHuntInfo();
    public SceneObject? GetMemoryHereCardGameObj() => cardMapMemory.GetMemoryHereCardGameObj();
    public SceneObject? GetFirstMemoriedCardGameObj() => cardMapMemory.GetFirstMemoriedCardGameObj();

    public void OnBtnZoom(int step, bool visible, bool remember)
    {
        if (step >= popupScaleValue.Length)
            return;
        if (remember)
            scaleIndex = step;
        SetLabel("lbl_mapscale2", $"x{popupScaleValue[step]}");
        var centre = cardMapZone.GetMapCenterPos();
        cardMapZone.magnification = popupScaleValue[step];
        cardMapZone.SetCenterPosition(centre);
        SetVisible("btn_mapscale2", visible);
    }

    public void ShowBackBtn(bool isShow) => SetVisible("btn_back", isShow);

    public void ShowHuntInfo(int zoneId)
    {
        ShowPage(eMapTab.HuntInfo);
        CardMapHuntInfo.MapIconRefresh(cardMapZone);
        cardMapHuntInfo.SetHuntInfoByZoneId(zoneId);
        cardMapZone.EventSelectCardMapZoneIcon = card => cardMapHuntInfo.SelectByMapUIDataId(((CardMapZoneIcon)card).mapUIData!.id);
        ShowZone(zoneId);
    }

    public void ShowMemory()
    {
        ShowPage(eMapTab.Memory);
        cardMapMemory.MapIconRefresh();
        cardMapZone.EventSelectCardMapZoneIcon = card => cardMapMemory.SelectByMapUIDataId(((CardMapZoneIcon)card).teleportSlotId);
        ShowZone(FreeTeleportManager.Instance.GetFreeTeleportList().FirstOrDefault()?.zoneId ?? SceneLoader.Instance.enterZoneId);
        cardMapMemory.Show();
    }

    public void OnTabSide(int tab)
    {
        switch ((eMapTab)tab)
        {
            case eMapTab.WorldMap: ShowPage(eMapTab.WorldMap); break;
            case eMapTab.HuntInfo: ShowHuntInfo(SceneLoader.Instance.enterZoneId); break;
            case eMapTab.Memory: ShowMemory(); break;
        }
    }

    public override void Refresh()
    {
        if (ZonePlayer.OwnCharacter == null)
            return;
        UIManager.Instance.AllHide(UIType.Popup, null);
        PopupTopbar.SetTopBar(Localization.Get("UI_WorldMap_MainTile")!, ID, false, eWebGuideType.WorldMap, false, false);
        if ((popupMenuSide = UIManager.Instance.ShowUI<PopupMenuSide>(PopupMenuSide.Path)) == null)
            return;
        popupMenuSide!.SetTabCount(Tabs.Length);
        popupMenuSide.SetTab([.. Tabs.Select(tab => Localization.Get(tab)!)], null, OnTabSide);
        popupMenuSide.Show();
        popupMenuSide.ChangeToggle((int)eMapTab.HuntInfo);
    }

    public override void OnDisableUI()
    {
        if (UIManager.IsInstall)
            MapCards.CloseBars(ID);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        switch (key)
        {
            case "btn_mapscale2": OnBtnZoom((scaleIndex + 1) % popupScaleValue.Length, true, true); break;
            case "btn_back": cardMapZone.SetLastZoneMap(); break;
            case "btn_findme2" when mapTab == eMapTab.HuntInfo: ShowHuntInfo(SceneLoader.Instance.enterZoneId); break;
            case "btn_findme2": cardMapZone.SetPlayerCenter(); break;
            case var _ when Array.IndexOf(Regions, key) is >= 0 and var region:
                if (popupMenuSide != null)
                    popupMenuSide.ChangeToggle((int)eMapTab.HuntInfo, true, false);
                ShowHuntInfo(region + 1);
                break;
        }
    }

    protected override void OnInit()
    {
        cardMapZone = CardMapZone.Open(GetUIEventObjectMust<Panel>("obj_panelmapzone"))!;
        cardMapHuntInfo = MapCards.Create<CardMapHuntInfo>(UIName.CARD_MAP_HUNT_INFO, GetUIEventObject("obj_huntinfo")!.Transform)!;
        cardMapMemory = CardMapMemory.Open(GetUIEventObject("obj_memory")!.Transform)!;
    }

    void ShowPage(eMapTab tab)
    {
        mapTab = tab;
        SetVisible("obj_worldmap", tab == eMapTab.WorldMap);
        SetVisible("obj_zone", tab != eMapTab.WorldMap);
        SetVisible("obj_huntinfo", tab == eMapTab.HuntInfo);
        SetVisible("obj_memory", tab == eMapTab.Memory);
    }

    void ShowZone(int zoneId)
    {
        if (zoneId == SceneLoader.Instance.enterZoneId)
            cardMapZone.SetPlayerCenter();
        else
            cardMapZone.SetZoneMap(zoneId, 0, true, true);
    }
}
