using VYRShareLib;

namespace VYRClient;

/// <summary>One line of the chat as it is drawn. A long message is several, and only the first has a name.</summary>
public sealed class ChatMsgData
{
    public readonly long index, charGuid;
    public readonly eChatType type;
    public readonly int charId, rank;
    public readonly string name, targetName, chat;
    public readonly bool isGm;

    public ChatMsgData(eChatType type, string chat, string headColor = "", string name = "", long charGuid = 0, string targetName = "", int charId = 0,
        int rank = 0, bool isGm = false)
    {
        index = ChatManager.Instance.Count();
        (this.type, this.name, this.charGuid, this.targetName, this.charId, this.rank, this.isGm) = (type, name, charGuid, targetName, charId, rank, isGm);
        this.chat = headColor.Length > 0 ? $"{headColor}{chat}[-]" : chat;
        BuildText = $"{TextParser.GetColoredTypeString(type, true, rank, isGm)}{NameBuild()}{this.chat}[-]";
    }

    public string BuildText { get; }

    /// <summary>The speaker talks under the name of a disguise.</summary>
    public bool IsHiddenName => type == eChatType.Normal && targetName.Length > 0;

    string NameBuild()
    {
        if (name.Length == 0 || type is eChatType.System or eChatType.CMS)
            return "";
        var color = TextParser.HexToColor(TextParser.GetColoredTypeString(type, false, rank, isGm));
        if (type != eChatType.Whisper)
            return TextParser.ToCharacterNameURL(IsHiddenName ? targetName : name, charGuid, color, type, charId, IsHiddenName ? 0 : rank, true) + " ";
        if (ChatManager.IsMe(targetName))
            return $"<From {TextParser.ToCharacterNameURL(name, charGuid, color, type, charId, 0, false)}> : ";

        // The message has only the sender's GUID.
        var target = ZoneManager.IsInstall ? ZoneManager.Instance.FindCharacterByName(targetName) : null;
        return $"<To {TextParser.ToCharacterNameURL(targetName, target != null ? target.GetCharacterAi().charGuId : 0, color, type, charId, 0, false)}> : ";
    }
}
