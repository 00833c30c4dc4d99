using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The description of a product.</summary>
public class PopupBmShopDetailInfo : UIPopup1
{
    public BMData? bmData
    {
        set
        {
            SetLabel("lbl_detail_itemName", Localization.Get(value?.itemName));
            var contents = ItemUtil.GetContents(DataManager.Instance.GetItemData(value?.itemId ?? 0));
            SetLabelItemDescript(string.Join("\n\n", new[] { Localization.Get(value?.desc), contents }.Where(part => !string.IsNullOrEmpty(part))));
            SetVisible("tex_itemIcon", !string.IsNullOrEmpty(value?.icon));
            if (!string.IsNullOrEmpty(value?.icon))
                SetTexture("tex_itemIcon", value.icon);
            GetUIEventObjectMust<ScrollView>("obj_scroll").ResetPosition();
        }
    }

    public void SetLabelItemDescript(string? text) => SetLabel("lbl_detail_itemDesc", text);

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key is "btn_ok" or "btn_close")
            Hide();
    }
}
