using VYRShareLib;

namespace VYRClient;

/// <summary>The backpack in a trade. The seller clicks an item to offer it.</summary>
public class PopupInventoryTrade : PopupInventory
{
    /// <summary>Maximum number of offered stacks.</summary>
    const int TRADE_MAX = 1;

    /// <summary>The item to offer in the trade. Stored while the number pad asks how many.</summary>
    Item? SelectedTradeItem;

    public override void OnSelectItemCard(UICard card)
    {
        base.OnSelectItemCard(card);
        if (SelectedItem is not { } item || PopupTrade.MyTradeType == eItemTradeType.Buyer)
            return;
        if (UIManager.Find<PopupTrade>() is not { } trade || trade.GetMyLock())
            return;
        if (item.GetRemainUseDelay() > TimeSpan.Zero)
        {
            Toast.Say("UI_ItemUse_CoolDown_Notice");
        }
        else if (IsOffered(item))
        {
            // Withdraws the clicked item from the trade, because it is already offered.
            ZonePacketHandler.SendItemTradeSub(PopupTrade.YourName, PopupTrade.YourCharGuId, eItemTradeType.Seller, TradeItemOf(item, item.count), tradeCash: 0);
            HideTooltips();
        }
        else if (trade.GetSelectedItemCount(PopupTrade.MyTradeType) < TRADE_MAX)
        {
            AskForCount(item);
        }
    }

    /// <summary>Offers the given number of the selected item; 0 offers nothing.</summary>
    public void OnDevideItemCount(long num)
    {
        if (num == 0 || SelectedTradeItem is null)
            return;
        // Despite its name, SendItemTradeOver adds an item to the player's offer.
        ZonePacketHandler.SendItemTradeOver(PopupTrade.YourName, PopupTrade.YourCharGuId, eItemTradeType.Seller, TradeItemOf(SelectedTradeItem, num), tradeCash: 0);
        SelectedTradeItem = null;
    }

    /// <summary>Requests to cancel the trade. <see cref="PopupTrade"/> closes this popup after the trade has ended.</summary>
    public override void OnBtnClose() =>
        ZonePacketHandler.SendItemTradeCancel(PopupTrade.YourName, PopupTrade.YourCharGuId, PopupTrade.MyTradeType, eItemTradeCancleType.Agree);

    public override void RefreshBtnState() { }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        IsCanBackBtn = false;
    }

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        SelectedTradeItem = null;
    }

    protected override void OnInit()
    {
        base.OnInit();
        SetTradeMode(true);
    }

    protected override IEnumerable<Item> ListedItems() =>
        Inventory.GetInventory(eInventoryType.Backpack).Values.Where(item => !item.IsLock() && !QuickSlotManager.instance.IsInQuickSlot(item.mId));

    protected override int CompareFunc(Item a, Item b)
    {
        // Items that can be traded come first.
        var byTradable = IsTradable(b).CompareTo(IsTradable(a));
        return byTradable != 0 ? byTradable : base.CompareFunc(a, b);
    }

    protected override void RefreshSlot(CardItem2 card, Item? item)
    {
        base.RefreshSlot(card, item);
        card.SetBlack(item is not null && !IsTradable(item));
        card.SetCheck(item is not null && IsOffered(item));
    }

    static bool IsTradable(Item item) => Inventory.IsCanTrade(item.mId, out _);
    static bool IsOffered(Item item) => UIManager.Find<PopupTrade>() is { } trade && trade.IsSelectedItem(PopupTrade.MyTradeType, item.mId);
    static TradeItem TradeItemOf(Item item, long count) => new() { item_mId = item.mId, itemId = item.itemId, count = count };

    /// <summary>Offers an item. For a stack, first asks how many.</summary>
    void AskForCount(Item item)
    {
        if (!Inventory.IsCanTrade(item.mId, out var errMsg))
        {
            Toast.Show(errMsg);
            return;
        }
        SelectedTradeItem = item;
        if (item.count == 1)
            OnDevideItemCount(num: 1);
        else
            PopupNumberPad.ShowPad(item.count, OnDevideItemCount);
    }
}
