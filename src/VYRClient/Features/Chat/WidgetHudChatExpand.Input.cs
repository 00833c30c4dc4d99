using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class WidgetHudChatExpand
{
    const string PreviewPath = "Etc/PopupInputPreview";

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

    readonly Dictionary<string, TargetItem> lastLinkItem = [];
    InputField chatInput = null!, chatInput_wh_target = null!, chatInput_wh_contents = null!;

    /// <summary>Where the typed line goes. It outlives the panel, which each zone makes anew.</summary>
    public static eChatType currentChatInputType { get; set; } = eChatType.Normal;

    InputField CurrentInput => currentChatInputType == eChatType.Whisper ? chatInput_wh_contents : chatInput;

    public static void OpenWithItemLink(Item? item)
    {
        if (item?.GetItemData() is not { } row)
            return;
        UIManager.Instance.HideUI("Status/PopupCharacterStatus");
        var panel = UIManager.Instance.ShowUI<WidgetHudChatExpand>(Path);
        if (panel == null)
            return;
        var word = ChatManager.LinkWord(row);
        panel.lastLinkItem[word] = new TargetItem(item);
        panel.CurrentInput.Value = $"#{word}";
        panel.CurrentInput.IsSelected = true;
    }

    /// <summary>Sends the line that is being typed.</summary>
    public void SubmitMsg()
    {
        if (currentChatInputType == eChatType.Whisper)
            OnSubmitWhisperInput();
        else
            OnSubmitInput();
    }

    public void SetWhisperTarget(string name, long charGuId)
    {
        (Chat.currentWhisperTarget, Chat.currentWhisperTargetGuId) = (name, charGuId);
        SetVisible("obj_playerInfo", false);
        ChangeInputMode(eChatType.Whisper);
    }

    public void ChangeInputMode(eChatType type)
    {
        currentChatInputType = type;
        SetVisible("obj_normal", type != eChatType.Whisper);
        SetVisible("obj_whisper", type == eChatType.Whisper);
        chatInput_wh_target.Set(Chat.currentWhisperTarget, false);
        CloseListUI();
        RefreshBtnState();
    }

    public void RefreshBtnState()
    {
        foreach (var channel in Channels)
        {
            SetVisible($"obj_{channel.Name}_select", channel.Type == currentChatInputType);
            SetVisible($"obj_{channel.Name}_unable", Refusal(channel.Type) is not null);
            if (channel.Type == currentChatInputType)
                SetLabel("lbl_channel", $"{TextParser.GetColoredTypeString(channel.Type, true)}[{Localization.Get(channel.TextKey)}][-]");
        }
    }

    /// <summary>Why the character can't speak there, or none.</summary>
    static string? Refusal(eChatType type)
    {
        var (limits, level) = (DataManager.Instance.GetConfigConstatant(), ZonePlayer.Instance.PCLevel);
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
        if (UIManager.Instance.IsShow(PreviewPath))
            UIManager.Instance.HideUI(PreviewPath);
    }

    void InitInputs()
    {
        chatInput = GetUIEventObjectMust<InputField>("lbl_chatinput");
        chatInput_wh_target = GetUIEventObjectMust<InputField>("btn_whisperinput");
        chatInput_wh_contents = GetUIEventObjectMust<InputField>("obj_whisperContents");
        foreach (var input in (ReadOnlySpan<InputField>)[chatInput, chatInput_wh_contents])
        {
            input.Submitted.Add(SubmitMsg);
            input.Changed.Add(OnChangeInput);
        }

        // With every letter, so that a whisper never goes to another than the field names.
        chatInput_wh_target.Changed.Add(() =>
            (Chat.currentWhisperTarget, Chat.currentWhisperTargetGuId) = (chatInput_wh_target.Value.Replace(" ", "", StringComparison.Ordinal), 0));
    }

    void ChooseChannel(eChatType type)
    {
        if (Refusal(type) is { } reason)
        {
            PopupHudMessageBox.Show(reason, 2, 0);
            return;
        }
        ChangeInputMode(type);
        if (type == eChatType.Whisper && Chat.listWhisper.Count > 0)
            ShowWhisperList();
    }

    void OpenOrCloseChList()
    {
        var opens = !GetVisible("obj_inchList");
        ShowList("obj_chatlist");
        SetVisible("obj_inchList", opens);
        RefreshBtnState();
    }

    void CloseListUI()
    {
        SetVisible("obj_whisperList", false);
        SetVisible("obj_inchList", false);
    }

    void ShowWhisperList()
    {
        SetVisible("obj_whisperList", true);
        for (var i = 1; i <= 3; i++)
        {
            SetVisible($"btn_wh_{i}", i <= Chat.listWhisper.Count);
            SetLabel($"lbl_wh_{i}", $"<{Chat.GetWhisperList(i - 1)}>");
        }
    }

    void StartNewWhisper()
    {
        SetWhisperTarget("", 0);
        chatInput_wh_target.IsSelected = true;
    }

    /// <summary>Puts a numbered placeholder where a word after "#" means an item.</summary>
    (string Text, List<TargetItem> Items) ParsePreviewMSG(string text)
    {
        var items = new List<TargetItem>();
        var pieces = text.Split('#');
        for (var i = 1; i < pieces.Length; i++)
        {
            var word = pieces[i].Split(' ')[0];
            if (word.Length == 0)
                continue;
            if ((lastLinkItem.GetValueOrDefault(word) ?? (Chat.FindLinkItem(word) is { } found ? new TargetItem { itemId = found.itemId } : null)) is not { } item)
                continue;
            pieces[i] = $"{{{items.Count}}}{pieces[i][word.Length..]}";
            items.Add(item);
        }
        return (string.Join('#', pieces), items);
    }

    void OnChangeInput()
    {
        var (text, items) = ParsePreviewMSG(CurrentInput.Value);
        if (items.Count == 0)
            HidePreview();
        else if (UIManager.Instance.ShowUI<PopupInputPreview>(PreviewPath) is { } preview)
            preview.SetText(TextParser.ParsingItemLink(TextParser.Disarm(text), items));
    }

    void OnSubmitInput()
    {
        HidePreview();
        if (chatInput.Value.Length == 0)
            return;
        if (currentChatInputType is eChatType.Party or eChatType.Guild or eChatType.Alliance && Refusal(currentChatInputType) is not null)
        {
            ChatManager.Toast("UIChatNoManToSend2");
            ChangeInputMode(eChatType.Normal);
        }
        else
            SendChatMsg(chatInput, ""); // TODO(Siege): a neutral participant speaks under the name of the disguise
    }

    void OnSubmitWhisperInput()
    {
        HidePreview();
        if (chatInput_wh_contents.Value.Length == 0)
            ChatManager.Toast("UIChatNoMessage");
        else if (Chat.currentWhisperTarget.Length == 0)
            ChatManager.Toast("UIChatNoManToSend1");
        else if (ChatManager.IsMe(Chat.currentWhisperTarget))
            ChatManager.Toast("UIChatNoWhisperMyself1");
        else
            SendChatMsg(chatInput_wh_contents, Chat.currentWhisperTarget);
    }

    void SendChatMsg(InputField input, string target)
    {
        var (text, items) = ParsePreviewMSG(input.Value);
        Chat.END_SCROLL = true;
        Chat.SendChat(text, currentChatInputType, target, items);
        GameManager.Instance.SafeBatteryOff();
        input.Value = "";
        input.IsSelected = false;
    }

    sealed record Channel(eChatType Type, string Name, string TextKey);
}
