using Engine;
using VYRShareLib;

namespace VYRClient;

// Message boxes for specific uses, such as leaving a zone, taxes, sales, fountains and world raids.
public partial class PopUpMessageBox
{
    const int NoInputSeconds = 60, ExitZoneSeconds = 10;

    /// <summary>Id of the box for leaving a dungeon; 0 if there is none.</summary>
    static int _dungeonExitPopupUID;

    /// <summary>Shows a box with a countdown. The end of the countdown answers Ok, and the buttons answer Cancel.</summary>
    public static PopUpMessageBox? ShowExitZoneTimer(string title, string msg, ResultDelegate resultCallBack) =>
        ShowTimer(title, msg, resultCallBack, ExitZoneSeconds);

    public static PopUpMessageBox? ShowGoToLoginByNoInputTimeOut(string title, string msg, ResultDelegate resultCallBack) =>
        ShowTimer(title, msg, resultCallBack, NoInputSeconds);

    static PopUpMessageBox? ShowTimer(string title, string msg, ResultDelegate resultCallBack, int seconds)
    {
        var box = Show(title, msg, ePopupType.Ok, resultCallBack, "UICancel", "UICancel", seconds);
        if (box == null)
            return null;
        box._timerMsgFormat = msg + "\n " + Localization.Get("UI_Lobby_Popup_Time");
        // The OK button cancels, and the end of the countdown confirms.
        box._okResultType = ePopupResult.Cancel;
        box._timerResultType = ePopupResult.Ok;
        return box;
    }

    public static PopUpMessageBox? ShowPaymentManorTax(int payMemberCount, int noPayMemberCount, ResultDelegate resultCallBack) =>
        Show(Text("UI_ManorTax_TaxPayment"), Localization.Format("UI_ManorTax_TaxPaymentMsg", payMemberCount, noPayMemberCount),
            ePopupType.OkCancel, resultCallBack, "UI_ManorTax_TaxPaymentMenu", "UI_ManorTax_cancel");

    public static void ShowShopSellPopup(string title, string msg, ResultDelegate resultCallBack, int npczid, long totalSellPriceGold, long totalSellPriceCash) =>
        SetCash(Show(title, msg, ePopupType.OkCancel, resultCallBack, obj: npczid, gold: totalSellPriceGold), totalSellPriceCash);

    [PublicAPI]
    public static void ShowPopupTrevi(string title, string msg, string ok, string cancle, ResultDelegate resultCallBack, long gold, long dia) =>
        SetCash(Show(title, msg, ePopupType.OkCancel, resultCallBack, ok, cancle, gold: gold), dia);

    /// <summary>Asks whether the player wants to buy a fountain's blessing.</summary>
    public static PopUpMessageBox? ShowTreviBuffPopup(eFountainType fountainType, ResultDelegate resultCallBack)
    {
        // Must equal fountainBlessGoldAmount in the fountain table: the server takes that price.
        const long goldPrice = 10000;
        var isGold = fountainType == eFountainType.Gold;
        var title = Text(isGold ? "UI_Fortuna_Popup_Title" : "UI_Ophelia_Popup_Title");
        var text = Text(isGold ? "UI_Fortuna_Pupop_Msg" : "UI_Ophelia_Pupop_Msg");
        var msg = $"{text}\n{UITables.FountainBlessing(isGold)}".TrimEnd();
        // Uses Fortuna's button texts for both fountains.
        var box = ShowByCreate(title, msg, ePopupType.OkCancel, resultCallBack, "UI_Fortuna_Pupop_Ok", "UINo", gold: isGold ? goldPrice : 0);
        if (box == null)
            return null;
        if (!isGold)
            SetCash(box, UITables.FountainBlessCash());
        box.SetCloseOnMoveKey(isCloseOnMoveKey: true);
        if (WebGuide.HasURL(eWebGuideType.FountainBuff))
            box.SetWebGuideTypeAndUpdateUI(eWebGuideType.FountainBuff);
        return box;
    }

    public static PopUpMessageBox? ShowWorldRaidExit(ResultDelegate resultCallBack)
    {
        var box = UIManager.Instance.CreateUI<PopUpMessageBox>();
        if (box == null)
            return null;
        HideOthers(box);
        // Passes the button labels as text keys, because Ask translates them.
        box.Ask(Text("WorldRaidPopUpNotice"), Text("UI_WorldBossRaid_Exit_Title1"), Text("UI_WorldBossRaid_Exit_Title2"), ePopupType.OkCancel,
            resultCallBack, "UI_WorldBossRaid_Exit_Yes", "UI_WorldBossRaid_Exit_No");
        return box;
    }

    public static PopUpMessageBox? ShowWorldRaidRespawn(ResultDelegate resultCallBack)
    {
        var box = UIManager.Instance.CreateUI<PopUpMessageBox>();
        if (box != null)
        {
            // Translates all texts except the button labels, which Ask translates.
            box.Ask(Text("WorldRaidPopUpNotice"), Text("UI_WorldBossRaid_Revival_Title1"), Text("UI_WorldBossRaid_Revival_Title2"), ePopupType.OkCancel,
                resultCallBack, "UI_WorldBossRaid_Revival_Yes", "UI_WorldBossRaid_Revival_No");
            // Ignores clicks at first, so that a double click on the revive button does not also confirm the payment.
            box.IgnoreStrayClicks();
        }
        return box;
    }

    /// <summary>Resets the static state when the client restarts. The boxes are then destroyed without their usual cleanup.</summary>
    internal static void ForgetSession()
    {
        _ignoreUIDListForGeneralShow.Clear();
        _dungeonExitPopupUID = 0;
        msgs.Clear();
    }

    void Ask(string? title, string? msg, string? botMsg, ePopupType type, ResultDelegate resultCallBack, string labelOk, string labelCancel)
    {
        Reset();
        IsCanBackBtn = true;
        SetTexts(title, msg, topMsg: null, botMsg);
        SetPopupType(type);
        OnResult = resultCallBack;
        SetOkCancelLabel(Text(labelOk), Text(labelCancel));
        Show();
        CancelWhenClosed();
    }

    static void SetCash(PopUpMessageBox? box, long amount)
    {
        if (box == null)
            return;
        box.cash = amount;
        // Despite its name, SetGold shows the prices in both gold and cash.
        box.SetGold();
    }

    static string? Text(string key) => Localization.Get(key);
}
