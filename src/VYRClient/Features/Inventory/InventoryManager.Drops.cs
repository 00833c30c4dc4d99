using Engine;
using VYRShareLib;

namespace VYRClient;

// Items and experience lost at death, which the player can buy back.
public partial class InventoryManager
{
    const float LossToastSeconds = 4;

    readonly List<Item> listDropItems = [];
    string killername = "";

    /// <summary>Returns the items lost at the last death. The caller must clear the list.</summary>
    public List<Item> GetDropItems() => listDropItems;

    public void SetKillerName(string? name) => killername = name ?? "";

    public void SetKillerNameByID(int id)
    {
        if (DataManager.Instance.GetCharacterStatData(id)?.Base is { } row)
            SetKillerName(Localization.Get(row.name));
    }

    public string GetKillerNameAndClear()
    {
        var name = killername;
        killername = "";
        return name;
    }

    public void ProcessPacket_ItemDrop(SC_ItemDrop recv)
    {
        SetKillerName(recv.attackerName);
        listDropItems.Clear();
        foreach (var item in recv.dropItemList.Where(item => item.mId != 0))
        {
            // Adds only items with an item id to listDropItems, because the list needs their table rows.
            if (item.itemId != 0)
            {
                item.itemData = DataManager.Instance.GetItemData(item.itemId);
                listDropItems.Add(item);
            }
            ProcessPacket_ItemDrop(item, recv.attackerName);
            // If a weapon was lost, recalculates how many bullets a shot uses.
            ZonePacketHandler.RefreshRaceDmgBullet(item, isEquip: false);
        }
        Process_UIRefresh_Drop(listDropItems);
    }

    /// <summary>Moves a lost item or partial stack to the bag of lost items, and subtracts an equipped item's stats.</summary>
    public void ProcessPacket_ItemDrop(Item dropItem, string? attackerName)
    {
        if (!FindItem(dropItem.mId, out var held, out var bag) || bag == eInventoryType.PKDropBag)
            return;
        var row = held.itemData!;
        var lost = held.Clone();
        // Treats a count of 0 as the whole stack.
        lost.count = dropItem.count < 1 ? held.count : Math.Min(dropItem.count, held.count);
        lost.expireDate = dropItem.expireDate;
        var isAllGone = lost.count == held.count;
        AddItem(lost, isNew: false, eInventoryType.PKDropBag);
        var line = Localization.Format("UI_PK_DropItem", Markup.Escape(attackerName ?? ""), ItemUtil.WithoutTags(Localization.Get(row.itemName)), lost.count);
        ChatManager.Instance.SystemNotifyOnBoth(line, eChatType.System);
        RemoveItem(held.mId, lost.count, bag, isUpdateInventory: true);
        var own = ZonePlayer.OwnCharacter;
        if (own == null)
            return;
        ZonePlayer.Instance.isPkItemDroppedWhenDead = true;
        if (bag != eInventoryType.Equip)
            return;
        // Subtracts the stats of one item, because equipment does not stack.
        var change = new Stat();
        change.SubStat(held.GetWornStat());
        ShowStatChange(change);
        if (isAllGone && own.Model != null)
            own.Model.UnEquipWeapon(row.equipSlot, row.equipHand);
    }

    /// <summary>Updates the inventory popups and quick slots, and notifies the player of lost items and lost experience.</summary>
    public void Process_UIRefresh_Drop(List<Item> dropItems)
    {
        RefreshBagViews();
        if (dropItems.Exists(item => item.itemData?.IsExp() == false))
            Announce(Localization.Get("UIBattleMsgItemDropped"), LossToastSeconds);
        if (dropItems.Exists(item => item.itemData?.IsExp() == true))
            Announce(Localization.Get("UIBattleMsgExpDropped"), LossToastSeconds);
        // Shows the message about the loss in red.
        if (UIManager.Shown<PopupHudMessageBox>() is { } toast)
            toast.SetTextColor(UIAssist.HexToColor("#ff6a5a"));
        // Shows or hides the HUD's button for lost items.
        WidgetHudCharacterStatus.RefreshDropStatic();
    }

    /// <summary>Moves restored items from the bag of lost items to the bags that the reply names.</summary>
    public void ProcessPacket_Restore(SC_ItemRestore recv)
    {
        foreach (var lost in recv.dropItems)
            RemoveItem(lost.item_mId, lost.count, eInventoryType.PKDropBag, isUpdateInventory: true);
        foreach (var returned in recv.invenItems.Where(item => !GetItem(item.item_mId, out _, item.slotType)))
        {
            var item = ItemUtil.CopyItemDataFromTargetItem(returned);
            // Adds the item without isNew. Otherwise, the event for gained items would be raised again.
            AddItem(item, isNew: false, returned.slotType);
            AddNewItem(item.mId); // only marks the item as new
            UIReward.ItemGainAlaram(item);
        }
        RefreshLostItems();
        PopupInventory.RefreshInventorys(rereadBags: true);
        var includesExp = recv.dropItems.Exists(lost => DataManager.Instance.GetItemData(lost.itemId)?.IsExp() == true);
        Toast.Say(includesExp ? "UIItemRestoreMsgExp" : "UIItemRestoreSuccess1");
    }

    /// <summary>Replaces the contents of the bag of lost items with the server's list.</summary>
    public void ProcessPacket_RestoreList(SC_ItemRestore_List recv)
    {
        ClearPkDropBack();
        AddItem(recv.pkDropItemList, isNew: false, eInventoryType.PKDropBag);
        // Skips the refresh in the usual case that the character has lost no items.
        if (recv.pkDropItemList.Count > 0)
            RefreshLostItems();
    }

    static void RefreshLostItems()
    {
        UIManager.Refresh<PopupRestore>();
        // Shows or hides the HUD's button for lost items.
        WidgetHudCharacterStatus.RefreshDropStatic();
    }
}
