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
            SetLabelItemDescript(Localization.Get(value?.desc));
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
