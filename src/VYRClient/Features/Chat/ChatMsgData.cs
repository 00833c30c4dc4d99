using VYRShareLib;

namespace VYRClient;

/// <summary>One displayed chat line. Only the first line of a long message has the speaker's name.</summary>
public sealed class ChatMsgData
{
    public readonly long index, charGuid;
    public readonly eChatType type;
    public readonly int charId, rank;
    public readonly DateTime receiveTime = DateTime.Now;
    public readonly string name, targetName, chat, headColor;

    /// <summary>The text without <see cref="headColor"/>.</summary>
    public readonly string originText;
    public readonly bool isGm;

    string? buildString;

    public ChatMsgData(eChatType type, string chat, string headColor = "", string name = "", long charGuid = 0, string targetName = "", int charId = 0,
        int rank = 0, bool isGm = false)
    {
        index = ChatManager.Instance.Count();
        this.type = type;
        this.name = name;
        this.charGuid = charGuid;
        this.targetName = targetName;
        this.charId = charId;
        this.rank = rank;
        this.isGm = isGm;
        originText = chat;
        this.headColor = headColor;
        this.chat = headColor.Length > 0 ? $"{headColor}{chat}[-]" : chat;
        buildName = NameBuild();
    }

    public long tick => receiveTime.Ticks;

    /// <summary>The name at the start of the line, as a link. May be empty.</summary>
    public string buildName { get; }

    public string BuildText => buildString ??= ContentsBuild();

    /// <summary>Whether <see cref="targetName"/> is an alias that hides the speaker's real name.</summary>
    public bool IsHiddenName => type == eChatType.Normal && targetName.Length > 0;

    string ContentsBuild()
    {
        var colorString = TextParser.GetColoredTypeString(type, border: true, rank, isGm);
        return $"{colorString}{buildName}{chat}[-]";
    }

    string NameBuild()
    {
        if (name.Length == 0 || type is (eChatType.System or eChatType.CMS))
            return "";
        // Outside whispers, show the speaker's name, or the alias in targetName if the speaker is disguised.
        if (type != eChatType.Whisper)
            return (IsHiddenName ? CreateName(targetName, charGuid, shownRank: 0) : CreateName(name, charGuid, rank)) + " ";
        if (ChatManager.IsMe(targetName))
            return $"<From {CreateName(name, charGuid, shownRank: 0)}> : ";

        // The message lacks the recipient's GUID, so look it up.
        var targetGuid = CommunityManager.Instance.GetFriendData(targetName)?.targetCharGuId ?? 0;
        if (PartyManager.InSight(targetName) is { } seen)
            targetGuid = seen.GetCharacterAi().charGuId;
        return $"<To {CreateName(targetName, targetGuid, shownRank: 0)}> : ";
    }

    string CreateName(string shown, long guid, int shownRank) => TextParser.ToCharacterNameURL(
        shown, guid, TextParser.HexToColor(TextParser.GetColoredTypeString(type, border: false, rank, isGm)), type, charId, shownRank, colon: type != eChatType.Whisper);
}
