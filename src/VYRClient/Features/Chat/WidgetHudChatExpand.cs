using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The open chat panel, with its lines and the choice of channels.</summary>
public partial class WidgetHudChatExpand : UIVYRWidget
{
    const string BtnGuideUIEventKey = "btn_guide", DefaultOptions = "011111111111";
    const string chatList = "obj_chatlist", emojiList = "obj_emojiList", macroList = "obj_macroList", channelInputList = "obj_inchList";
    const eWebGuideType _webGuideType = eWebGuideType.Chat;
    const int LinePoolSize = 13, TradeDepth = 3100;

    static readonly Dictionary<string, eChatType> ViewOptions = new()
    {
        ["btn_chGeneral"] = eChatType.Normal,
        ["btn_chWorld"] = eChatType.World,
        ["btn_chParty"] = eChatType.Party,
        ["btn_chGuild"] = eChatType.Guild,
        ["btn_chSystem"] = eChatType.System,
        ["btn_chTrade"] = eChatType.Trade,
        ["btn_chAlliance"] = eChatType.Alliance,
    };

    readonly List<ListCardChat> _lineCards = [];
    UIReuseGrid gridReuse = null!;

    public short[] chatOptionArray => Chat.chatOptionArray;
    public short currentOptionNumber { get => Chat.currentOptionNumber; set => Chat.currentOptionNumber = value; }

    static ChatManager Chat => ChatManager.Instance;

    public static void CreateChatCardPool() => CardPool.Create<ListCardChat>(LinePoolSize, static card => card.PushCard());

    /// <summary>Whether the chat panel can be used. False while the trade window is open, because it has its own chat.</summary>
    [PublicAPI] public static bool IsCanChat_InTradeMode() => !UIManager.IsShown<PopupTrade>();

    public override void Show()
    {
        base.Show();
        if (ZonePlayer.OwnCharacter == null)
            return;
        SetVisible(BtnGuideUIEventKey, WebGuide.HasURL(_webGuideType));
        SetVisible("obj_channel", true);
        SetVisible("obj_playerInfo", false);
        CreateCards();
        GetChatOptionToGameConfig(); // reads which channels are shown
        ChangeInputMode(currentChatInputType);
        ShowList(chatList);
        ApplyOptions();
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        // Reads both drafts first, because setting chatInput.Value overwrites them.
        var (line, whisper) = Chat.Drafts;
        chatInput.Value = line;
        chatInput_wh_contents.Value = whisper;
    }

    public override void OnDisableUI()
    {
        if (UIManager.IsInstall)
            HidePreview();
    }

    public override void Delete()
    {
        CardPool.PushAll(listCardBtnChatMacro);
        CardPool.PushAll(listCardEmojiPage);
        CardPool.PushAll(listCardEmoji);
        CardPool.PushAll(_lineCards);
    }

    public void RefreshChat()
    {
        gridReuse.updateflag = true; // the grid counts the lines again
        gridReuse.UpdateAllCellData();
        // Scrolls to the newest line, unless the player has scrolled up.
        if (Chat.END_SCROLL)
            gridReuse.SetPosition();
    }

    /// <summary>Closes the panel. The typed line is restored when it opens again.</summary>
    public void CloseChatBox() => UIManager.Instance.HideUI(ID);

    /// <summary>Adapts the chat panel for use in the trade window.</summary>
    [PublicAPI]
    public void SetTradeMode()
    {
        GetUIEventObjectMust<Panel>("obj_chatPanel").Depth = TradeDepth;
        // Removes the chat from the back key's stack, because the key must close the trade window.
        UIManager.Instance.RemoveStack(ID);
        IsCanBackBtn = false;
        foreach (var key in (ReadOnlySpan<string>)["btn_close", "btn_emoji", "btn_macro", "obj_channel"])
            SetVisible(key, false);
        chatInput_wh_target.Enabled = false;
    }

    [PublicAPI] public void ShowBlock(bool isShown) { }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        switch (key)
        {
            case "btn_close": CloseChatBox(); break;
            case BtnGuideUIEventKey: WebGuide.ShowWebView(WebGuide.GetDefaultTitle(), _webGuideType); break;
            case "btn_emoji" or "btn_closeemoji": ToggleList(emojiList); break;
            case "btn_macro": ToggleList(macroList); break;
            case "btn_submit": OnSubmitInput(); break;
            case "btn_submit_1" when chatInput_wh_contents.Value.Length == 0:
                Toast.Say("UITradeChatInputText");
                TypeOn();
                break;
            case "btn_submit_1": OnSubmitWhisperInput(); break;
            case "btn_inputchannel" or "btn_openchList": OpenOrCloseChList(); break;
            case channelInputList or "obj_whisperList" or "btn_backWL":
                CloseListUI();
                TypeOn();
                break;
            case "btn_newWhisper": StartNewWhisper(); break;
            case "btn_wh_1" or "btn_wh_2" or "btn_wh_3": SelectWhisperList(key); break;
            case "btn_closePlayer": SetVisible("obj_playerInfo", false); break;
            case "btn_whisperPlayer": WhisperToSelected(); break;
            case "btn_partyInvPlayer": InviteSelected(); break;
            case "btn_black": ToggleBlock(); break;
            case "btn_blacklist":
                // Closes the clicked speaker's box, because it would not show changes made in PopupCommunity.
                SetVisible("obj_playerInfo", false);
                UIManager.Open<PopupCommunity>();
                break;
            default:
                if (ViewOptions.TryGetValue(key, out var shown))
                    SetOptionNumber(shown);
                else if (Array.Find(Channels, channel => key == $"btn_{channel.Name}") is { } channel)
                    ChooseChannel(channel.Type);
                break;
        }
    }

    protected override void OnInit()
    {
        IsCanBackBtn = true;
        // The panel stays as it is when the back key closes a popup above it.
        isCallShowForNextUIWhenProcessBackBtn = false;
        emojiPageGrid = GetUIEventObjectMust<Grid>("grid_emoji");
        gridReuse = GetUIEventObjectMust<UIReuseGrid>("obj_grid");
        gridReuse.GetDataCount = Chat.GetCurrentDataCount;
        var scrollReuse = gridReuse.Object.GetInParents<UIReuseScrollView>()!;
        scrollReuse.onDraging = () => Chat.END_SCROLL = false;
        scrollReuse.onDragBottomLimit = () => Chat.END_SCROLL = true;
        InitInputs();
    }

    /// <summary>Creates the cards when the panel is first shown, because a panel that stays closed needs none.</summary>
    void CreateCards()
    {
        if (_lineCards.Count > 0)
            return;
        CreateChatCardPool();
        gridReuse.GridInit();
        for (var i = 0; i < gridReuse.MaxCellList; i++)
        {
            var card = CardGrid.ShowExisting(ResourceManager.PopType<ListCardChat>(), gridReuse.Object);
            gridReuse.AddCard(card);
            _lineCards.Add(card);
        }
        // The chat splits new lines to fit the width and font of this card.
        Chat.SetSplitTextInfo(_lineCards[0]);
        CreateEmoji();
        CreateMacro();
    }

    /// <summary>Opens the list of emojis or macros, or returns from it to the chat lines.</summary>
    void ToggleList(string key)
    {
        ShowList(GetVisible(key) ? chatList : key);
        TypeOn();
    }

    void ShowList(string key)
    {
        CloseListUI();
        foreach (var list in (ReadOnlySpan<string>)[chatList, emojiList, macroList])
            SetVisible(list, list == key);
        if (key == chatList)
            RefreshChat();
    }

    static void InitChatOption()
    {
        if (GameConfig.Account!.clientSave.chatOption.Length < DefaultOptions.Length)
            GameConfig.Account.clientSave.chatOption = DefaultOptions;
    }

    /// <summary>Reads the shown channels from the account's settings. Resets the setting first if it is too short.</summary>
    void GetChatOptionToGameConfig()
    {
        InitChatOption();
        for (var i = 0; i < DefaultOptions.Length; i++)
            chatOptionArray[i] = (short)(GameConfig.Account!.clientSave.chatOption[i] == '1' ? 1 : 0);
    }

    void RecordingChatOptionArray() => GameConfig.Account!.clientSave.chatOption = string.Concat(chatOptionArray);
    short CalculateOptionNumber() => (short)chatOptionArray.Select((isShown, channel) => isShown << channel).Sum();

    /// <summary>Shows the lines of a channel, or hides them if they are shown.</summary>
    void SetOptionNumber(eChatType type)
    {
        chatOptionArray[(int)type] ^= 1;
        RecordingChatOptionArray();
        ApplyOptions();
        TypeOn();
    }

    void Refresh_Toggle()
    {
        foreach (var (key, type) in ViewOptions)
            GetUIEventObjectMust<Toggle>(key).Set(chatOptionArray[(int)type] == 1, notify: false);
    }

    void ApplyOptions()
    {
        Refresh_Toggle();
        currentOptionNumber = CalculateOptionNumber();
        Chat.RefreshCurrentChat(currentOptionNumber);
        Chat.END_SCROLL = true; // makes RefreshChat scroll to the newest line
        RefreshChat();
    }
}
