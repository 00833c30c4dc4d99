using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

// The recipient of whispers, and the list of recent whisper partners.
public partial class WidgetHudChatExpand
{
    const int PartnerButtons = 3, ShortName = 4, ListHead = 116, ListRow = 52;

    /// <summary>Recipient's number in the list of whisper partners, from 1; 0 if not listed.</summary>
    int selectWIdx;

    /// <summary>Shortens a whisper partner's name to fit narrow fields and buttons.</summary>
    public static string CutWhisperName(string name) => name.Length <= ShortName ? name : $"{name[..ShortName]}...";

    [PublicAPI] public void SetWhisperMode(string name, long charGuId) => SetWhisperTarget(name, charGuId);

    /// <summary>Switches the chat to whispers and sets the recipient. Clears a line typed for another recipient.</summary>
    public void SetWhisperTarget(string name, long charGuId)
    {
        var hadRecipient = !IsEmptyCurrentWhisper();
        if (hadRecipient && name != Chat.currentWhisperTarget)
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
    static string InWhisperColor(string name) => $"{TextParser.GetColoredTypeString(eChatType.Whisper, border: true)}<{TextParser.EscapeTags(name)}>[-]";

    /// <summary>Whether there are recent whisper partners to list. Also closes the list of channels.</summary>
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

    /// <summary>Updates the recipient of whispers with each typed letter.</summary>
    void OnChangeWhisperTarget()
    {
        Chat.currentWhisperTarget = chatInput_wh_target.Value.Replace(" ", "").ReplaceLineEndings("");
        Chat.currentWhisperTargetGuId = 0;
        RefreshWhisperPrompt();
    }

    /// <summary>Shows the recipient's full name in the empty message field, or a default text without a recipient.</summary>
    void RefreshWhisperPrompt() =>
        chatInput_wh_contents.Prompt = IsEmptyCurrentWhisper() ? Localization.Get("UIChatEmptyBox")! : Localization.Format("Chat_OnlyFor", Chat.currentWhisperTarget);

    void OnSubmitWhisper()
    {
        chatInput_wh_target.IsSelected = false;
        RefreshWhisperTarget();
        if (!IsEmptyCurrentWhisper())
            StartCoroutine(SelectNextInput());
    }

    /// <summary>Selects <see cref="NextInput"/> at the end of the frame. Before that, the Enter of this frame would also submit it.</summary>
    IEnumerator SelectNextInput()
    {
        yield return Waiters.EndOfFrame;
        NextInput.ShowKeyboard();
    }

    /// <summary>Shows the recipient's name in a label, because input fields show no colours.</summary>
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
