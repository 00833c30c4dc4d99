using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Scrolls to an item for a tutorial, and finds the card to point at.</summary>
public partial class PopupInventory
{
    int _tutorialLastAddedItemMID = -1;

    /// <summary>Stack id of the tutorial's item; -1 if the bag lacks it.</summary>
    public int renaTutoTargetItemMID { get; private set; } = -1;
    public bool isWaitSuccessItemSalvageForTutorial { get; private set; }

    public void SetTutorialEnchant(int itemID)
    {
        ToggleItemKind(eItemKind.Total);
        SetGridPositionForTutorial(item => item.itemId == itemID);
    }

    public void SetTutorialRena(int targetItemID)
    {
        SetTutorialEnchant(targetItemID);
        renaTutoTargetItemMID = sortedItems.Find(item => item.itemId == targetItemID)?.mId ?? -1;
    }

    public void SetTutorialSalvage(int itemID)
    {
        isWaitSuccessItemSalvageForTutorial = false;
        _tutorialLastAddedItemMID = -1;
        ToggleItemKind(eItemKind.Total);
        // Skips equipped and locked stacks of the item, which may be listed far above.
        SetGridPositionForTutorial(item => item.itemId == itemID && !item.IsLock() && !Inventory.IsEquipedItem(item.mId));
    }

    public void OnSuccessItemSalvage() => isWaitSuccessItemSalvageForTutorial = true;

    /// <summary>Scrolls to the item that was added last, which is the result of the salvage.</summary>
    public void SetTutorialSalvageEnd() => SetGridPositionForTutorial(item => item.mId == _tutorialLastAddedItemMID);

    public void SetGridPositionForTutorial(Predicate<Item> isTarget)
    {
        var index = sortedItems.FindIndex(isTarget);
        if (index < 0)
            return;
        var before = gridReuse.isPullTopWhenMultiVerticalCellList;
        SetGridReusePosition(index, pullTop: true);
        gridReuse.isPullTopWhenMultiVerticalCellList = before;
    }

    public void SetGridReusePosition(int itemIndex, bool? pullTop = null)
    {
        gridReuse.isPullTopWhenMultiVerticalCellList = pullTop ?? gridReuse.isPullTopWhenMultiVerticalCellList;
        gridReuse.SetPosition(itemIndex);
    }

    /// <param name="checkEquiped">whether to skip equipped items</param>
    public CardItem2? GetItemCardByMID(int itemMID, bool checkEquiped) => itemSlots.FirstOrDefault(card => card.item!.mId == itemMID && !(checkEquiped && card.IsEquip()));

    /// <summary>Returns the card of an item. If the bag has several stacks of it, prefers the first unlocked one, to which the list was scrolled.</summary>
    public CardItem2? GetItemCard(int itemID, bool checkEquiped) =>
        itemSlots.Where(card => card.item!.itemId == itemID && !(checkEquiped && card.IsEquip())).MinBy(card => (card.item!.IsLock(), sortedItems.IndexOf(card.item)));

    public SceneObject? GetItemCardGameObj(int itemID, bool checkEquiped) => ObjectOf(GetItemCard(itemID, checkEquiped));
    public SceneObject? GetFirstSalvagedItemCardGameObj() => ObjectOf(GetCard_byItemMId(_tutorialLastAddedItemMID));

    public bool FindItemCard(int itemID, out CardItem2? card, out int gridIndex)
    {
        card = GetItemCard(itemID, false);
        gridIndex = card == null ? -1 : Array.IndexOf(gridReuse.CellListData!, card);
        return card != null;
    }

    /// <summary>Moves the stacks of an item to the beginning of the list, and scrolls there.</summary>
    protected void PutFirst(int itemID)
    {
        List<Item> ordered = [.. sortedItems.OrderBy(item => item.itemId != itemID)];
        sortedItems.Clear();
        sortedItems.AddRange(ordered);
        Redraw();
        gridReuse.SetPosition(0);
    }

    static SceneObject? ObjectOf(CardItem2? card) => card == null ? null : card.Object;
}
