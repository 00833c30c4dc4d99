/*
 * Shows the terms of use in the current language and stores the player's consent as a setting,
 * which IsAccepted reads back; refusing restarts the app and leaves that setting unchanged.
 */
using Engine;

namespace VYRClient;

/// <summary>Terms of use that players must accept in builds for the operator Orchavel.</summary>
public class PopupTermOfUse : UIPopup1
{
    const string Setting = "AcceptTermOfUse";

    public static bool IsAccepted => StoredSettings.GetInt(Setting) != 0;

    protected override void OnInit()
    {
        // Language names must match exactly: "English" loads TermOfUse_en, while any unlisted name
        // falls back to TermOfUse.
        var text = Engine.Assets.Load<TextAsset>(Localization.Language switch { "English" => "TermOfUse_en", "中文" => "TermOfUse_zh", _ => "TermOfUse" });
        SetLabel("txt_term_of_use", text != null ? text.Text : "Check a file : [Resouces/TermOfUse.txt]");
        if (TryGetUIEventObject<ScrollView>("scr_context", out var scroll))
            scroll.ResetPosition();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        if (key == "btn_ok")
            OnBtnOK();
        else if (key is "btn_close" or "btn_cancle")
            SystemManager.RestartApp();
    }

    void OnBtnOK()
    {
        // IsAccepted tests for nonzero, so storing 1 makes it true.
        StoredSettings.Set(Setting, 1);
        Hide();
    }
}
