/*
 * Draws one wish from its table row in data and from the player's record in WishManager.
 * WindowWish assigns data and index when it creates the card, then calls Refresh, SetSelect and
 * SetAlarm as the state changes. A claim only sends a request: the card changes when the reply has
 * updated WishManager and the window refreshes it.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A wish, with the button that claims its reward after enough failures.</summary>
public class ListCardWish : UICard
{
    const int TooltipMargin = 100;

    public WishData? data;

    WishEvent? eventData;
    CardItem cardItem = null!;

    public static void ShowTooltip(ItemData? itemdata)
    {
        if (itemdata is null)
            return;
        Item? rightRing = null;
        InventoryManager.instance.GetEquipedItem_ByRelatedSlot(itemdata.equipSlot, out var worn);
        // For a ring, also gets the right hand's ring, because the tooltip compares both equipped rings.
        if (itemdata.equipSlot == eEquipSlot.Ring_L)
            InventoryManager.instance.GetEquipedItem_BySlot(eEquipSlot.Ring_R, out rightRing);
        var item = new Item { itemId = itemdata.itemId, itemData = itemdata };
        // Shows the tooltip. With isUseBoxCol, a click anywhere closes it.
        PopupCraftTooltip.ShowInfo(item, worn, rightRing, Input.Pointer, marginX: TooltipMargin, marginY: 0, isUseBoxCol: true,
            PopupCraftTooltip.FixedPositionTootip.None);
    }

    /// <summary>
    /// A reward that can still be claimed keeps the wish open, even at its limit. With a limit of 3
    /// rewards and 10 failures needed, a record of 3 rewards and 4 failures gives true, but 3
    /// rewards and 10 failures gives false.
    /// </summary>
    public bool IsComplited() => data is not null && WishManager.instance.IsAtLimit(data) && !WishManager.instance.IsClaimable(data);
    public void SetSelect(int selectedIndex) => SetVisible("wishcard_select", selectedIndex == index);

    public void SetAlarm(bool alarm)
    {
        // The badge belongs to the parent of obj_slot, so adding and deleting must both look up
        // this same widget.
        var widget = GetUIEventObject("obj_slot")!.Transform.Parent!.GetComponent<Widget>();
        if (alarm && widget != null)
            UIBadgeManager.Instance.AddBadge(widget, UIBadgeManager.eBadgePosition.TOP_LEFT, desc: "", badgeType: 1); // a dot without text
        else
            UIBadgeManager.Instance.DeleteBadgeCard(widget);
    }

    public void ShowItemInfo(UICard card)
    {
        if (!IsComplited())
            ShowTooltip(((CardItem)card).itemData);
    }

    public override void Refresh()
    {
        if (data is null)
            return;
        eventData = WishManager.instance.RecordOf(data);
        // Passes count 0, so that the card shows no number.
        cardItem.ShowItem(DataManager.Instance.GetItemData(data.successItemId), count: 0);
        var name = ItemUtil.GetItemName(data.successItemId).Trim();
        SetLabel("lbl_name", name);
        SetLabel("lbl_name_disable", name);
        SetLabel("lbl_max", $" / {data.wishCount}");
        // Without a record, for example before the server's list has arrived, lbl_cur and
        // btn_accept stay as they were.
        if (eventData is not null)
        {
            SetLabel("lbl_cur", $"{eventData.wishCount}");
            SetVisible("btn_accept", WishManager.instance.IsClaimable(data));
        }
        SetVisible("obj_complited", IsComplited());
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_accept" && data is not null)
            ZonePacketHandler.SendRecieveWishReward(data.id);
    }

    protected override void OnInit()
    {
        // Refresh draws into this card, so it must exist before the first Refresh.
        cardItem = CardItem.CreateItemCard(GetUIEventObject("obj_slot")!.Object)!;
        cardItem.EventSelect = ShowItemInfo;
    }
}
