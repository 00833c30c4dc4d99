using VYRShareLib;

namespace VYRClient;

public partial class ChatManager
{
    public void ReceiveMsgbyType(SC_Chat message)
    {
        if (string.IsNullOrEmpty(message.chat))
            return;
        var isNotice = message.type is eChatType.System or eChatType.ContentNotify or eChatType.ZoneNotify or eChatType.CMS;
        if (!isNotice && CommunityManager.Instance.IsBlackList(message.charName))
            return;
        if (message.chat.Contains("[url=Ani:", StringComparison.Ordinal) || message.chat.Contains("[url=Social:", StringComparison.Ordinal))
            TextParser.ExecuteMacro(message.chat, FindSpeaker(message.charName));
        else if (isNotice || message is { type: eChatType.Party, subType: eChatSubType.ItemDrop })
            OnNotice(message, TextParser.EscapeTags(TextParser.PreventColorMessage(message.chat)));
        else
            // Passes the raw text, because OnPlayerLine removes the tags itself.
            OnPlayerLine(message, message.chat);
    }

    static ZoneCharacterControl? FindSpeaker(string? name) =>
        IsMe(name) ? ZonePlayer.OwnCharacter : PartyManager.InSight(name);

    /// <summary>Returns the start of a chat line, with the name as plain text instead of a link.</summary>
    static string roughBuild(SC_Chat message) => message.type switch
    {
        eChatType.Whisper => IsMe(message.targetName) ? $"<From {message.charName}> : " : $"<To {message.targetName}> : ",
        // Shows the speaker's disguised name, which targetName holds in a siege.
        eChatType.Normal when !string.IsNullOrEmpty(message.targetName) => $"<{message.targetName}> : ",
        _ => $"{RankMark(message.characterRank)}<{message.charName}> : ",
    };

    static void ShowBubble(SC_Chat message, string text)
    {
        var speaker = FindSpeaker(message.charName);
        if (speaker == null)
            return;

        // Shows the speech bubble. Other players who are disguised get one only for Normal and Whisper.
        if (speaker == ZonePlayer.OwnCharacter || message.type is (eChatType.Normal or eChatType.Whisper) || speaker.GetCustomName() == message.charName)
            speaker.ChatMsg(text, message.type);
    }

    void OnPlayerLine(SC_Chat message, string typed)
    {
        // Removes line breaks first: removing them later could join the halves of a tag.
        var clean = TextParser.PreventColorMessage(typed.Replace("\\n", "", StringComparison.Ordinal).ReplaceLineEndings(""));
        if (clean.Length == 0)
            return;
        var plain = TextParser.EscapeTags(clean);
        var text = TextParser.ParsingItemLink(plain, message.itemList);
        var isEmoji = IsEmoji(clean);
        // Looks for item links, because lines that contain them are not filtered and get no speech bubble.
        var hasItemLink = text.Contains("[url=", StringComparison.Ordinal);
        if (!hasItemLink)
        {
            if (!isEmoji)
                text = TextParser.EscapeTags(DataManager.Instance.loaderInsultsFilter.ChatInsultsFilter(clean));
            ShowBubble(message, text);
        }
        if (isEmoji)
            return;
        if (message.type == eChatType.Whisper)
        {
            var partner = IsMe(message.targetName) ? message.charName : message.targetName;
            SetWhisperList(partner ?? "");
        }

        var head = roughBuild(message);
        if (message.type == eChatType.Whisper && IsMe(message.targetName) && UIManager.Shown<WidgetHudChat>() is { } strip)
            strip.OnChatMsg(head + text);
        // Passes head to Split, which leaves room for it but returns the lines without it.
        BuildAndInputTexts(message, Split(head + text, head));
    }

    void BuildAndInputTexts(SC_Chat message, List<string> listSplitText)
    {
        var name = message.charName ?? "";
        foreach (var line in listSplitText)
        {
            Store(new ChatMsgData(message.type, line, headColor: "", name, message.charGuId, message.targetName ?? "",
                message.charId, message.characterRank, message.isGM));
            // Clears the name, because only the first line shows it.
            name = "";
        }
    }

    /// <summary>Adds a whisper partner at the front. A partner who is already listed keeps the same position.</summary>
    void SetWhisperList(string partner)
    {
        if (listWhisper.Contains(partner))
            return;
        listWhisper.Insert(0, partner);
        if (listWhisper.Count > WhisperPartners)
            listWhisper.RemoveAt(WhisperPartners);
    }
}
