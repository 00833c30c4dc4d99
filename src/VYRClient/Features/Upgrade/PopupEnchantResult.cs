using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The result of enchanting an item or a shard.</summary>
public class PopupEnchantResult : RevealPopup
{
    UIStat uiStat = null!;
    bool isSuccess, isProtected, isFailedButProtected;
    int oldItemId, enchantedItemId, enchantedItem_mId;
    Item? enchantedItem;

    /// <param name="newItem">the item after the attempt; null if it was destroyed</param>
    /// <param name="isCursed">not used</param>
    /// <param name="isProtected">whether the item survived a failure unchanged. <paramref name="failedButProtected"/> has the same value.</param>
    public static void Show(Item? newItem, bool isSuccess, bool isCursed, bool isProtected,
        int oldItemId, int enchantedItemId, int enchantedItem_mId, bool failedButProtected)
    {
        var popup = UIManager.Open<PopupEnchantResult>();
        if (popup == null)
            return;
        popup.isSuccess = isSuccess;
        popup.isProtected = isProtected;
        popup.isFailedButProtected = failedButProtected;
        popup.oldItemId = oldItemId;
        popup.enchantedItemId = enchantedItemId;
        popup.enchantedItem_mId = enchantedItem_mId;
        popup.enchantedItem = newItem;
        // Shows the old item, because the new one would reveal the result.
        popup.ResetInfo(new Item { itemId = oldItemId, itemData = DataManager.Instance.GetItemData(oldItemId) });
    }

    protected override void OnInit()
    {
        base.OnInit();
        uiStat = this.MakeStatList(eCardStatType.ITEM_STAT_ENCHANT);
    }

    protected override void ShowOutcome()
    {
        if (isSuccess)
            ShowItem(enchantedItem);
        var row = cardItem.itemData;
        var isShard = row?.IsShard() == true;
        // Excludes failures that left the item unchanged.
        var isFailure = !isSuccess && !isFailedButProtected;
        SetVisible("obj_failed_but_protected", isFailedButProtected);
        SetVisible("obj_success", isSuccess);
        SetVisible("obj_fail", isFailure);
        // Selects effects for both success and failure, because their parent objects above hide the wrong ones.
        SetVisible("eff_success", !isShard);
        SetVisible("obj_successBg", !isShard);
        SetVisible("eff_shard_success", isShard);
        SetVisible("obj_successBg_shard", isShard);
        SetVisible("eff_shard_fail", isShard);
        SetVisible("eff_fail", !isShard && !isProtected);
        SetVisible("eff_protectedFail", !isShard && isProtected);
        SetVisible("lbl_failmsg", isShard || !isProtected);
        SetVisible("lbl_failmsg_protected", !isShard && isProtected);
        if (isFailure)
            ShowItem(item: null);
        if (!isSuccess)
            return;
        var before = DataManager.Instance.GetItemData(oldItemId);
        uiStat.Compare(before, row);
        SetLabel("lbl_Enchant_before", Localization.Format("UIMsgEnchantLevel", before?.enchantNum ?? 0));
        SetLabel("lbl_Enchant_after", Localization.Format("UIMsgEnchantLevel", row?.enchantNum ?? 0));
    }

    protected override void OnFirstPhaseEnd()
    {
        if (UIManager.Find<WindowEnchant>() is { } winEnchant)
        {
            winEnchant.ReLoadItem(enchantedItemId, enchantedItem_mId);
            winEnchant.HideEffect();
        }
        if (UIManager.Find<WindowShardEnchant>() is { } winShardEnchant)
        {
            winShardEnchant.ReLoadItem(enchantedItemId, enchantedItem_mId);
            winShardEnchant.HideEffect();
        }
        if (isSuccess && DataManager.Instance.GetItemData(enchantedItemId) is { } row)
            Announce(row);
    }

    static void Announce(ItemData row)
    {
        ChatManager.Instance.OnItemEnchantMsg(row.itemId, row.enchantNum);
        if (DataManager.Instance.GetConfigConstatant().IsSpecialEnchant(row))
            ZonePacketHandler.SendContentComplete(eContentType.ItemEnchant);
    }
}
