/*
 * Shows one material of the selected wish and compares the amount held with the amount that one
 * attempt uses. WindowWish takes these cards from a pool, fills them with Reset, and returns them
 * through PushCard before it draws another wish. The amounts are read only in Reset, so a card
 * must be reset to show a change in the inventory.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A material of a wish, with the amounts that the player has and needs.</summary>
public class ListCardWishStuff : UICard
{
    CardItem? currentItem;

    public int wishId { get; private set; }
    public ItemData? itemData { get; private set; }
    public long needCount { get; private set; }
    public long canWishCount { get; private set; }
    public long selectCount { get; private set; }
    public bool isLack { get; private set; } = true;

    [PublicAPI]
    public static void OnSelectItem(UICard card)
    {
        if (card is CardItem { itemData: { } row })
            PopupGainInfoTooltip.OpenFrom(row);
    }

    /// <summary>Shows one of a wish's materials on this card.</summary>
    /// <param name="needCount">amount of the material that one attempt uses</param>
    public void Reset(int index, int wishId, ItemData itemData, long needCount, long selectCraftCount)
    {
        this.index = index;
        this.wishId = wishId;
        this.itemData = itemData;
        this.needCount = needCount;
        selectCount = selectCraftCount;
        // Creates the item card on the first Reset after PushCard, and reuses it if Reset is
        // called again before that.
        if (currentItem == null)
            currentItem = CardItem.CreateItemCard(GetUIEventObject("obj_item")!.Object)!;
        // Passes count 0, so that the card shows no number.
        currentItem.ShowItem(itemData, count: 0);
        var held = InventoryManager.instance.GetItemHaveCount_byItemId(itemData.itemId, isLock: false);
        isLack = held < needCount;
        // Whole attempts only: 25 held with 10 needed gives 2. A needed amount of 0 gives 0, which
        // also avoids a division by zero.
        canWishCount = needCount == 0 ? 0 : held / needCount;
        SetLabel("lbl_havecount", UIUtil.RedIf(isLack, $"{held}"));
        SetLabel("lbl_totalneedcount", $"{needCount}");
        SetLabel("lbl_craftStorage", $"({InventoryManager.instance.GetItemHaveCount_byItemId_InventoryType(eInventoryType.Warehouse, itemData.itemId)})");
        SetLabel("lbl_name", ItemUtil.InGradeColor(itemData, Localization.Get(itemData.itemName)));
    }

    public void Select() => SetVisible("obj_btn_pressed", true);
    public void Deselect() => SetVisible("obj_btn_pressed", false);
    [PublicAPI] public bool IsSelect() => GetVisible("obj_btn_pressed");

    public virtual void PushCard()
    {
        if (currentItem != null)
            UIManager.Instance.DeleteUI(currentItem.ID);
        // Makes the next Reset create a new item card, because the old one has just been deleted.
        currentItem = null;
        OnPushMemoryPool();
    }
}
