using Engine;

namespace VYRClient;

/// <summary>Lists the options that a reforge stone can give to the selected item.</summary>
public class PopupReforgeTooltip : UIPopup2
{
    const float HeadAndFoot = 112;

    public static void ShowInfo(string desc)
    {
        var tooltip = UIManager.Open<PopupReforgeTooltip>();
        if (tooltip == null)
            return;
        tooltip.SetLabel("lbl_msg", "");
        tooltip.SetDesc(desc);
    }

    [PublicAPI] public void SetName(string key) => SetLabelFromLocalize("lbl_name", key);

    /// <summary>Appends a text, and resizes the background to fit.</summary>
    public void SetDesc(string text)
    {
        SetLabel("lbl_msg", GetLabel("lbl_msg") + text);
        GetUIEventObjectMust<Widget>("spr_bg").Height = HeadAndFoot + GetUIEventObjectMust<Widget>("lbl_msg").Height;
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key is ("obj_close" or "btn_close"))
            Hide();
    }
}
