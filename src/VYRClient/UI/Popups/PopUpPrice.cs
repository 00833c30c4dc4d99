using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Asks the player to confirm a payment, or to select one of two currencies for it.</summary>
public class PopUpPrice : UIPopup3
{
    public enum ePriceType { None, Gold, Cash, Mileage, GP }

    public enum ePricePopupType { OnePrice, TwoPrice }

    /// <summary>The player's answer: One pays the only or first price, Two the second.</summary>
    public enum ePopupResult { One, Two, Cancel }

    public delegate void ResultDelegate(ePopupResult result);

    const string BtnOk2UiObjKey = "bt_Ok2";

    /// <summary>The price that is shown as the word for "free".</summary>
    const string FreePrice = "0";

    ResultDelegate? OnResult;
    ePricePopupType popupType;
    CardItem? cardItem;

    /// <summary>Asks the player to confirm a payment.</summary>
    /// <param name="label1">text beside the currency's icon, usually the price; "0" is shown as the word for "free"</param>
    public static PopUpPrice? ShowOne(string title, string? msg, ePriceType priceType, ResultDelegate? resultCallBack = null, string label1 = "Ok",
        Item? item = null, int? itemCount = null)
    {
        var popup = Open(title, msg, ePricePopupType.OnePrice, label1, label2: "", resultCallBack);
        if (popup == null)
            return null;
        // The value of type2 has no effect here, because the second price is hidden.
        popup.SetPriceType(label1 == FreePrice ? ePriceType.None : priceType, type2: ePriceType.Gold);
        popup.SetItem(item, itemCount);
        popup.CancelWhenClosed();
        return popup;
    }

    /// <summary>Asks the player to pay with one of two currencies.</summary>
    /// <param name="label1">text beside the icon of the first currency, usually the price</param>
    /// <param name="label2">text beside the icon of the second currency</param>
    [PublicAPI]
    public static PopUpPrice? ShowTwo(string title, string? msg, ePriceType priceType, ePriceType priceType2, ResultDelegate? resultCallBack = null,
        string label1 = "Ok", string label2 = "Ok2", Item? item = null)
    {
        var popup = Open(title, msg, ePricePopupType.TwoPrice, label1, label2, resultCallBack);
        if (popup == null)
            return null;
        popup.SetPriceType(priceType, priceType2);
        popup.SetItem(item);
        popup.CancelWhenClosed();
        return popup;
    }

    /// <summary>Asks for a payment that restores lost experience. <paramref name="msg"/> says how many free restorations are left today.</summary>
    public static PopUpPrice? ShowEXPRestorePopup(string title, string msg, ePriceType priceType, ResultDelegate? resultCallBack = null,
        string label1 = "Ok", Item? item = null)
    {
        var popup = ShowOne(title, "", priceType, resultCallBack, label1, item);
        if (popup == null)
            return null;
        popup.SetLabel("la_exprestorecount", msg);
        popup.SetVisible("go_exprestore", true);
        return popup;
    }

    public void SetPopupType(ePricePopupType type)
    {
        popupType = type;
        SetVisible("go_OnePrice", type == ePricePopupType.OnePrice);
        SetVisible("go_TwoPrice", type == ePricePopupType.TwoPrice);
    }

    public void SetOkCancelLabel(string label1, string label2, string? labelCancel)
    {
        if (popupType == ePricePopupType.OnePrice)
        {
            SetLabel("la_Ok2", label1);
            SetLabel("la_Cancel2", labelCancel);
            return;
        }
        SetLabel("la_Ok3", label1);
        SetLabel("la_Ok3_2", label2);
        SetLabel("la_Cancel3", labelCancel);
    }

    public void SetPriceType(ePriceType type, ePriceType type2)
    {
        // Sets the icons of both layouts: icon2 for a single price, icon3 and icon3_2 for two prices.
        ShowIcon("spr_priceicon2", type);
        ShowIcon("spr_priceicon3", type);
        if (type2 != ePriceType.None)
            SetSprite("spr_priceicon3_2", PriceIcons.Of(type2));
        UpdateAnchor("spr_priceicon3_2");
    }

    public void SetItem(Item? item, int? itemCount = null)
    {
        SetVisible("obj_haveIcon", item is not null);
        SetVisible("obj_normal", item is null);
        if (cardItem == null)
            return;
        if (item is null)
        {
            cardItem.Init();
            return;
        }
        cardItem.ShowItem(item);
        // Shows itemCount, or the size of the item's stack if itemCount is null or 0.
        cardItem.SetCount(itemCount ?? 0);
    }

    public void OnBtnClose() => UIManager.Instance.DeleteUI(ID);

    public override void Delete()
    {
        base.Delete();
        if (cardItem != null)
            UIManager.Instance.DeleteUI(cardItem.ID);
    }

    public override void OnDisableUI()
    {
        if (FrameLoop.IsQuitting)
            return;
        SetVisible("obj_normal", true);
        SetVisible("obj_haveIcon", false);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        if (key is BtnOk2UiObjKey or "bt_Ok3")
            Answer(ePopupResult.One);
        else if (key == "bt_Ok3_2")
            Answer(ePopupResult.Two);
        else if (key is "bt_Cancel2" or "bt_Cancel3" or "btn_close")
            Answer(ePopupResult.Cancel);
    }

    protected override void OnInit()
    {
        IsCanBackBtn = true;
        var parent = GetUIEventObject("obj_cardItem");
        if (cardItem == null && parent != null)
            cardItem = CardItem.CreateItemCard(parent.Object);
        if (cardItem != null)
            cardItem.Init();
    }

    static PopUpPrice? Open(string title, string? msg, ePricePopupType type, string label1, string label2, ResultDelegate? resultCallBack)
    {
        var popup = UIManager.Open<PopUpPrice>();
        if (popup == null)
            return null;
        popup.SetLabel("la_title", title);
        // Sets both message labels: la_msg is visible if the popup shows an item, la_msg2 if not.
        popup.SetLabel("la_msg", msg);
        popup.SetLabel("la_msg2", msg);
        popup.SetPopupType(type);
        var firstLabel = label1 == FreePrice ? Localization.Get("UI_Price_Free")! : label1;
        popup.SetOkCancelLabel(firstLabel, label2, Localization.Get("UICancel"));
        popup.OnResult = resultCallBack;
        popup.SetVisible("go_exprestore", false);
        return popup;
    }

    void ShowIcon(string key, ePriceType type)
    {
        SetVisible(key, type != ePriceType.None);
        if (type != ePriceType.None)
            SetSprite(key, PriceIcons.Of(type));
        UpdateAnchor(key);
    }

    void CancelWhenClosed()
    {
        var asker = OnResult;
        question.Ask(ifUnanswered: () => asker?.Invoke(ePopupResult.Cancel));
    }

    void Answer(ePopupResult result)
    {
        var hasAskedAgain = question.Answer(() => OnResult?.Invoke(result));
        if (!hasAskedAgain)
            OnBtnClose();
    }
}
