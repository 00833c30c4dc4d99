using Engine;
using VYRClient;
using VYRShareLib;
using static VYRClient.PopUpMessageBox;

namespace Showcase;

/// <summary>Shows one shared popup at a time with sample content. The popups of a feature appear in its own scripted run.</summary>
public sealed class PopupSamples : Component, IEachFrame
{
    static readonly (string Name, Action Show)[] Samples =
    [
        ("message", static () => PopUpMessageBox.Show(Text("UIConfirm"), Text("Sample_Message"), ePopupType.Ok)),
        ("question", static () => PopUpMessageBox.Show(Text("Sample_Title"), Text("Sample_Question"), ePopupType.OkCancel, gold: 25000)),
        ("countdown", static () => ShowExitZoneTimer(Text("UIConfirm"), Text("Sample_Leave"), static (_, _) => { })),
        ("progress", static () => LockProgressScreen.ShowProgressScreen(true)),
        ("badge", ShowBadges),
        ("guide", static () => ShowTreviBuffPopup(eFountainType.Gold, static (_, _) => { })),
        ("lines", static () => ShowWorldRaidExit(static (_, _) => { })),
        ("side", PopupPages.ShowSideTabs),
        ("tabs", PopupPages.ShowTabs),
        ("input", static () => PopUpInputBox.Show(Text("Sample_Notice"), Text("Sample_Message"), 90, labelOk: Text("UIConfirm"))),
        ("input2", static () => PopUpInputBoxOkCancel.Show(Text("Sample_Notice"), "", PopUpInputBoxOkCancel.ePopupType.OkCancel, resultCallBack: null, Text("UIConfirm"), Text("UICancel"))),
        ("coupon", static () => PopUpInputSmallBox.Show(Text("Sample_Coupon"), Text("Sample_CouponMsg"), "", defaultString: Text("UIMacroNoMassage"))),
        ("preview", PopupPages.ShowPreview),
        ("pad", static () => PopupNumberPad.ShowPad(150, static _ => { }, Text("Sample_Toast"))),
        ("price", static () => PopUpPrice.ShowOne(Text("Sample_Title"), Text("Sample_Question"), PopUpPrice.ePriceType.Gold, resultCallBack: null, "12,500")),
        ("price2", static () => PopUpPrice.ShowTwo(Text("Sample_Title"), Text("Sample_Question"), PopUpPrice.ePriceType.Gold, PopUpPrice.ePriceType.Cash, resultCallBack: null, "12,500", "30")),
        ("priceItem", static () => PopUpPrice.ShowOne(Text("Sample_Title"), Text("Sample_Question"), PopUpPrice.ePriceType.GP, resultCallBack: null, "800", PopupPages.Sword, 5)),
        ("experience", static () => PopUpPrice.ShowEXPRestorePopup(Text("Sample_Title"), "+ 1.25 %", PopUpPrice.ePriceType.Cash, resultCallBack: null, "30")),
        ("asking", static () => PopupTalkAsking.CreateAskingUI(new NPCTalkTriggerData { message = Text("Sample_Talk"), portraitSmallTexture = "npc_smith" }, callBack: null)),
        ("offer", PopupPages.ShowOffer),
        ("result", PopupPages.ShowResult),
        ("captcha", static () => PopupRecaptcha.ShowRecaptchaPopup()),
        ("refund", static () => PopupRefundCashPolicy.ShowRefundCashPolicyPopup()),
        ("toasts", PopupPages.ShowToasts),
        ("notice", static () => PopupHudMessageBoxWith.Show(Text("Sample_Title"), Text("Sample_Leave"), 60, isDontClose: false)),
        ("boss", static () => PopupHudMessageBoxBoss.Show(Text("Sample_Boss"), Text("Sample_BossMsg"), 60)),
        ("banner", static () => PopupHudMessageGM.Show(new GMMsg { msg = Text("Sample_Banner"), fontColor = Color.White, fontSize = 30, showTime = 60 })),
        ("topbar", PopupPages.ShowTopBar),
        ("tooltip", static () => PopupToolTip.Show(PopupToolTip.eToolTipTab.Enchant)),
        ("mask", PopupPages.ShowMask),
        ("loading", PopupPages.ShowLoading),
        ("video", static () => UIManager.Instance.ShowUI("Cutscene/VideoPlayerUI")),
        ("tutorial", PopupPages.ShowTutorial),
        ("terms", static () => UIManager.Open<PopupTermOfUse>()),
        ("options", PopupPages.ShowOptions),
        ("window", static () => UIManager.Instance.ShowUI("gallery/WindowSample")),
    ];

    int _at = -1;

    public static void AddCommands() => RunCommands.Add("popup", static step =>
    {
        var at = Array.FindIndex(Samples, sample => sample.Name == step.Word(0, "the popup"));
        if (at < 0)
            throw step.Wrong("there is no such popup");
        return () =>
        {
            Scenes.Find<PopupSamples>()!.Show(at);
            return true;
        };
    });

    protected override void OnStart()
    {
        UIManager.Instance.InitUI();
        Show(0);
    }

    void IEachFrame.EachFrame()
    {
        if (Input.WentDown(Key.PageDown))
            Show((_at + 1) % Samples.Length);
        if (Input.WentDown(Key.PageUp))
            Show((_at + Samples.Length - 1) % Samples.Length);
        if (Input.WentDown(Key.Escape))
            UIManager.Instance.OnBtnBack();
        if (!Input.WentDown(Key.Tab))
            return;
        Localization.Language = Localization.Language == "English" ? "한국어" : "English";
        Show(_at);
    }

    void Show(int at)
    {
        foreach (var ui in UIManager.Instance.GetUIList())
            UIManager.Instance.DeleteUI(ui.ID);
        _at = at;
        if (_LoadingPage.Instance is { } page && page != null)
            page.Hide();
        Samples[at].Show();
    }

    internal static string Text(string key) => Localization.Get(key)!;

    static void ShowBadges()
    {
        var box = PopUpMessageBox.Show(Text("Sample_Title"), Text("Sample_Message"), ePopupType.OkCancel);
        if (box == null)
            return;
        box.ShowBadge("btn_ok2", isShowBadge: true, "3");
        box.SetButtonEnable("btn_cancel2", false);
    }
}
