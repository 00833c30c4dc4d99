using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows the reward of a wish, or the consolation items for failed attempts.</summary>
public class CardWishResult : UICard
{
    /// <param name="hasOtherCard">whether both a success card and a failure card are shown</param>
    public void SetResultbyType(bool result, long count, bool hasOtherCard)
    {
        SetVisible("obj_suc", result);
        SetVisible("obj_fail", !result);
        SetVisible(result ? "lbl_success1" : "lbl_fail1", !hasOtherCard);
        SetVisible(result ? "lbl_success2" : "lbl_fail2", hasOtherCard);
        SetLabel("lbl_num", $"x{count}");
    }

    /// <param name="wishId">not used</param>
    /// <param name="itemCount">not used, because <see cref="SetResultbyType"/> shows the count</param>
    public void SetItem(int wishId, int itemID, long itemCount)
    {
        if (itemID == 0 || DataManager.Instance.GetItemData(itemID) is not { } row)
            return;
        var slot = GetUIEventObject("obj_slot")!.Object;
        foreach (var old in slot.AllInChildren<UICard>(inactiveToo: true))
            UIManager.Instance.DeleteUI(old.ID);
        var card = CardItem.CreateItemCard(slot)!;
        card.SetNotShowNumber(true);
        card.ShowItem(row, count: 0);
        SetLabel("lbl_item", Localization.Get(row.itemName));
    }
}
