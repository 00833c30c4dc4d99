using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The saved places beside the map: choose one to see it, travel to it, rename it or mark it.</summary>
public class CardMapMemory : UICard
{
    static readonly string[] Buttons = ["btn_editName", "btn_doTeleport", "btn_setFavorite"];

    readonly List<ListCardMemory> memoryCards = [];
    ListCardMemory? selectedTeleportSlot;

    /// <summary>1 beside the map, 2 as a popup.</summary>
    public int slotType = 1;

    /// <summary>The scroll that opened the list, which is then spent without a question.</summary>
    public int useItem_mId { get; set; }

    FreeTeleport? Chosen => selectedTeleportSlot != null ? selectedTeleportSlot.freeTeleport : null;

    public static CardMapMemory? Open(Transform parent) => MapCards.Create<CardMapMemory>(UIName.CARD_MAP_MEMORY, parent);

    public void Close() => Hide();

    public override void Refresh()
    {
        if (IsActiveAndEnabled)
            RefreshTeleportSlotData();
    }

    public void RefreshTeleportSlotData()
    {
        var manager = FreeTeleportManager.Instance;
        var teleportList = manager.GetFreeTeleportList().OrderBy(spot => spot.slotId - 100 * spot.bookmark).ToList();
        var kept = Chosen?.slotId;
        selectedTeleportSlot = null;
        var grid = GetUIEventObjectMust<Grid>("obj_grid");
        var shown = Math.Min(teleportList.Count + 1, manager.freeTeleportSlotCount);
        while (memoryCards.Count < shown && ListCardMemory.CreateMemoryCard(grid.Object, slotType) is var made && made != null)
        {
            made.Object.Name = $"{made.GetType().Name}{memoryCards.Count:D2}";
            made.EventSelect = card => SetSelect((ListCardMemory)card, true);
            memoryCards.Add(made);
        }
        foreach (var (i, row) in memoryCards.Index())
        {
            row.Object.SetActive(i < shown);
            row.freeTeleport = teleportList.ElementAtOrDefault(i);
            row.slotId = row.freeTeleport?.slotId ?? (byte)(i < shown ? manager.GetEmptySlotIndex() : 0);
        }
        grid.Reposition();
        GetUIEventObjectMust<ScrollView>("obj_scroll").ResetPosition();
        SetLabel("lbl_slotCount", $"{teleportList.Count}[8B7B7BFF]/{manager.freeTeleportSlotCount}[-]");
        if (WindowMap.OpenMap is var map && map != null && slotType == 1)
            map.ReDrawIcons();
        if (kept is { } slot && RowOf(slot) is var again && again != null)
            SetSelect(again, true);
    }

    public void SelectByMapUIDataId(int slotId)
    {
        if (RowOf(slotId) is var row && row != null)
            SetSelect(row, false);
    }

    public SceneObject? GetMemoryHereCardGameObj() => memoryCards.Where(row => row.freeTeleport is null).Select(row => row.Object).FirstOrDefault();
    public SceneObject? GetFirstMemoriedCardGameObj() => memoryCards.Where(row => row.freeTeleport is not null).Select(row => row.Object).FirstOrDefault();

    public void MapIconRefresh()
    {
        CardMapZone.showIconTown = false;
        CardMapZone.showIconNPC = CardMapZone.showIconHuntArea = CardMapZone.showIconDungeon = CardMapZone.showIconBasecamp = CardMapZone.showIconFieldObj = true;
        if (WindowMap.OpenMap is var map && map == null)
            return;
        map.HideAllIcons();
        map.showMyCharacter = map.showTeleportFree = true;
        map.NpcTypes = [eNPCType.Teleporter];
    }

    public override void OnEnableUI()
    {
        SetSelect(null, false);
        PlatformManager.Instance.CallPlacement("EnterMemory");
    }

    public override void OnDisableUI() => (selectedTeleportSlot, useItem_mId) = (null, 0);

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click || Chosen is not { } spot)
            return;
        switch (key)
        {
            case "btn_doTeleport": OnBtnTeleport(spot); break;
            case "btn_setFavorite" when spot.bookmark != 0: ZonePacketHandler.FreeTeleportBookmarkRemove(spot.slotId); break;
            case "btn_setFavorite": ZonePacketHandler.FreeTeleportBookmark(spot.slotId); break;
            case "btn_editName": OnBtnEditName(spot); break;
        }
    }

    protected override void OnInit()
    {
        if (!FreeTeleportManager.Instance.isInitTeleportFree)
            ZonePacketHandler.AskServerFreeTeleportList();
    }

    ListCardMemory? RowOf(int slotId) => memoryCards.Find(row => row.freeTeleport?.slotId == slotId);

    void SetSelect(ListCardMemory? card, bool bMoveCenter)
    {
        if (selectedTeleportSlot != null)
            selectedTeleportSlot.SelectCard(false);
        selectedTeleportSlot = card;
        if (Chosen is { } spot)
        {
            if (WindowMap.OpenMap is var map && map != null && map.SetZoneMap(spot.zoneId, 0, true, true))
            {
                if (bMoveCenter)
                    map.SetCenterPosition(new Vector3(spot.positionX, 0, spot.positionZ));
                map.SelectTeleportIcon(spot.slotId);
            }
            card!.SelectCard(true);
            SetLabelFromLocalize("lbl_favoriteEnrolment", spot.bookmark != 0 ? "UI_Remenber_BookMark_Cancel" : "UI_Remenber_BookMark");
        }
        else if (card != null)
        {
            card.RegistPosition();
        }
        foreach (var button in Buttons)
        {
            SetVisible(button, Chosen is not null);
            SetVisible(button + "_dis", Chosen is null);
        }
    }

    void OnBtnTeleport(FreeTeleport spot)
    {
        if (PopupInventory.IsOwnCharacterDead || !FreeTeleportManager.Instance.CheckMove())
            return;
        if (useItem_mId != 0)
        {
            ZonePacketHandler.FreeTeleportMove(spot.slotId, useItem_mId);
            Close();
        }
        else if (UIManager.Instance.ShowUI<PopupMemoryTeleport>(UIName.POPUP_MEMORY_TELEPORT) is var popup && popup != null)
        {
            popup.freeTeleport = spot;
        }
    }

    static void OnBtnEditName(FreeTeleport spot)
    {
        if (UIManager.Instance.ShowUI<PopupInputMemory>(UIName.POPUP_INPUT_MEMORY) is var popup && popup == null)
            return;
        popup.slotId = spot.slotId;
        popup.SetText(spot.teleportName ?? "");
    }
}
