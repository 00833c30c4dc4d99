/*
 * Runs the trade window from opening to closing. OnInit builds the inventory, chat field and chat
 * list; OnEnableUI then prepares them for the current partner, whose name and id must already be
 * set. The lock and trade buttons only send requests, and the window changes when the packet
 * handler passes on the replies. The isLive flag decides whether closing sends a cancel:
 * OnEnableUI sets it, and End or the first close request clears it.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A trade between two players: one offers an item, the other gems.</summary>
public partial class PopupTrade : UIPopup1
{
    /// <summary>
    /// A mask with one bit, at the position of the enum value: a value of 3 would give 8. The value
    /// must stay below 15 for the mask to fit in a short.
    /// </summary>
    const short WhisperOnly = 1 << (int)eChatType.Whisper;

    /// <summary>
    /// Sits inside this window, but is shown and hidden by separate calls in OnEnableUI and
    /// OnDisableUI.
    /// </summary>
    PopupInventoryTrade popupInventoryTrade = null!;
    InputField chatInput_wh_contents = null!;
    UIReuseGrid gridReuse = null!;

    /// <summary>Whether closing the popup still has to cancel the trade on the server.</summary>
    bool isLive;

    /// <param name="why">reason for the cancellation: <c>TimeOut</c> if the request popup cancels by itself, <c>Agree</c> in all other cases</param>
    public static void SendCancel(eItemTradeCancleType why = eItemTradeCancleType.Agree) =>
        ZonePacketHandler.SendItemTradeCancel(YourName, YourCharGuId, MyTradeType, why);

    public void SetYourName(int level, string? charName)
    {
        SetLabel("lbl_yourLevel", $"[Lv.{level}]");
        SetLabel("lbl_yourName", charName);
    }

    /// <summary>Closes the window after the server has ended the trade.</summary>
    public void End()
    {
        // Must come before Hide, or OnDisableUI would send a cancel for a trade that has already
        // ended.
        isLive = false;
        Hide();
    }

    public void RefreshChat()
    {
        gridReuse.updateflag = true; // the grid counts the lines again
        // Scrolls to the newest chat line.
        gridReuse.SetPosition();
    }

    /// <summary>Requests to cancel the trade. The window stays open until the reply.</summary>
    public void OnBtnClose()
    {
        if (isLive)
            SendCancel();
        // Lets the cancel go out only once: another click, or OnDisableUI later on, finds the flag
        // cleared and sends nothing.
        isLive = false;
    }

    public override void Refresh()
    {
        if (!Object.ActiveInHierarchy)
            return;
        RefreshChat();
        popupInventoryTrade.Refresh();
    }

    public override void OnStackBackBtn(ref bool isPopStack)
    {
        // Reads the flag before OnBtnClose clears it. The first press in a live trade gives false
        // and sends the cancel; a second press before the reply gives true, and pops the window.
        isPopStack = !isLive;
        OnBtnClose();
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        UIManager.Instance.AllHide(UIType.Window, this, exceptTypes: null);
        UIManager.Instance.AllHide(UIType.Popup, this, exceptTypes: null);
        UIManager.Hide<WidgetHudChatExpand>();
        isLive = YourCharGuId != 0;
        chatInput_wh_contents.Value = "";
        SetVisible("btn_guide", WebGuide.HasURL(eWebGuideType.Trade));
        SetLabel("lbl_whisperTarget", YourName);
        SetLabel("lbl_commissionRate", Localization.Format("UI_Trade_Notice1", CommissionRate));
        SetLabel("lbl_minCashAmount", Localization.Format("UI_Trade_Notice2", MinCashAmount));
        popupInventoryTrade.Show();
        RefreshSides();
        ShowOnlyWhispers();
        PlatformManager.Instance.CallPlacement(ThirdPartySymbols._PLACE_EnterTrade); // may show an advertisement
    }

    /// <summary>Clears the offers. Cancels an unfinished trade on the server, where the player's confirmation would otherwise stay valid.</summary>
    public override void OnDisableUI()
    {
        // Skips the managers when the game is shutting down or they no longer exist. The trade's
        // own state is reset below in either case.
        if (!FrameLoop.IsQuitting && UIManager.IsInstall && ContentsManager.IsInstall)
        {
            if (ZonePlayer.IsInstall && NetworkManager.IsInstall)
                OnBtnClose(); // only sends the cancel
            // Shows the selected chat channels again. A trade shows only whispers.
            ChatManager.Instance.RefreshCurrentChat(ChatManager.Instance.currentOptionNumber);
            if (popupInventoryTrade != null)
                popupInventoryTrade.Hide();
            UIManager.Hide<PopupNumberPad>();
        }
        // Has to follow OnBtnClose, because SendCancel reads the role, name and id that are reset
        // here.
        Clear();
        YourName = "";
        YourCharGuId = 0;
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        switch (key)
        {
            case "btn_close": OnBtnClose(); break;
            // Both looks of the button lead to OnBtnTrade, which ignores the click while the
            // offers aren't ready.
            case "btn_trade" or "btn_trade_disable": OnBtnTrade(); break;
            case "btn_lock": OnBtnLock(); break;
            case "btn_guide": WebGuide.ShowWebView(WebGuide.GetDefaultTitle(), eWebGuideType.Trade); break;
            case "btn_submit": OnSubmit(); break;
        }
    }

    protected override void OnInit()
    {
        popupInventoryTrade = UIManager.Instance.CreateUI<PopupInventoryTrade>()!;
        popupInventoryTrade.SetUIParent(GetUIEventObject("obj_inventory")!.Object, setAnchor: true);
        chatInput_wh_contents = GetUIEventObjectMust<InputField>("obj_whisperContents");
        chatInput_wh_contents.Submitted.Add(OnSubmit);
        gridReuse = GetUIEventObjectMust<UIReuseGrid>("obj_grid");
        // Passes the count as a function, so the grid can read the current number of lines when it
        // counts again.
        gridReuse.Fill(() => ChatManager.Instance.GetCurrentDataCount(), parent => CardGrid.Create<ListCardChat>(parent));
    }

    static void ShowOnlyWhispers()
    {
        var chat = ChatManager.Instance;
        // The array and the mask describe the same filter, one by entry and the other by bit, so
        // they have to be changed together.
        Array.Clear(chat.chatTrade);
        chat.chatTrade[(int)eChatType.Whisper] = 1;
        chat.currentTradeChat = WhisperOnly;
        chat.RefreshCurrentChat(WhisperOnly);
    }

    void OnBtnLock()
    {
        var mine = SideOf(MyTradeType);
        // Without a role there is no offer to lock, and after confirming, the player can no longer
        // change the lock.
        if (mine is null || mine.IsApply)
            return;
        var partner = mine == seller ? buyer : seller;
        if (partner.IsApply)
            Toast.Say("UI_Trade_Msg1");
        else if (seller.Items.Count == 0)
            Toast.Say(mine == seller ? "UI_Trade_Msg2" : "UI_Trade_Msg4");
        else if (mine == buyer && buyer.Cash < MinCashAmount)
            Toast.Say("UI_Trade_Msg5", MinCashAmount);
        else if (buyer.Cash < 1)
            Toast.Say("UI_Trade_Msg3");
        else
            ZonePacketHandler.SendItemTradeLock(YourName, YourCharGuId, MyTradeType, !mine.IsLock);
    }

    void OnBtnTrade()
    {
        var mine = SideOf(MyTradeType);
        if (!isLive || mine is null || mine.IsApply || !IsCanTrade())
            return;
        // Only the buyer receives an item and pays, so only the buyer needs free space and enough
        // gems. The balance may have dropped since the offer was made.
        if (mine == buyer && InventoryManager.instance.GetEmptyBackpackSpace() < seller.Items.Count)
            Toast.Say("UIInventoryInsufficient");
        else if (mine == buyer && Wallet.Of(eCurrencyType.Cash) < buyer.Cash)
            Toast.Say("UIManorInsufficientDia");
        else
            ZonePacketHandler.SendItemTradeApply(YourName, YourCharGuId, MyTradeType, mine.Items, mine.Cash);
    }

    void OnSubmit()
    {
        if (chatInput_wh_contents.Value.Length == 0)
        {
            Toast.Say("UITradeChatInputText");
            chatInput_wh_contents.IsSelected = false;
            return;
        }
        var typed = chatInput_wh_contents.Value;
        // Keeps the name for the callback, because YourName may have changed by the time a
        // rejection arrives.
        var partner = YourName;
        ChatManager.Instance.SendChat(typed, eChatType.Whisper, partner, items: null, RestoreRejectedText);
        chatInput_wh_contents.Value = "";

        void RestoreRejectedText()
        {
            // Restores the text only for the same partner, and only into an empty field, so that
            // it doesn't replace anything typed since.
            if (YourName == partner && chatInput_wh_contents != null && chatInput_wh_contents.Value.Length == 0)
                chatInput_wh_contents.Value = typed;
        }
    }
}
