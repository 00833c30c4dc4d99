using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The places of a zone to which gold buys a teleport, with a filter for each kind.</summary>
public class CardMapHuntInfo : UICard
{
    static readonly eMapUIIconType[] Order = [eMapUIIconType.town, eMapUIIconType.basecamp, eMapUIIconType.huntingArea, eMapUIIconType.dungeon];
    static readonly int[] ShownNpcTypes = [2, 9, 22, 14, 13, 3, 1, 25, 26, 27, 28, 6, 31, 32, 34, 35, 36, 38, 39];

    readonly List<ListCardHuntInfo> cards = [];
    List<MapUIData> places = [];
    MapUIData? chosen;
    int zoneId;

    public ListCardHuntInfo? GetFirstCardHuntInfo() => places.Count > 0 ? cards[0] : null;

    public void SetHuntInfoByZoneId(int zone)
    {
        zoneId = zone;
        CheckZoneType();
        RefreshScrollView();
    }

    public void CheckZoneType()
    {
        CardMapZone.showIconNPC = CardMapZone.showIconTown = Filter(eMapUIIconType.town);
        CardMapZone.showIconHuntArea = Filter(eMapUIIconType.huntingArea);
        CardMapZone.showIconDungeon = Filter(eMapUIIconType.dungeon);
        CardMapZone.showIconBasecamp = Filter(eMapUIIconType.basecamp);
        CardMapZone.showIconFieldObj = true;
        foreach (var type in Order)
            SetVisible($"spr_checkmark{(int)type}", Filter(type));
    }

    public void RefreshScrollView()
    {
        places = [.. DataManager.Instance.loaderMapUI.GetZoneMapData(zoneId).Where(row => row.IsTeleport() && CardMapZone.IsOn(row.iconType))
            .OrderBy(row => row.level).ThenBy(row => Array.IndexOf(Order, row.iconType)).ThenBy(row => Localization.Get(row.displayName))];
        var grid = GetUIEventObjectMust<Grid>("obj_gridSlot");
        while (cards.Count < places.Count && MapCards.Create<ListCardHuntInfo>(UIName.LISTCARD_HUNT_INFO, grid.Transform) is var made && made != null)
        {
            made.Object.Name = $"ListCardHuntInfo{cards.Count:D2}";
            made.EventSelect = card => SelectCard(((ListCardHuntInfo)card).mapUIData, true);
            cards.Add(made);
        }
        foreach (var (i, card) in cards.Index())
        {
            card.Object.SetActive(i < places.Count);
            if (i < places.Count)
                card.SetState(places[i]);
        }
        grid.Reposition();
        GetUIEventObjectMust<ScrollView>("obj_scroll").ResetPosition();
        SelectCard(null, false);
    }

    public void SelectByMapUIDataId(int id) => SelectCard(places.Find(row => row.id == id) ?? chosen, false);

    public static void MapIconRefresh(CardMapZone map)
    {
        map.HideAllIcons();
        map.showMyCharacter = map.showBossMonster = map.showPlayerParty = map.showPlayerGuild = true;
        map.NpcTypes = [.. ShownNpcTypes.Select(type => (eNPCType)type)];
    }

    public override void Refresh() { }
    public override void OnEnableUI() { }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        if (key is "btn_check1" or "btn_check2" or "btn_check3" or "btn_check4")
            OnBtnCheck((eMapUIIconType)(key[^1] - '0'));
        else if (key is "btn_teleport" or "btn_teleport_disable" && !PopupInventory.IsOwnCharacterDead)
            OnBtnTeleport();
    }

    protected override void OnInit() { }

    static ref bool Filter(eMapUIIconType type)
    {
        var saved = GameConfig.Character!.clientSave;
        return ref type == eMapUIIconType.town ? ref saved.MapTown
            : ref type == eMapUIIconType.huntingArea ? ref saved.MapHuntingArea
            : ref type == eMapUIIconType.dungeon ? ref saved.MapDungeon : ref saved.MapBasecamp;
    }

    void OnBtnCheck(eMapUIIconType type)
    {
        Filter(type) = !Filter(type);
        SetHuntInfoByZoneId(zoneId);
        if (WindowMap.OpenMap is var map && map != null)
            map.ReDrawIcons();
        SelectCard(places.FirstOrDefault(), true);
    }

    void SelectCard(MapUIData? place, bool bMoveCenter)
    {
        chosen = place;
        cards.ForEach(card => card.SelectCard(card.mapUIData == place));
        SetVisible("btn_teleport", place is not null);
        SetVisible("btn_teleport_disable", place is null);
        SetLabel("lbl_price", (place?.teleportCost ?? 0).ToStringCurrency());
        if (place is null || WindowMap.OpenMap is var map && map == null)
            return;
        map.SetZoneMap(zoneId, 0, true, true);
        map.SelectIcon(place.id);
        if (bMoveCenter)
            map.SetCenterPosition(new Vector3(place.pos.X, 0, place.pos.Y));
    }

    void OnBtnTeleport()
    {
        if (ZonePlayer.Instance.IsBattleState && !UIManager.Instance.isOnTutorial)
            PopupHudMessageBox.ShowCannotDoThatInBattle();
        else if (chosen is not { } place)
            Toast.Say("UITeleportSelectDestination");
        else if (AccountInfo.Instance.GetCurrentCharaceter()?.gold < place.teleportCost)
            Toast.Say("UITeleportNoGold");
        else
            PopUpPrice.ShowOne(Localization.Get("UIConfirm")!, Localization.Format("UI_Teleport_Popup_Msg1", Localization.Get(place.displayName)),
                PopUpPrice.ePriceType.Gold, OnResultTeleportMove, place.teleportCost.ToStringCurrency());
    }

    void OnResultTeleportMove(PopUpPrice.ePopupResult result)
    {
        if (result != PopUpPrice.ePopupResult.One)
            return;
        if (chosen is { } place)
            ZonePacketHandler.SendMapTeleportMove(new MapTeleportInfo { zoneId = zoneId, mapUIDataId = place.id });
        UIManager.Instance.HideUI(UIName.WINDOW_MAP);
    }
}
