using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The opened chat: the lines, which channels are shown, emojis and macros.</summary>
public partial class WidgetHudChatExpand : UIVYRWidget
{
    public const string Path = UIName.WIDGET_HUD_CHAT_EXPAND;
    const string DefaultOptions = "011111111111";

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

    UIReuseGrid gridReuse = null!;
    bool _hasCards;

    static ChatManager Chat => ChatManager.Instance;

    public override void Show()
    {
        base.Show();
        if (ZonePlayer.OwnCharacter == null)
            return;
        SetVisible("btn_guide", WebGuide.HasURL(eWebGuideType.Chat));
        CreateCards();
        GetChatOptionToGameConfig();
        ChangeInputMode(currentChatInputType);
        SetVisible("obj_playerInfo", false);
        ShowList("obj_chatlist");
        ApplyOptions();
    }

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        if (UIManager.IsInstall)
            HidePreview();
    }

    public void RefreshChat()
    {
        gridReuse.updateflag = true;
        gridReuse.UpdateAllCellData();
        if (Chat.END_SCROLL)
            gridReuse.SetPosition();
    }

    public void CloseChatBox() => UIManager.Instance.HideUI(ID);

    public override void Refresh() { }

    protected override void OnInit()
    {
        IsCanBackBtn = true;
        gridReuse = GetUIEventObjectMust<UIReuseGrid>("obj_grid");
        gridReuse.GetDataCount = Chat.GetCurrentDataCount;
        var scrollReuse = gridReuse.Object.GetInParents<UIReuseScrollView>()!;
        scrollReuse.onDraging = () => Chat.END_SCROLL = false;
        scrollReuse.onDragBottomLimit = () => Chat.END_SCROLL = true;
        InitInputs();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        switch (key)
        {
            case "btn_close": CloseChatBox(); break;
            case "btn_guide": WebGuide.ShowWebView(Localization.Format("UIChatTitle"), eWebGuideType.Chat); break;
            case "btn_emoji": ShowList(GetVisible("obj_emojiList") ? "obj_chatlist" : "obj_emojiList"); break;
            case "btn_macro": ShowList(GetVisible("obj_macroList") ? "obj_chatlist" : "obj_macroList"); break;
            case "btn_submit": OnSubmitInput(); break;
            case "btn_submit_1": OnSubmitWhisperInput(); break;
            case "btn_inputchannel": OpenOrCloseChList(); break;
            case "btn_newWhisper": StartNewWhisper(); break;
            case "btn_wh_1" or "btn_wh_2" or "btn_wh_3": SetWhisperTarget(Chat.GetWhisperList(key[^1] - '1'), 0); break;
            case "btn_closePlayer": SetVisible("obj_playerInfo", false); break;
            case "btn_whisperPlayer": SetWhisperTarget(selectPlayer, selectCharGuId); break;
            case "btn_partyInvPlayer": InviteSelected(); break;
            case "btn_black": ToggleBlock(); break;
            default:
                if (ViewOptions.TryGetValue(key, out var shown))
                    SetOptionNumber(shown);
                else if (Array.Find(Channels, channel => key == $"btn_{channel.Name}") is { } channel)
                    ChooseChannel(channel.Type);
                break;
        }
    }

    static void GetChatOptionToGameConfig()
    {
        var saved = GameConfig.Account!.clientSave;
        if (saved.chatOption.Length < DefaultOptions.Length)
            saved.chatOption = DefaultOptions;
        for (var i = 0; i < DefaultOptions.Length; i++)
            Chat.chatOptionArray[i] = (short)(saved.chatOption[i] == '1' ? 1 : 0);
    }

    static void OnSelectCardBtnChatMacro(UICard card)
    {
        var text = ((CardHudChatMacro)card).macroString;
        if (UIManager.Instance.IsShow(CardHudChatMacro.EditBoxPath))
            ChatManager.Toast("UIMacroUseError_EditPopup");
        else if (text.Length == 0 || text == CardHudChatMacro.NoMessage)
            ChatManager.Toast("UIMacroChatNoMsg");
        else
            Chat.SendChat(text, eChatType.Normal, "", null);
    }

    /// <summary>At the first showing: most visits to a zone never open the panel.</summary>
    void CreateCards()
    {
        if (_hasCards)
            return;
        _hasCards = true;
        gridReuse.GridInit();
        for (var i = 0; i < gridReuse.MaxCellList; i++)
            gridReuse.AddCard(HudUtil.CreateCard<ListCardChat>("Hud/ListCardChat", gridReuse.Object));

        var emojis = GetUIEventObjectMust<Grid>("grid_emoji");
        foreach (var row in Chat.GetEmojiDatas().Where(row => row.group == 1))
        {
            var card = HudUtil.CreateCard<CardHudChatEmoji>("Hud/CardHudChatEmoji", emojis.Object);

            // Readers know an emoji by its key, whatever their language.
            (card.Data, card.EventSelect) = (row, _ => Chat.SendURLChat(row.nameKey ?? "", TextParser.eParserType.Emoji));
            card.Show();
        }
        emojis.Reposition();

        var macros = GetUIEventObjectMust<Grid>("grid_macro");
        foreach (var (slot, text) in Chat.GetMacroData().Index())
        {
            var card = HudUtil.CreateCard<CardHudChatMacro>("Hud/CardHudChatMacro", macros.Object);
            (card.macroIndex, card.macroString, card.EventSelect) = (slot, text, OnSelectCardBtnChatMacro);
            card.Show();
        }
        macros.Reposition();
    }

    void ShowList(string key)
    {
        CloseListUI();
        foreach (var list in (ReadOnlySpan<string>)["obj_chatlist", "obj_emojiList", "obj_macroList"])
            SetVisible(list, list == key);
        if (key == "obj_chatlist")
            RefreshChat();
    }

    void SetOptionNumber(eChatType type)
    {
        Chat.chatOptionArray[(int)type] ^= 1;
        GameConfig.Account!.clientSave.chatOption = string.Concat(Chat.chatOptionArray);
        ApplyOptions();
    }

    void ApplyOptions()
    {
        foreach (var (key, type) in ViewOptions)
            GetUIEventObjectMust<Toggle>(key).Set(Chat.chatOptionArray[(int)type] == 1, false);
        Chat.currentOptionNumber = (short)Chat.chatOptionArray.Select((isShown, channel) => isShown << channel).Sum();
        Chat.RefreshCurrentChat(Chat.currentOptionNumber);
        Chat.END_SCROLL = true;
        RefreshChat();
    }
}
