/*
 * Lists the saved teleport positions and lets the player select, rename, bookmark or travel to
 * one, keeping an open map in step. RefreshTeleportSlotData rebuilds the rows from
 * FreeTeleportManager and restores the selection. Taps on rows and selections by slot id meet in
 * SetSelect, which updates highlight, map and buttons. Button clicks act on Chosen and end in a
 * request to the server or in another popup. A row without a position stands for a free slot, and
 * selecting it starts saving the current place.
 */
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The list of saved positions for teleports, beside the map or as a popup.</summary>
public class CardMapMemory : UICard
{
    const string keyObjScroll = "obj_scroll", keyObjGrid = "obj_grid", lblFavoritEntrol = "lbl_favoriteEnrolment";
    const string keyBtnEditName = "btn_editName", keyBtnDoTeleport = "btn_doTeleport", keyBtnFavorite = "btn_setFavorite";
    const string keyBtnEditName_dis = "btn_editName_dis", keyBtnDoTeleport_dis = "btn_doTeleport_dis", keyBtnFavorite_dis = "btn_setFavorite_dis";

    /// <summary>
    /// Pairs each button with its disabled twin; RefreshBtnState shows exactly one of the two.
    /// </summary>
    static readonly (string Active, string Disabled)[] Buttons =
        [(keyBtnEditName, keyBtnEditName_dis), (keyBtnDoTeleport, keyBtnDoTeleport_dis), (keyBtnFavorite, keyBtnFavorite_dis)];

    List<ListCardMemory> memoryCards = [];
    ListCardMemory? selectedTeleportSlot;

    /// <summary>Where the list is shown: values of <see cref="slotType"/>.</summary>
    public const int BesideMap = 1, AsPopup = 2;

    /// <summary>
    /// Has to be set before the rows are made, because MakeItemScrollView picks the kind of row
    /// card by it.
    /// </summary>
    public int slotType = BesideMap;

    /// <summary>Inventory id of the scroll that opened this list; 0 without a scroll.</summary>
    public int useItem_mId { get; set; }

    static FreeTeleportManager Manager => FreeTeleportManager.Instance;

    /// <summary>
    /// Null both when no row is selected and when the selected row is a free slot, so the buttons
    /// stay disabled in either case.
    /// </summary>
    FreeTeleport? Chosen => selectedTeleportSlot != null ? selectedTeleportSlot.freeTeleport : null;

    public static CardMapMemory? Open(Transform parent) => CardGrid.Show<CardMapMemory>(parent.Object);

    public void Close() => Hide();

    public override void Refresh()
    {
        if (IsActiveAndEnabled)
            RefreshTeleportSlotData();
    }

    /// <summary>Fills the list with the saved positions, favourites first. Also moves the map to the selected position.</summary>
    public void RefreshTeleportSlotData()
    {
        // Remembers the slot id instead of the row, because after the rebuild the same position
        // may sit in another row.
        var kept = Chosen?.slotId;
        selectedTeleportSlot = null;
        // Sorts by bookmark first and slot second: slots 1, 2 and 3 with a bookmark of 1 on slot 2
        // appear as 2, 1, 3.
        MakeItemScrollView([.. Manager.GetFreeTeleportList().OrderByDescending(spot => spot.bookmark).ThenBy(spot => spot.slotId)]);
        RefreshSlotCount();
        if (WindowMap.OpenMap is { } map)
            // Draws the icons of the saved positions again, if they are shown.
            map.ShowTeleportFree(map.showTeleportFree);
        // If the position no longer exists, RowOf returns null and nothing is selected again.
        if (kept is { } slot && RowOf(slot) is { } again)
            SetSelect(again, bMoveCenter: true);
    }

    public void RefreshSlotCount() => SetLabel("lbl_slotCount", $"{Manager.GetFreeTeleportList().Count}[8B7B7BFF]/{Manager.freeTeleportSlotCount}[-]");

    public void SelectByMapUIDataId(int slotId)
    {
        // The map is not centred here, so it stays where it is when a position is selected by its
        // id.
        if (RowOf(slotId) is { } row)
            SetSelect(row, bMoveCenter: false);
    }

    /// <summary>
    /// Finds the free row, which offers to save the player's current position; null if all slots
    /// are taken.
    /// </summary>
    public SceneObject? GetMemoryHereCardGameObj() => memoryCards.Where(row => row.freeTeleport is null).Select(row => row.Object).FirstOrDefault();
    public SceneObject? GetFirstMemoriedCardGameObj() => memoryCards.Where(row => row.freeTeleport is not null).Select(row => row.Object).FirstOrDefault();

    /// <summary>Resets the map's icon filters, and shows the saved positions if the map is open.</summary>
    public static void MapIconRefresh()
    {
        CardMapZone.showIconTown = false; // until CardMapHuntInfo restores the saved filters
        CardMapZone.showIconNPC = true;
        CardMapZone.showIconHuntArea = true;
        CardMapZone.showIconDungeon = true;
        CardMapZone.showIconBasecamp = true;
        CardMapZone.showIconFieldObj = true;
        if (WindowMap.OpenMap is not { } map)
            return;
        map.HideAllIcons();
        map.showTeleportFree = true;
        map.showMyCharacter = true;
        map.enableTouchMove = true;
        map.NpcTypes = [eNPCType.Teleporter];
    }

    public override void OnEnableUI()
    {
        // Starts each opening without a selection, which also puts the buttons into their disabled
        // state.
        SetSelect(card: null, bMoveCenter: false);
        MapIconRefresh();
        PlatformManager.Instance.CallPlacement(ThirdPartySymbols._PLACE_EnterMemory); // may show an advertisement
    }

    public override void OnDisableUI()
    {
        selectedTeleportSlot = null;
        // Forgets the scroll, so the next opening without one does not use its id.
        useItem_mId = 0;
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        // Without a saved position selected, clicks do nothing; the keys of the disabled buttons
        // have no case below either.
        if (type != UIEventType.Click || Chosen is not { } spot)
            return;
        switch (key)
        {
            case keyBtnDoTeleport: OnBtnTeleport(spot); break;
            case keyBtnFavorite: OnBtnFavorite(spot); break;
            case keyBtnEditName: OnBtnEditName(spot); break;
        }
    }

    protected override void OnInit()
    {
        // Requests the list only if the manager has not received it yet.
        if (!Manager.isInitTeleportFree)
            ZonePacketHandler.AskServerFreeTeleportList();
    }

    /// <summary>
    /// Free rows have a null slot id, which equals no number, so they are never found.
    /// </summary>
    ListCardMemory? RowOf(int slotId) => memoryCards.Find(row => row.freeTeleport?.slotId == slotId);

    void MakeItemScrollView(List<FreeTeleport> teleportList)
    {
        // Adds one free row for saving, up to the number of slots: 3 positions with 10 slots give
        // 4 rows, and 10 positions give 10.
        var shown = Math.Min(teleportList.Count + 1, Manager.freeTeleportSlotCount);
        var name = slotType == BesideMap ? nameof(ListCardMemory) : nameof(ListCardPopupMemory);
        memoryCards = CardGrid.Fill(GetUIEventObjectMust<Grid>(keyObjGrid), shown, name, parent => ListCardMemory.CreateMemoryCard(parent, slotType), (row, index) =>
        {
            row.freeTeleport = teleportList.ElementAtOrDefault(index);
            // The free row takes its number from the manager, so that a position saved there goes
            // into an empty slot.
            row.slotId = row.freeTeleport?.slotId ?? (byte)Manager.GetEmptySlotIndex();
            row.EventSelect = OnSelectTeleportSlotCard;
        });
        GetUIEventObjectMust<ScrollView>(keyObjScroll).ResetPosition();
    }

    void OnSelectTeleportSlotCard(UICard card) => SetSelect((ListCardMemory)card, bMoveCenter: true);

    void SetSelect(ListCardMemory? card, bool bMoveCenter)
    {
        // Removes the old highlight before setting the new one; in the other order, tapping the
        // selected row again would leave it without a highlight.
        if (selectedTeleportSlot != null)
            selectedTeleportSlot.SelectCard(false);
        selectedTeleportSlot = card;
        if (card != null)
            ShowSelected(card, bMoveCenter);
        // Must follow the assignment of the selection, because the buttons depend on Chosen.
        RefreshBtnState();
    }

    void ShowSelected(ListCardMemory card, bool bMoveCenter)
    {
        if (card.freeTeleport is not { } spot)
        {
            // Offers to save the player's current position, because the row is empty.
            card.RegistPosition();
            return;
        }
        ShowOnMap(spot, bMoveCenter);
        card.SelectCard(true);
        SetLabelFromLocalize(lblFavoritEntrol, spot.bookmark != 0 ? "UI_Remenber_BookMark_Cancel" : "UI_Remenber_BookMark");
    }

    static void ShowOnMap(FreeTeleport spot, bool bMoveCenter)
    {
        if (WindowMap.OpenMap is not { } map)
            return;
        // The zone's map has to be set first, since centring and the icon refer to it. If
        // SetZoneMap returns false, the map is left alone.
        var hasMap = map.SetZoneMap(spot.zoneId, subMapId: 0);
        if (!hasMap)
            return;
        // Uses only X and Z of the saved position; the height is passed as 0.
        if (bMoveCenter)
            map.SetCenterPosition(new Vector3(spot.positionX, 0, spot.positionZ));
        map.SelectTeleportIcon(spot.slotId);
    }

    void RefreshBtnState()
    {
        foreach (var (active, disabled) in Buttons)
        {
            SetVisible(active, Chosen is not null);
            SetVisible(disabled, Chosen is null);
        }
    }

    void OnBtnTeleport(FreeTeleport spot)
    {
        // Stops before anything is closed or sent if the character is dead or CheckMove refuses.
        if (PopupInventory.IsOwnCharacterDead || !Manager.CheckMove())
            return;
        // With a scroll the request goes out at once. Without one, a popup opens and receives the
        // position instead.
        if (useItem_mId != 0)
        {
            // Reads useItem_mId before Close clears it.
            var scrollId = useItem_mId;
            Close();
            ZonePacketHandler.FreeTeleportMove(spot.slotId, scrollId);
        }
        else if (UIManager.Open<PopupMemoryTeleport>() is { } popup)
        {
            popup.freeTeleport = spot;
        }
    }

    static void OnBtnFavorite(FreeTeleport spot)
    {
        // Any bookmark other than 0 counts as a favourite. Both branches only send a request and
        // leave the spot itself unchanged.
        if (spot.bookmark != 0)
            RemoveFavoriteCard(spot);
        else
            AddFavoriteCard(spot);
    }

    static void AddFavoriteCard(FreeTeleport spot) => ZonePacketHandler.FreeTeleportBookmark(spot.slotId);

    static void RemoveFavoriteCard(FreeTeleport spot) => ZonePacketHandler.FreeTeleportBookmarkRemove(spot.slotId);

    static void OnBtnEditName(FreeTeleport spot)
    {
        if (UIManager.Open<PopupInputMemory>() is not { } popup)
            return;
        // The popup needs the slot id to know which position to rename; a position without a name
        // starts with empty text.
        popup.slotId = spot.slotId;
        popup.SetText(spot.teleportName ?? "");
    }
}
