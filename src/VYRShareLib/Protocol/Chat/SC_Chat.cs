namespace VYRShareLib;

/// <summary>A chat message or notice, or the error for the player's own message.</summary>
[Message(4027, 596)]
public partial class SC_Chat : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public eChatType type;
    [Wire(3)] public eChatSubType subType; // how to read the text of a notice
    [Wire(4)] public string? chat;
    [Wire(5)] public int charId; // the sender's character class
    [Wire(6)] public string? charName;
    [Wire(7)] public long charGuId;
    [Wire(8)] public string? targetName;
    [Wire(9)] public eFontColor fontColor;
    [Wire(10)] public int fontSize = 30;
    [Wire(11)] public List<TargetItem> itemList = [];
    [Wire(12)] public bool isGM;
    [Wire(13)] public int characterRank;
    [Wire(14)] public List<string> targetGuildNameList = [];
}
