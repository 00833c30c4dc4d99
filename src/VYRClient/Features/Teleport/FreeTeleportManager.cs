using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Keeps the player's saved positions, ordered by slot.</summary>
public partial class FreeTeleportManager : iContents
{
    List<FreeTeleport> freeTeleportList = [];

    public static FreeTeleportManager Instance => ContentsManager.Get<FreeTeleportManager>(eContentsType.FreeTeleportManager)!;

    /// <summary>Number of positions that the character can save.</summary>
    public int freeTeleportSlotCount { get; set; }

    /// <summary>Whether the list of saved positions has arrived since it was last requested.</summary>
    public bool isInitTeleportFree { get; set; }

    /// <summary>Returns the saved positions. Callers must not sort the list, because <see cref="GetEmptySlotIndex"/> needs its order.</summary>
    public List<FreeTeleport> GetFreeTeleportList() => freeTeleportList;

    /// <summary>Replaces the saved positions, and sorts them by slot. The server may send them in any order.</summary>
    public void SetTeleportList(int slotCount, List<FreeTeleport> freeTeleportList)
    {
        freeTeleportList.Sort(CompareFunc);
        this.freeTeleportList = freeTeleportList;
        freeTeleportSlotCount = slotCount;
        isInitTeleportFree = true;
    }

    public void AddTeleportSpot(FreeTeleport spot)
    {
        if (!freeTeleportList.Contains(spot))
            freeTeleportList.Add(spot);
        freeTeleportList.Sort(CompareFunc);
    }

    public void DeleteTeleportSpot(int slotId)
    {
        var at = IndexOf(slotId);
        if (at >= 0)
            freeTeleportList.RemoveAt(at);
    }

    public void UpdateTeleportList(FreeTeleport spot)
    {
        var at = IndexOf(spot.slotId);
        if (at >= 0)
            freeTeleportList[at] = spot;
    }

    public FreeTeleport? GetFreeTeleport(int slotId) => freeTeleportList.Find(spot => spot.slotId == slotId);

    /// <param name="slotCount">new total number of slots</param>
    public void ExtendFreeTelepotSlot(int slotCount) => freeTeleportSlotCount = slotCount;

    /// <summary>Returns the lowest free slot number. If all slots are used, the result is higher than <see cref="freeTeleportSlotCount"/>.</summary>
    public int GetEmptySlotIndex()
    {
        var slot = 1;
        // Finds the first slot number that is missing from the list, which is sorted by slot.
        foreach (var spot in freeTeleportList)
        {
            if (spot.slotId != slot)
                break;
            slot++;
        }
        return slot;
    }

    public bool IsInTeleport(byte slotId) => IndexOf(slotId) >= 0;

    /// <summary>Whether the player's current position can be saved now.</summary>
    public bool IsCanRegistTeleport(out string errMsg) => InventoryManager.Passes(ReasonNotToSave(), out errMsg);

    string? ReasonNotToSave()
    {
        var hero = ZonePlayer.OwnCharacter;
        if (hero == null || hero.GetCharacterAi().IsDead())
            return "UI_RememberMap_MsgFail";
        if (GuildRaidManager.IsGuildRaidZoneCurrentZone())
            return "GuildRaidFreeTeleportFail";
        if (!DataManager.Instance.loaderZoneSetting.IsFreeTeleportArea(SceneLoader.Instance.enterZoneId, hero.GetCharacterAi().position))
            return KeyOf(eCommonResult.InvalidFreeTeleportArea);
        if (freeTeleportList.Count >= freeTeleportSlotCount)
            return KeyOf(eCommonResult.NoFreeTeleportSlot);
        return ZonePlayer.Instance.PCAreaPKType == eAreaPKType.Siege ? "UI_Siege_ZoneMemoryFail1" : null;
    }

    public bool IsCanMoveTeleport(out string errMsg)
    {
        var hasScroll = InventoryManager.instance.GetItemHaveCount_byItemType(eItemType.teleportScroll) > 0;
        return InventoryManager.Passes(hasScroll ? null : KeyOf(eCommonResult.NoFreeTeleportItem), out errMsg);
    }

    /// <summary>Whether a teleport scroll can be used now. If not, a message shows the reason.</summary>
    public bool CheckMove()
    {
        if (ZonePlayer.Instance.IsBattleState)
            PopupHudMessageBox.ShowCannotDoThatInBattle();
        else if (!IsCanMoveTeleport(out var refusal))
            Toast.Show(refusal);
        else
            return true;
        return false;
    }

    /// <summary>Asks the player whether to use an item that adds a slot for saved positions.</summary>
    public void OfferSlot(Item item)
    {
        const int mostSlots = 30;
        if (freeTeleportSlotCount >= mostSlots)
        {
            Toast.Say("UITeleportMaxMemoryNum", mostSlots);
            return;
        }
        var question = Localization.Format("UI_TelePortSlot_Popup_Msg1", Localization.Get(item.itemData!.itemName));
        ConfirmDialog.Ask("UIConfirm", question, () => ZonePacketHandler.FreeTeleportSlotExtend(item.mId));
    }

    public override void OnSpawn(SC_ZoneMySpawn news, bool isFirst)
    {
        if (isFirst)
            ZonePacketHandler.AskServerFreeTeleportList();
    }

    public override void OnInstall() => Clear();
    public override void OnUninstall() => Clear();

    static string KeyOf(eCommonResult result) => DataManager.Instance.GetPacketMsgLocalKeyByPacketID((int)result) ?? "";

    static int CompareFunc(FreeTeleport a, FreeTeleport b) => Math.Sign(a.slotId - b.slotId);

    int IndexOf(int slotId) => freeTeleportList.FindIndex(spot => spot.slotId == slotId);

    void Clear()
    {
        freeTeleportList.Clear();
        freeTeleportSlotCount = 0;
        isInitTeleportFree = false;
    }
}
