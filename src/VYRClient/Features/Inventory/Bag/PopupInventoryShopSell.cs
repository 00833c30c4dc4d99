using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The backpack in the shop's window for selling.</summary>
public class PopupInventoryShopSell : PopupInventory, IEachFrame
{
    // Runs before the touches are delivered, because the open tooltip would take them.
    int IEachFrame.FrameOrder => UICamera.FrameOrder - 1;

    [PublicAPI] public void SetTutorialSell(int itemID) => PutFirst(itemID);
    [PublicAPI] public SceneObject? GetTargetItemCardGameObj(int itemID) => GetItemCardGameObj(itemID, checkEquiped: false);

    public override void OnSelectItemCard(UICard card)
    {
        base.OnSelectItemCard(card);
        if (SelectedItem is not { } item || UIManager.Find<WindowNpcShopSell>() is not { } window || IsListed(item))
            return;
        if (!Inventory.IsCanSell(item.mId, out var errMsg))
            Toast.Show(errMsg);
        else
            window.AddItem(item);
    }

    public override void RefreshBtnState() { }

    protected override void OnInit()
    {
        base.OnInit();
        SetShopMode(true);
    }

    protected override IEnumerable<Item> ListedItems() => Inventory.GetInventory(eInventoryType.Backpack).Values;

    protected override int CompareFunc(Item a, Item b)
    {
        // Items that can be sold come first.
        var bySellable = IsSellable(b).CompareTo(IsSellable(a));
        return bySellable != 0 ? bySellable : base.CompareFunc(a, b);
    }

    protected override void RefreshSlot(CardItem2 card, Item? item)
    {
        base.RefreshSlot(card, item);
        card.SetBlack(item is not null && !IsSellable(item));
        card.SetCheck(item is not null && IsListed(item));
    }

    /// <summary>Closes the tooltip before a press or the mouse wheel reaches the widget behind it. A press on the tooltip or its item only closes it.</summary>
    void IEachFrame.EachFrame()
    {
        if (UIManager.Shown<PopupCraftTooltip>() is not { } tooltip)
            return;
        var isPressed = Input.Touches.Any(static touch => touch.Phase == TouchPhase.Began);
        if (Input.Wheel != 0 || (isPressed && IsPointerBeside(tooltip)))
            tooltip.Hide();
    }

    bool IsPointerBeside(PopupCraftTooltip tooltip)
    {
        var isOverItem = SelectedItemCard is { } card && UIEvents.IsOver(card.GetComponent<Widget>()!, Input.Pointer);
        return !isOverItem && !tooltip.IsUnderPointer();
    }

    static bool IsSellable(Item item) => Inventory.IsCanSell(item.mId, out _);
    static bool IsListed(Item item) => UIManager.Find<WindowNpcShopSell>() is { } window && window.IsSelectedItem(item.mId);
}
