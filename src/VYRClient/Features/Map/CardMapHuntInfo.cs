/*
 * Shows the teleport destinations of one zone as a list of cards, filtered by four check boxes,
 * and sends the teleport request for the chosen one. SetHuntInfoByZoneId fills the list without
 * selecting anything; SelectFirstSlot or SelectByMapUIDataId then makes the selection. Each
 * selection goes through SelectCard, which also updates the price and the icon on the open map.
 * The filters live in two places that SetCheckBtn keeps equal: the character's saved settings and
 * the static flags of CardMapZone, which the map shares.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Lists a zone's destinations, to which the player can teleport for gold.</summary>
public class CardMapHuntInfo : UICard
{
    /// <summary>Order of destinations with the same level.</summary>
    public enum eMapIconTypeSort { none, town, basecamp, huntingArea, dungeon }

    public const string BtnTeleportUIKey = "btn_teleport";

    /// <summary>
    /// The kinds that have a check box. CheckZoneType restores exactly these.
    /// </summary>
    static readonly eMapUIIconType[] Kinds = [eMapUIIconType.town, eMapUIIconType.huntingArea, eMapUIIconType.dungeon, eMapUIIconType.basecamp];

    static readonly eNPCType[] ShownNpcTypes =
    [
        eNPCType.AuctionHouse, eNPCType.DailyContents, eNPCType.Flight, eNPCType.Trevi, eNPCType.Shard, eNPCType.Storage, eNPCType.Shop, eNPCType.Craft,
        eNPCType.ManorManager, eNPCType.PkItemResotre, eNPCType.PkChaoPointRestore, eNPCType.Teleporter, eNPCType.RepeatQuestNPC, eNPCType.DungeonNPC,
        eNPCType.DungeonElevatorNPC, eNPCType.SiegeElevatorNPC, eNPCType.ColosseumElevatorNPC, eNPCType.MythSkillChangeNPC, eNPCType.ChristmasTreeNPC,
    ];

    Grid gridSlot = null!;
    UICenterOnChild2 centerOnChild2 = null!;
    /// <summary>
    /// Replaced whenever the list is filled. The cards are reused, so a card can stand for another
    /// destination afterwards.
    /// </summary>
    List<ListCardHuntInfo> listHuntInfoSlot = [];
    ListCardHuntInfo? selectedSelectedHuntInfo;
    int zoneId;

    /// <summary>
    /// Reads the destination through the selected card, so it changes if that card is filled anew.
    /// </summary>
    MapUIData? Chosen => selectedSelectedHuntInfo != null ? selectedSelectedHuntInfo.mapUIData : null;

    public static CardMapHuntInfo? Open(Transform parent) => CardGrid.Show<CardMapHuntInfo>(parent.Object);

    /// <summary>
    /// Other icon types become none, which has the lowest value and therefore sorts first within a
    /// level.
    /// </summary>
    public static eMapIconTypeSort ConvertIconTypeSort(eMapUIIconType type) => type switch
    {
        eMapUIIconType.town => eMapIconTypeSort.town,
        eMapUIIconType.basecamp => eMapIconTypeSort.basecamp,
        eMapUIIconType.huntingArea => eMapIconTypeSort.huntingArea,
        eMapUIIconType.dungeon => eMapIconTypeSort.dungeon,
        _ => eMapIconTypeSort.none,
    };

    /// <summary>
    /// Orders by level, then by kind, then by translated name. A hunting area of level 5 comes
    /// before a town of level 10, which comes before a dungeon of level 10. The order of names
    /// depends on the current culture.
    /// </summary>
    public static int Compare(MapUIData a, MapUIData b)
    {
        var order = (a.level, ConvertIconTypeSort(a.iconType)).CompareTo((b.level, ConvertIconTypeSort(b.iconType)));
        return order != 0 ? order : StringComparer.CurrentCulture.Compare(Localization.Get(a.displayName), Localization.Get(b.displayName));
    }

    public ListCardHuntInfo? GetFirstCardHuntInfo() => listHuntInfoSlot.FirstOrDefault();

    public void SetHuntInfoByZoneId(int zoneId)
    {
        this.zoneId = zoneId;
        if (DataManager.Instance.GetZoneSettingData(zoneId) is null)
            return;
        // Clears the selection, because the cards are reused.
        Deselect();
        // With the selection cleared, this hides the teleport button and sets the price to 0.
        RefreshTeleportInfo();
        // Restores the character's saved filters.
        CheckZoneType();
        // Comes after the filters are restored, because the list is built from them.
        RefreshScrollView();
    }

    /// <summary>Restores the character's saved filters.</summary>
    public void CheckZoneType()
    {
        foreach (var kind in Kinds)
            SetCheckBtn(kind, SavedFilter(kind));
    }

    public void RefreshScrollView() => MakeItemScrollView(places: SetMapUIList());

    /// <summary>
    /// If the list is empty, this only clears the selection.
    /// </summary>
    public void SelectFirstSlot() => SelectCard(GetFirstCardHuntInfo(), bMoveCenter: true);

    /// <summary>
    /// If the destination is not in the list, for example because a filter hides its kind, the
    /// current selection stays. The list scrolls to the card, but the map is not moved.
    /// </summary>
    public void SelectByMapUIDataId(int id)
    {
        if (listHuntInfoSlot.Find(card => card.mapUIData!.id == id) is { } card)
            SelectCard(card, bMoveCenter: false);
    }

    /// <summary>
    /// The first reason found becomes the message; no reason means that the teleport is allowed.
    /// </summary>
    public bool IsCanTeleport(out string errMsg) => InventoryManager.Passes(ReasonNotToTeleport(), out errMsg);

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        MapIconRefresh();
        RefreshTeleportInfo();
    }

    public override void OnDisableUI() => Deselect();

    /// <summary>
    /// A click on the disabled teleport button is handled too, so that the player is told why it
    /// does not work. While the character is dead, both buttons do nothing.
    /// </summary>
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        // Handles a filter's check box, whose key ends with the number of its eMapUIIconType.
        if (key is "btn_check1" or "btn_check2" or "btn_check3" or "btn_check4")
            OnBtnCheck((eMapUIIconType)(key[^1] - '0'));
        else if ((key is BtnTeleportUIKey or "btn_teleport_disable") && !PopupInventory.IsOwnCharacterDead)
            OnBtnTeleport();
    }

    protected override void OnInit()
    {
        gridSlot = GetUIEventObjectMust<Grid>("obj_gridSlot");
        // Works whether or not the UI template already has this component on the grid.
        centerOnChild2 = gridSlot.Object.GetOrAddComponent<UICenterOnChild2>();
    }

    /// <summary>Returns the saved state of a filter, as a reference to the character's settings.</summary>
    static ref bool SavedFilter(eMapUIIconType kind)
    {
        // Needs a loaded character. The returned reference points into its settings, so an
        // assignment to the result changes the setting itself.
        var saved = GameConfig.Character!.clientSave;
        switch (kind)
        {
            case eMapUIIconType.town: return ref saved.MapTown;
            case eMapUIIconType.huntingArea: return ref saved.MapHuntingArea;
            case eMapUIIconType.dungeon: return ref saved.MapDungeon;
            default: return ref saved.MapBasecamp;
        }
    }

    /// <summary>Selects which icons the map shows while this list is open.</summary>
    static void MapIconRefresh()
    {
        if (WindowMap.OpenMap is not { } map)
            return;
        // Must come first: the lines below switch on only what this list needs, starting from a
        // map without icons.
        map.HideAllIcons();
        map.showPlayerGuild = true;
        map.showPlayerParty = true;
        map.showBossMonster = true;
        map.showMyCharacter = true;
        map.enableTouchMove = true;
        // Read once when the list is enabled; this class does not update it while the list stays
        // open.
        map.showSiegeCrown = SiegeManager.instance.TimeInfo.IsBattleTime;
        map.NpcTypes = [.. ShownNpcTypes];
    }

    /// <summary>
    /// Returns the text key of the first obstacle, or null if there is none. The order matters,
    /// because the later checks need a chosen destination. Gold equal to the cost is enough: for a
    /// cost of 500, 499 fails and 500 passes.
    /// </summary>
    string? ReasonNotToTeleport()
    {
        if (Chosen is not { } place)
            return "UITeleportSelectDestination";
        if (!place.IsTeleport())
            return "UITeleportNoMoveLocal";
        return Wallet.Gold < place.teleportCost ? "UITeleportNoGold" : null;
    }

    /// <summary>Returns the destinations that pass the filters, sorted by level.</summary>
    List<MapUIData> SetMapUIList()
    {
        // FindAll returns a new list, so sorting it leaves the loader's rows in their order.
        var places = DataManager.Instance.loaderMapUI.GetZoneMapData(zoneId).FindAll(row => row.IsTeleport() && CardMapZone.IsOn(row.iconType));
        places.Sort(Compare);
        return places;
    }

    void MakeItemScrollView(List<MapUIData> places)
    {
        // Reused cards get their destination and handler assigned again, so nothing remains from
        // the previous list.
        listHuntInfoSlot = CardGrid.Fill(gridSlot, places.Count, nameof(ListCardHuntInfo), ListCardHuntInfo.CreateHunInfoCard, (card, index) =>
        {
            card.mapUIData = places[index];
            card.EventSelect = OnSelectHuntSlotCard;
        });
        SetVisible("obj_nothing", places.Count == 0);
        GetUIEventObjectMust<ScrollView>("obj_scroll").ResetPosition();
    }

    /// <summary>
    /// Writes a filter to the saved setting, to the flags of the map and to the check mark, so that
    /// the three agree.
    /// </summary>
    void SetCheckBtn(eMapUIIconType kind, bool isCheck)
    {
        SavedFilter(kind) = isCheck; // a reference to the character's setting
        switch (kind)
        {
            case eMapUIIconType.town:
                // NPC icons have no check box of their own and follow the one for towns.
                CardMapZone.showIconTown = isCheck;
                CardMapZone.showIconNPC = isCheck;
                break;
            case eMapUIIconType.huntingArea: CardMapZone.showIconHuntArea = isCheck; break;
            case eMapUIIconType.dungeon: CardMapZone.showIconDungeon = isCheck; break;
            case eMapUIIconType.basecamp: CardMapZone.showIconBasecamp = isCheck; break;
        }
        CardMapZone.showIconFieldObj = true; // field objects have no filter
        // The number is the value of the icon type, the same one that ends the key of the check
        // box: btn_check3 belongs to spr_checkmark3.
        SetVisible($"spr_checkmark{(int)kind}", isCheck);
    }

    /// <summary>
    /// Toggles the filter first, because the map and the list are both redrawn from it. Refilling
    /// can give the selected card another destination, so a new selection is made at the end.
    /// </summary>
    void OnBtnCheck(eMapUIIconType kind)
    {
        SetCheckBtn(kind, !SavedFilter(kind));
        if (WindowMap.OpenMap is { } map)
            map.ReDrawIcons();
        RefreshScrollView();
        SelectFirstSlot();
    }

    void OnSelectHuntSlotCard(UICard card) => SelectCard((ListCardHuntInfo)card, bMoveCenter: true);

    void Deselect()
    {
        if (selectedSelectedHuntInfo != null)
            selectedSelectedHuntInfo.SelectCard(select: false);
        selectedSelectedHuntInfo = null;
    }

    /// <param name="card">null if the filters leave no destination</param>
    void SelectCard(ListCardHuntInfo? card, bool bMoveCenter)
    {
        // Removes the old highlight before the field is overwritten, since the old card can't be
        // reached afterwards.
        Deselect();
        selectedSelectedHuntInfo = card;
        // Runs before the null check, so an empty list also hides the button and resets the price.
        RefreshTeleportInfo();
        if (card == null)
            return;
        card.SelectCard(select: true);
        centerOnChild2.CenterOn(card.Transform);
        if (WindowMap.OpenMap is not { } map)
            return;
        // The zone must be shown before its icon can be selected. If the zone has no map, the card
        // still stays selected and can be used to teleport.
        var hasMap = map.SetZoneMap(zoneId, subMapId: 0);
        if (!hasMap)
            return;
        var destination = card.mapUIData!;
        map.SelectIcon(destination.id);
        if (bMoveCenter)
            map.SetCenterPosition(destination.Place);
    }

    /// <summary>
    /// Shows exactly one of the two buttons, depending on whether a destination is chosen.
    /// </summary>
    void RefreshTeleportInfo()
    {
        SetVisible(BtnTeleportUIKey, Chosen is not null);
        SetVisible("btn_teleport_disable", Chosen is null);
        SetLabel("lbl_price", (Chosen?.teleportCost ?? 0).ToStringCurrency());
    }

    /// <summary>
    /// Checks battle first, except during the tutorial, then the reasons from IsCanTeleport, and
    /// only then asks for confirmation. The request is sent in OnResultTeleportMove.
    /// </summary>
    void OnBtnTeleport()
    {
        if (ZonePlayer.Instance.IsBattleState && !UIManager.Instance.isOnTutorial)
            PopupHudMessageBox.ShowCannotDoThatInBattle();
        else if (!IsCanTeleport(out var errMsg) || Chosen is not { } place)
            Toast.Show(errMsg);
        else
            PopUpPrice.ShowOne(Localization.Get("UIConfirm")!, Localization.Format("UI_Teleport_Popup_Msg1", Localization.Get(place.displayName)),
                PopUpPrice.ePriceType.Gold, OnResultTeleportMove, place.teleportCost.ToStringCurrency());
    }

    void OnResultTeleportMove(PopUpPrice.ePopupResult result)
    {
        var isConfirmed = result == PopUpPrice.ePopupResult.One;
        if (!isConfirmed)
            return;
        // Reads the selection again instead of keeping it from the click, because the popup passes
        // back only its result. The request holds the zone and the row id, not the price.
        if (Chosen is { } place)
            ZonePacketHandler.SendMapTeleportMove(new MapTeleportInfo { zoneId = zoneId, mapUIDataId = place.id });
        UIManager.Hide<WindowMap>();
    }
}
