using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Lists items destroyed by enchanting, which the player can restore during an event.</summary>
public class PopupItemRestoration : UIPopup1
{
    public readonly record struct ItemInfo(int itemUID, ItemData itemData, int itemCount);

    /// <summary>Item categories, in the order in which the popup lists them.</summary>
    public enum ItemCategory { Weapon, Armor, Accessory, Shard, ETC }

    public const string UIEventKey_BtnRestore = "btn_restore", UIEventKey_TabAll = "tab_all";

    readonly List<ItemInfo> _items = [], _displayItemList = [];
    UIReuseGrid _grid = null!;

    /// <summary>The selected item. Stored instead of its card, because the card shows another item after scrolling.</summary>
    ItemInfo? _selectedItem;

    /// <summary>Requests the destroyed items, and opens the popup with them.</summary>
    public static void RequestItemRestorationInfo() => RequestList(reply =>
    {
        foreach (var item in reply.itemList)
            item.itemData ??= DataManager.Instance.GetItemData(item.itemId);
        Open([.. reply.itemList.Where(item => item.itemData is not null).Select(item => new ItemInfo(item.mId, item.itemData!, itemCount: 1))]);
    });

    /// <summary>Requests the destroyed items only to decide whether the HUD shows the popup's button.</summary>
    public static void RequestItemRestorationInfoForWidgetShow(DateTime endServerDateTime) => RequestList(_ =>
    {
        var isPossible = WebEventManager.instance.itemRestoreEventInfo.IsPossibleRestore();
        WidgetHudBtn.UpdateItemRestoreWidgetShow(isPossible, isPossible ? endServerDateTime : null);
    });

    public static void Open(List<ItemInfo> items)
    {
        var popup = UIManager.Open<PopupItemRestoration>();
        if (popup == null)
            return;
        popup.ClearItemDic();
        popup._items.AddRange(items.OrderBy(CategoryOf));
        popup.TabAll();
    }

    /// <summary>Opens the popup with the items in the backpack, for developers.</summary>
    [PublicAPI]
    public static void TestOpen() =>
        Open([.. InventoryManager.instance.GetInventory(eInventoryType.Backpack).Values.Select(item => new ItemInfo(item.mId, item.itemData!, (int)item.count))]);

    public static ItemCategory Convert(eItemEquipType type) => type switch
    {
        eItemEquipType.Weapon => ItemCategory.Weapon,
        eItemEquipType.Armor => ItemCategory.Armor,
        eItemEquipType.Accessory => ItemCategory.Accessory,
        eItemEquipType.Shard => ItemCategory.Shard,
        _ => ItemCategory.ETC,
    };

    public void ClearItemDic() => _items.Clear();

    public void TabAll()
    {
        SetToggle(UIEventKey_TabAll, true);
        OnTab(category: null);
    }

    /// <summary>Lists the items of a category.</summary>
    /// <param name="category">null for all items</param>
    public void OnTab(ItemCategory? category)
    {
        _displayItemList.Clear();
        _displayItemList.AddRange(_items.Where(item => category is null || CategoryOf(item) == category));
        SetSelectedItem(null);
        // Scrolls to the first item.
        _grid.SetPosition(0);
    }

    /// <summary>Sorts the list by grade and enchant level. A change of the tab restores the default order.</summary>
    public void SortItems()
    {
        _displayItemList.Sort((a, b) => Key(a.itemData).CompareTo(Key(b.itemData)));
        SetSelectedItem(null);

        // Negates the grade and the enchant level, so that the highest come first.
        static (int, int, int, int) Key(ItemData row) => (-row.itemRank, -row.enchantNum, row.ItemCategory, row.itemId);
    }

    public void RemoveItem(int itemUID)
    {
        _items.RemoveAll(item => item.itemUID == itemUID);
        _displayItemList.RemoveAll(item => item.itemUID == itemUID);
        var wasSelected = _selectedItem?.itemUID == itemUID;
        // Calls SetSelectedItem even if the selection stays the same, because it also refreshes the list.
        SetSelectedItem(wasSelected ? null : _selectedItem);
    }

    public void SetSelectedItem(ItemInfo? item)
    {
        _selectedItem = item;
        SetActiveRestoreBtn(item is not null);
        SetLabel("lbl_itemName", ItemUtil.GetItemName(item?.itemData));
        SetVisible("obj_empty", _displayItemList.Count == 0);
        _grid.updateflag = true; // the grid counts the items again
        _grid.UpdateAllCellData();
    }

    public void SetActiveRestoreBtn(bool isActive)
    {
        SetVisible(UIEventKey_BtnRestore, isActive);
        SetVisible("btn_restore_deactived", !isActive);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        switch (key)
        {
            case "btn_close": Hide(); break;
            case UIEventKey_BtnRestore when _selectedItem is { } item: AskToRestore(item); break;
            case "btn_sort": SortItems(); break;
            case UIEventKey_TabAll: OnTab(category: null); break;
            case "tab_weapon": OnTab(ItemCategory.Weapon); break;
            case "tab_armor": OnTab(ItemCategory.Armor); break;
            case "tab_accessory": OnTab(ItemCategory.Accessory); break;
            case "tab_shard": OnTab(ItemCategory.Shard); break;
        }
    }

    protected override void OnInit()
    {
        _grid = GetUIEventObjectMust<UIReuseGrid>("grid");
        _grid.GetDataCount = () => _displayItemList.Count;
        _grid.isPullTopWhenMultiVerticalCellList = true; // SetPosition can scroll to the very end
        _grid.additionLine = true; // for the line that is partly visible while scrolling
        _grid.GridInit();
        CardItem2.FillGrid(_grid, Fill, OnSelectCard);
    }

    static ItemCategory CategoryOf(ItemInfo item) => Convert(DataManager.Instance.GetEquipmentType(item.itemData.equipSlot));

    /// <summary>Requests the list of items that can be restored. The packet handler shows errors.</summary>
    static void RequestList(Action<SC_WebEventItemRestoreInfo> onList) => Ask(new CS_WebEventItemRestoreInfo(), onList);

    static void Ask<TReply>(IPacket request, Action<TReply> onSuccess) where TReply : IPacket, IReply, new() =>
        NetworkManager.Instance.SendPacket(request, new TReply().PacketType, packet =>
        {
            if (packet is TReply { Result: eCommonResult.Success } reply)
                onSuccess(reply);
        }, PacketHook.ExtendRemoveType.Onece);

    void Fill(UIReuseCard cell, int index)
    {
        var card = (CardItem2)cell;
        var item = _displayItemList[index];
        card.itemdata = item.itemData;
        card.itemMID = item.itemUID;
        card.possibleTooltip = true;
        card.SetCount(item.itemCount > 1 ? item.itemCount : 0); // 0 shows no count
        card.SetEnchant();
        card.SetGrade(isShow: true);
        card.SetSelect(item.itemUID == _selectedItem?.itemUID);
    }

    void OnSelectCard(UICard tapped)
    {
        var card = (CardItem2)tapped;
        // Finds the item by its itemUID, which this popup's cards store as itemMID.
        var item = _displayItemList.Find(listed => listed.itemUID == card.itemMID);
        SetSelectedItem(item);
        PopupCraftTooltip.ShowInfo(item.itemData, eToolTipType.Stat, (int)card.size.X, (int)card.size.Y, PopupCraftTooltip.FixedPositionTootip.DynamicLeftRight);
    }

    void AskToRestore(ItemInfo item) => ConfirmDialog.Ask("UIConfirm", Localization.Format("UI_ItemRestoration_Desc", Localization.Get(item.itemData.itemName)),
        () => Ask<SC_WebEventItemRestoreReward>(new CS_WebEventItemRestoreReward { mId = item.itemUID }, _ => OnRestored(item)));

    void OnRestored(ItemInfo item)
    {
        // Skips the removal if the popup was destroyed before the reply.
        if (this != null)
            RemoveItem(item.itemUID);
        Toast.Say("UI_ItemRestoration_Notice");
    }
}
