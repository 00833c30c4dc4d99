using Engine;
using VYRShareLib;

namespace VYRClient;

// To whom a whisper goes, and the last partners.
public partial class WidgetHudChatExpand
{
    const int PartnerButtons = 3, ShortName = 4, ListHead = 116, ListRow = 52;

    int selectWIdx;

    /// <summary>A name as the narrow field shows it.</summary>
    public static string CutWhisperName(string name) => name.Length <= ShortName ? name : $"{name[..ShortName]}...";

    public void SetWhisperMode(string name, long charGuId) => SetWhisperTarget(name, charGuId);

    /// <summary>A line that was begun for another would go to the wrong one. One that was begun for nobody yet is for whoever is picked.</summary>
    public void SetWhisperTarget(string name, long charGuId)
    {
        if (!IsEmptyCurrentWhisper() && name != Chat.currentWhisperTarget)
            chatInput_wh_contents.Value = "";
        Chat.currentWhisperTarget = name;
        Chat.currentWhisperTargetGuId = charGuId;
        selectPlayer = name;
        selectCharGuId = charGuId;
        SetVisible("obj_playerInfo", false);
        ChangeInputMode(eChatType.Whisper);
        chatInput_wh_contents.ShowKeyboard();
    }

    static bool IsEmptyCurrentWhisper() => Chat.currentWhisperTarget.Length == 0;
    static string InWhisperColor(string name) => $"{TextParser.GetColoredTypeString(eChatType.Whisper, true)}<{TextParser.EscapeTags(name)}>[-]";

    bool IsExistWhisperList()
    {
        SetVisible(channelInputList, false);
        return Chat.listWhisper.Count > 0;
    }

    void ShowErrorWhisper()
    {
        CloseListUI();
        Toast.Say("UIChatNoManToSend1");
    }

    /// <summary>With every letter, so that a whisper never goes to another than the field names.</summary>
    void OnChangeWhisperTarget()
    {
        Chat.currentWhisperTarget = chatInput_wh_target.Value.Replace(" ", "").ReplaceLineEndings("");
        Chat.currentWhisperTargetGuId = 0;
        RefreshWhisperPrompt();
    }

    /// <summary>The field of the name has room for its first letters only.</summary>
    void RefreshWhisperPrompt() =>
        chatInput_wh_contents.Prompt = IsEmptyCurrentWhisper() ? Localization.Get("UIChatEmptyBox")! : Localization.Format("Chat_OnlyFor", Chat.currentWhisperTarget);

    void OnSubmitWhisper()
    {
        chatInput_wh_target.IsSelected = false;
        RefreshWhisperTarget();
    }

    /// <summary>An input shows no colours, so a label lies over it while nobody types there.</summary>
    void RefreshWhisperTarget()
    {
        chatInput_wh_target.Set(Chat.currentWhisperTarget, notify: false);
        RefreshWhisperPrompt();
        SetLabel("lbl_whisperTarget", InWhisperColor(CutWhisperName(Chat.currentWhisperTarget)));
        SetVisible("obj_whisperTarget", !IsEmptyCurrentWhisper() && !chatInput_wh_target.IsSelected);
    }

    void ShowWhisperList()
    {
        SetVisible("obj_whisperList", true);
        RefreshWhisperList();
    }

    void RefreshWhisperList()
    {
        selectWIdx = Chat.listWhisper.IndexOf(Chat.currentWhisperTarget) + 1;
        for (var i = 1; i <= PartnerButtons; i++)
        {
            SetVisible($"btn_wh_{i}", i <= Chat.listWhisper.Count);
            var name = CutWhisperName(Chat.GetWhisperList(i - 1));
            SetLabel($"lbl_wh_{i}", i == selectWIdx ? InWhisperColor(name) : $"<{name}>");
        }
        var frame = GetUIEventObjectMust<Engine.Sprite>("spr_whisperList");
        frame.SetSize(frame.Width, ListHead + ListRow * Chat.listWhisper.Count);
        SetLabel("lbl_whisperList", IsEmptyCurrentWhisper() ? "" : InWhisperColor(CutWhisperName(Chat.currentWhisperTarget)));
    }

    void SelectWhisperList(string key) => SetWhisperTarget(Chat.GetWhisperList(key[^1] - '1'), charGuId: 0);

    void StartNewWhisper()
    {
        SetWhisperTarget(name: "", charGuId: 0);
        chatInput_wh_target.ShowKeyboard();
    }
}
