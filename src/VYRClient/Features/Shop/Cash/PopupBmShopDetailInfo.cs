/*
 * Fills the popup from a product as soon as bmData is set, without keeping the product itself. The
 * setter looks up the product's item and shows either its costume on the character or its icon,
 * never both.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The description of a cash shop product. A costume is shown on the player's character.</summary>
public class PopupBmShopDetailInfo : UIPopup1
{
    public BMData? bmData
    {
        set
        {
            SetLabel("lbl_detail_itemName", Localization.Get(value?.itemName));
            var item = DataManager.Instance.GetItemData(value?.itemId ?? 0);
            SetLabelItemDescript(ItemUtil.Joined(Localization.Get(value?.desc) ?? "", "\n\n", BonusOf(value)));
            var costume = ItemUtil.FindCostume(item);
            SetVisible("obj_figure", costume != 0);
            // Also assigned when there is no costume, so that the preview does not keep the one of
            // the previous product.
            GetUIEventObjectMust<HeroPreview>("obj_figure").CostumeId = costume;
            SetVisible("tex_itemIcon", costume == 0 && !string.IsNullOrEmpty(value?.icon));
            if (!string.IsNullOrEmpty(value?.icon))
                SetTexture("tex_itemIcon", value.icon);
            // The scroll view is reused, so without this the next text could open at the previous
            // text's scroll position.
            GetUIEventObjectMust<ScrollView>("obj_scroll").ResetPosition();
        }
    }

    /// <summary>Returns the bonus item of a product as text; empty if it has none.</summary>
    static string BonusOf(BMData? product) => product is { bonusItemId: not 0 }
        ? $"{Localization.Get("CashShop_Bonus")}: {ItemUtil.GetItemName(product.bonusItemId)} × {product.bonusItemCount:N0}"
        : "";

    public void SetLabelItemDescript(string? text) => SetLabel("lbl_detail_itemDesc", text);

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key is ("btn_ok" or "btn_close"))
            Hide();
    }
}
