using Engine;
using VYRShareLib;

namespace VYRClient;

// Selects the chat channel, links items and sends lines.
public partial class WidgetHudChatExpand
{
    const string chatInput_wh = "obj_whisper", channelText = "lbl_channel", openChannelTextList = "lbl_openchList";

    static readonly Channel[] Channels =
    [
        new(eChatType.Normal, "general", "UIGeneral"),
        new(eChatType.World, "world", "UIWorld"),
        new(eChatType.Party, "party", "UISocialParty"),
        new(eChatType.Guild, "guild", "UIGuild"),
        new(eChatType.Whisper, "whisper", "UIChatWhisper"),
        new(eChatType.Trade, "trade", "UI_Chat_List_Trade"),
        new(eChatType.Alliance, "alliance", "UI_Chat_List_SiegeAlliance"),
    ];

    readonly List<AutocomplateObject> _found = [];

    UIChatInput chatInput = null!, chatInput_wh_target = null!, chatInput_wh_contents = null!;

    /// <summary>Channel for the typed line. Static, because each zone creates a new panel.</summary>
    public static eChatType currentChatInputType { get; set; } = eChatType.Normal;

    static Dictionary<string, TargetItem> lastLinkItem => Chat.LinkedItems;

    UIChatInput CurrentInput => currentChatInputType == eChatType.Whisper ? chatInput_wh_contents : chatInput;

    /// <summary>Field in which the player types next: the recipient's name for a whisper that has none, or <see cref="CurrentInput"/>.</summary>
    UIChatInput NextInput => currentChatInputType == eChatType.Whisper && IsEmptyCurrentWhisper() ? chatInput_wh_target : CurrentInput;

    public static void OpenWithItemLink(Item? item)
    {
        if (item is null)
            return;
        UIManager.Hide<PopupCharacterStatus>();
        // Closes the window that has the top bar, because it would hide the chat.
        PopupTopbar.CloseUI();
        if (UIManager.Open<WidgetHudChatExpand>() is { } panel)
            panel.SetItemLink(item);
    }

    public void SetItemLink(Item item)
    {
        if (item.GetItemData() is not { } row)
            return;
        var word = ChatManager.LinkWord(row);
        lastLinkItem[word] = new TargetItem(item);
        CurrentInput.ShowKeyboard();
        CurrentInput.Value = $"{CurrentInput.Value.TrimEnd()} #{word}".TrimStart();
    }

    /// <summary>Whether the player can click the chat's input field, or the button that opens the closed chat.</summary>
    public static bool CanBeClicked => UIManager.Shown<WidgetHudChatExpand>() is { } panel ? UIEvents.CanBePressed(panel.CurrentInput.Object)
        : WidgetActionBtnBottom.CanOpenChat;

    /// <summary>Opens the chat panel if necessary, and focuses the field in which the player types next.</summary>
    public static void StartTyping()
    {
        if (UIManager.Open<WidgetHudChatExpand>() is not { } panel)
            return;
        panel.CloseListUI();
        // Uses ShowKeyboard, because IsSelected = true could open the list of whisper partners.
        panel.NextInput.ShowKeyboard();
    }

    /// <summary>Gives the caret back to a player who was typing when he pressed a button of the chat. Otherwise, his next letters would control the hero.</summary>
    public static void TypeOn()
    {
        var wasTyping = UIEvents.SelectedBeforePress is { } selected && selected.GetComponent<UIChatInput>() != null;
        if (wasTyping && UIManager.Shown<WidgetHudChatExpand>() is { } panel)
            panel.NextInput.ShowKeyboard();
    }

    /// <summary>Sends the line that is being typed.</summary>
    public void SubmitMsg()
    {
        if (currentChatInputType == eChatType.Whisper)
            OnSubmitWhisperInput();
        else
            OnSubmitInput();
    }

    public void ChangeInputMode(eChatType type)
    {
        currentChatInputType = type;
        SetVisible("obj_normal", type != eChatType.Whisper);
        SetVisible(chatInput_wh, type == eChatType.Whisper);
        RefreshWhisperTarget();
        CloseListUI();
        RefreshBtnState();
    }

    public override void Refresh()
    {
        RefreshWhisperPrompt();
        if (ZonePlayer.OwnCharacter != null)
            RefreshInputChannel();
    }

    public void RefreshBtnState()
    {
        RefreshChannelBtn();
        RefreshInputChannel();
    }

    /// <summary>Returns the reason why the character can't use a channel, or null.</summary>
    static string? Refusal(eChatType type)
    {
        var limits = DataManager.Instance.GetConfigConstatant();
        var level = ZonePlayer.Instance.PCLevel;
        return type switch
        {
            eChatType.World when level < limits.chatLimitLevel => Localization.Format("UIChatLevelLimit", limits.chatLimitLevel),
            eChatType.Trade when level < limits.chatLimitLevel_Trade => Localization.Format("UIChat_Trade_LevelLimit", limits.chatLimitLevel_Trade),
            eChatType.Party when !PartyManager.Instance.IsParty => Localization.Get("UIChatNoParty"),
            eChatType.Guild when !GuildManager.instance.IsJoinedGuild() => Localization.Get("UIChatNoGuild"),
            eChatType.Alliance when GuildManager.instance.allianceGuildInfos.Count == 0 => Localization.Get("UIChatNoAlliance"),
            _ => null,
        };
    }

    static void HidePreview()
    {
        if (UIManager.IsShown<PopupInputPreview>())
            UIManager.Hide<PopupInputPreview>();
    }

    void InitInputs()
    {
        chatInput = GetUIEventObjectMust<UIChatInput>("lbl_chatinput");
        chatInput_wh_target = GetUIEventObjectMust<UIChatInput>("btn_whisperinput");
        chatInput_wh_contents = GetUIEventObjectMust<UIChatInput>("obj_whisperContents");
        chatInput.OnEventSelect2 = CloseListUI; // runs when the field is selected
        chatInput.Submitted.Add(OnSubmitInput);
        chatInput.Changed.Add(OnChangeInput);

        // Shows an error instead of selecting the message field if the whisper has no recipient.
        chatInput_wh_contents.OnEventCondition = IsEmptyCurrentWhisper;
        chatInput_wh_contents.OnEventSelect = ShowErrorWhisper;
        chatInput_wh_contents.OnEventSelect2 = CloseListUI;
        chatInput_wh_contents.Submitted.Add(OnSubmitWhisperInput);
        chatInput_wh_contents.Changed.Add(OnChangeWhisperInput);

        // A click on the name field lists recent whisper partners, if there are any.
        chatInput_wh_target.OnEventCondition = IsExistWhisperList;
        chatInput_wh_target.OnEventSelect = ShowWhisperList;
        chatInput_wh_target.OnEventSelect2 = () => SetVisible("obj_whisperTarget", false);
        chatInput_wh_target.Submitted.Add(OnSubmitWhisper);
        chatInput_wh_target.Changed.Add(OnChangeWhisperTarget);
    }

    void RefreshChannelBtn()
    {
        foreach (var channel in Channels)
        {
            SetVisible($"obj_{channel.Name}_select", channel.Type == currentChatInputType);
            SetVisible($"obj_{channel.Name}_unable", Refusal(channel.Type) is not null);
        }
    }

    void RefreshInputChannel()
    {
        var chosen = Array.Find(Channels, channel => channel.Type == currentChatInputType);
        var name = Localization.Get(chosen?.TextKey);
        var colorTag = TextParser.GetColoredTypeString(currentChatInputType, border: true);
        var text = $"{colorTag}[{name}][-]";
        SetLabel(channelText, text);
        SetLabel(openChannelTextList, text);
    }

    void ChooseChannel(eChatType type)
    {
        if (Refusal(type) is { } reason)
            Toast.Show(reason);
        else
            ChangeInputMode(type);
        TypeOn();
    }

    void OpenOrCloseChList()
    {
        // ShowList closes the channel list, so check first whether it is open.
        var opens = !GetVisible(channelInputList);
        ShowList(chatList);
        SetVisible(channelInputList, opens);
        RefreshBtnState();
        TypeOn();
    }

    void CloseListUI()
    {
        SetVisible("obj_whisperList", false);
        SetVisible(channelInputList, false);
    }

    /// <summary>Replaces item names after "#" with placeholders such as "{0}".</summary>
    (string Text, List<TargetItem> Items) ParsePreviewMSG(string text)
    {
        var items = new List<TargetItem>();
        var pieces = text.Split('#');
        for (var i = 1; i < pieces.Length; i++)
        {
            if (pieces[i].StartsWith(' ') || FindLinkItem(pieces[i], out var length) is not { } item)
                continue;
            pieces[i] = $"{{{items.Count}}}{pieces[i][length..]}";
            items.Add(item);
        }
        return (string.Join('#', pieces), items);
    }

    /// <summary>Returns the item that the first word of a text refers to, or null.</summary>
    /// <param name="length">number of letters that refer to the item</param>
    TargetItem? FindLinkItem(string text, out int length)
    {
        var word = text.Split(' ')[0];
        length = word.Length;
        if (lastLinkItem.TryGetValue(word, out var linked))
            return linked;
        // Skips numbers such as "1" and "1st", because they match the enchant level before a name ("+1 Staff"). An empty keyword would match any item.
        var keyword = Autocomplate.GetKeyword(word);
        var isName = keyword.Any(char.IsLetter) && !char.IsAsciiDigit(keyword[0]);
        if (isName && Chat.ChatLink.SearchWords(word, _found, maxCount: 1))
            return new TargetItem { itemId = _found[0].itemId };
        // Finds the longest inserted link at the start of the word, because letters may follow the link directly.
        var inserted = lastLinkItem.Keys.Where(key => word.StartsWith(key, StringComparison.Ordinal)).MaxBy(key => key.Length) ?? "";
        length = inserted.Length;
        return lastLinkItem.GetValueOrDefault(inserted);
    }

    static string GetPreviewMsg(string text, List<TargetItem> items) => TextParser.ParsingItemLink(TextParser.EscapeTags(text), items);

    void OnChangeInput() => ShowPreview(chatInput.Value);
    void OnChangeWhisperInput() => ShowPreview(chatInput_wh_contents.Value);

    void ShowPreview(string typed)
    {
        Chat.Drafts = (chatInput.Value, chatInput_wh_contents.Value);
        // Closes the lists of channels and whisper partners, because they would cover the typed line.
        CloseListUI();
        var (text, items) = ParsePreviewMSG(typed);
        // Hides the preview if the text links no items or the panel is closed. Rejected lines can return after closing.
        if (items.Count == 0 || !IsShow)
            HidePreview();
        else if (UIManager.Open<PopupInputPreview>() is { } preview)
            preview.SetText(GetPreviewMsg(text, items));
    }

    void OnSubmitInput()
    {
        HidePreview();
        if (string.IsNullOrWhiteSpace(chatInput.Value))
            chatInput.Value = "";
        else
            SubmitMsg(chatInput, target: "");
    }

    void OnSubmitWhisperInput()
    {
        HidePreview();
        if (string.IsNullOrWhiteSpace(chatInput_wh_contents.Value))
        {
            Toast.Say("UIChatNoMessage");
            // Keeps the caret for the first message to a recipient, because players may press Enter twice after the name.
            if (!Chat.listWhisper.Contains(Chat.currentWhisperTarget))
                StartCoroutine(SelectNextInput());
        }
        else if (IsEmptyCurrentWhisper())
            ShowErrorWhisper();
        else
            SubmitMsg(chatInput_wh_contents, Chat.currentWhisperTarget);
    }

    /// <summary>Sends a line. If <see cref="SendChatMsg"/> rejects it, the line stays in its input field.</summary>
    void SubmitMsg(InputField input, string target)
    {
        var typed = input.Value;
        var type = currentChatInputType;
        var (text, items) = ParsePreviewMSG(typed);
        GameManager.Instance.SafeBatteryOff();
        var isSent = SendChatMsg(text, type, target, items, TakeBack);
        if (!isSent)
            return;
        input.Value = "";

        // Restores a rejected line, unless the player has typed a new one or changed the channel or recipient.
        void TakeBack()
        {
            if (input != null && input.Value.Length == 0 && currentChatInputType == type && (type != eChatType.Whisper || target == Chat.currentWhisperTarget))
                input.Value = typed;
        }
    }

    bool SendChatMsg(string text, eChatType type, string target, List<TargetItem> items, Action takeBack)
    {
        var isCheat = ConsoleCheat.IsInstall && ConsoleCheat.Instance.SendConsoleCheat(text);
        if (isCheat)
            return true;
        if (type is (eChatType.Party or eChatType.Guild or eChatType.Alliance) && Refusal(type) is not null)
        {
            // Shows an error, but does not switch to the normal channel, where everybody nearby would read the player's next line.
            Toast.Say("UIChatNoManToSend2");
            RefreshBtnState();
            return false;
        }
        if (type == eChatType.Whisper && ChatManager.IsMe(target))
        {
            Toast.Say("UIChatNoWhisperMyself1");
            return false;
        }
        // Sends nothing without a connection, because the line would be lost.
        if (!NetworkManager.Instance.IsConnected)
            return false;
        Chat.END_SCROLL = true;
        Chat.SendChat(text, type, target, items, takeBack);
        return true;
    }

    sealed record Channel(eChatType Type, string Name, string TextKey);
}
