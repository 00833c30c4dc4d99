using Engine;
using VYRShareLib;

namespace VYRClient;

// Scrolls to an item for a tutorial, and finds the card to point at.
public partial class PopupInventory
{
    /// <summary>Stack id of the item that was added to the bag last; -1 for none.</summary>
    int _tutorialLastAddedItemMID = -1;

    /// <summary>Stack id of the item for the Rena tutorial; -1 if the bag lacks it.</summary>
    public int renaTutoTargetItemMID { get; private set; } = -1;

    /// <summary>Whether a salvage has succeeded since <see cref="SetTutorialSalvage"/>.</summary>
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
        // Skips equipped and locked items, because they cannot be salvaged.
        SetGridPositionForTutorial(item => item.itemId == itemID && !item.IsLock() && !Inventory.IsEquipedItem(item.mId));
    }

    public void OnSuccessItemSalvage() => isWaitSuccessItemSalvageForTutorial = true;

    /// <summary>Scrolls to the result of the salvage, which is the item that was added last.</summary>
    public void SetTutorialSalvageEnd() => SetGridPositionForTutorial(item => item.mId == _tutorialLastAddedItemMID);

    public void SetGridPositionForTutorial(Predicate<Item> isTarget)
    {
        var index = sortedItems.FindIndex(isTarget);
        if (index < 0)
            return;
        var previousSetting = gridReuse.isPullTopWhenMultiVerticalCellList;
        SetGridReusePosition(index, pullTop: true); // changes the setting
        gridReuse.isPullTopWhenMultiVerticalCellList = previousSetting;
    }

    /// <summary>Scrolls to an item.</summary>
    /// <param name="pullTop">whether the list can scroll to its very end; null keeps the grid's setting</param>
    public void SetGridReusePosition(int itemIndex, bool? pullTop = null)
    {
        if (pullTop is { } isOn)
            gridReuse.isPullTopWhenMultiVerticalCellList = isOn;
        gridReuse.SetPosition(itemIndex);
    }

    /// <param name="checkEquiped">whether to skip equipped items</param>
    public CardItem2? GetItemCardByMID(int itemMID, bool checkEquiped) =>
        itemSlots.FirstOrDefault(card => card.item!.mId == itemMID && !(checkEquiped && card.IsEquip()));

    /// <summary>Returns an item's first card with an unlocked stack, or its first card if all are locked.</summary>
    /// <param name="checkEquiped">whether to skip equipped items</param>
    public CardItem2? GetItemCard(int itemID, bool checkEquiped)
    {
        var cards = itemSlots.Where(card => card.item!.itemId == itemID && !(checkEquiped && card.IsEquip())).ToList();
        var unlocked = cards.FindAll(static card => !card.item!.IsLock());
        var candidates = unlocked.Count > 0 ? unlocked : cards;
        return candidates.MinBy(card => sortedItems.IndexOf(card.item!));
    }

    public SceneObject? GetItemCardGameObj(int itemID, bool checkEquiped) => ObjectOf(GetItemCard(itemID, checkEquiped));
    public SceneObject? GetFirstSalvagedItemCardGameObj() => ObjectOf(GetCard_byItemMId(_tutorialLastAddedItemMID));

    [PublicAPI]
    public bool FindItemCard(int itemID, out CardItem2? card, out int gridIndex)
    {
        card = GetItemCard(itemID, checkEquiped: false);
        gridIndex = card == null ? -1 : Array.IndexOf(gridReuse.CellListData!, card);
        return card != null;
    }

    /// <summary>Moves the stacks of an item to the beginning of the list, and scrolls there.</summary>
    protected void PutFirst(int itemID)
    {
        List<Item> ordered = [.. sortedItems.Where(item => item.itemId == itemID), .. sortedItems.Where(item => item.itemId != itemID)];
        sortedItems.Clear();
        sortedItems.AddRange(ordered);
        Redraw();
        gridReuse.SetPosition(index: 0);
    }

    static SceneObject? ObjectOf(CardItem2? card) => card == null ? null : card.Object;
}
