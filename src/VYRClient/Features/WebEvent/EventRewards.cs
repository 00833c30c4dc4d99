using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Finds the rewards of web events, and shows them on cards.</summary>
static class EventRewards
{
    public static int OwnLevel => ZonePlayer.OwnCharacter is { } own ? own.GetCharacterAi().level : 0;

    public static eCharacterClassType OwnClass => ZonePlayer.OwnCharacter is { } own ? own.GetCharacterAi().characterClass : eCharacterClassType.None;

    public static List<WebEventData> RowsOf(eEventType type) => DataManager.Instance.loaderWebEvent?.GetWebEventDatas(type) ?? [];
    public static Item? ItemOf(WebEventData row) => DataManager.Instance.loaderReward.GetRewardItem(row.rewardGroupID, OwnClass);
    public static string NameOf(int itemId) => DataManager.Instance.GetItemData(itemId) is { } row ? Localization.Get(row.itemName)! : "";

    /// <summary>Returns a text with an exchange's cost in items, and how many of them the player has.</summary>
    public static string PriceOf(WebEventData row) => Localization.Format("UIEventExchangeCouponRequirement", row.eventValue, NameOf(row.exchangeItemID),
        InventoryManager.instance.GetItemHaveCount_byItemId(row.exchangeItemID));

    /// <summary>Shows the icon and count of an event reward on a card.</summary>
    /// <returns>the data of the reward's item; null if the reward has no item</returns>
    public static ItemData? ShowStep(UICard card, WebEventData row)
    {
        if (ItemOf(row) is not { } item)
            return null;
        card.SetLabel("lbl_itemStack", item.count.ToStringCurrency());
        var itemData = DataManager.Instance.GetItemData(item.itemId);
        if (itemData is not null)
            card.SetTexture("obj_slot", ItemUtil.GetIconPath(itemData));
        return itemData;
    }

    public static void ShowGrade(UICard card, ItemData itemData)
    {
        var name = ItemUtil.GetItemGradeToBg((eItemGrade)itemData.itemRank);
        card.SetVisible("tex_gradebg", name.Length > 0);
        if (name.Length > 0)
            card.SetTexture("tex_gradebg", $"UI/Common/{name}");
    }

    public static void ShowTooltip(ItemData? itemData) =>
        PopupCraftTooltip.ShowInfo(itemData, eToolTipType.Stat, marginX: 0, marginY: 0, PopupCraftTooltip.FixedPositionTootip.None);
    public static void HideTooltip() => UIManager.Hide<PopupCraftTooltip>();

    /// <summary>Creates an item card that takes no clicks.</summary>
    public static CardItem? MakeItemCard(UIBase owner, string slotKey)
    {
        if (!owner.TryGetUIEventObject(slotKey, out var slot) || CardItem.CreateItemCard(slot.Object) is not { } card)
            return null;
        card.SetBoxCollider(false);
        return card;
    }
}
