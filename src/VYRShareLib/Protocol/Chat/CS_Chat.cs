namespace VYRShareLib;

/// <summary>Requests to send a chat message.</summary>
[Message(4026, 595)]
public partial class CS_Chat : ActorPacket<CS_Chat>
{
    [Wire(1)] public eChatType type;
    [Wire(2)] public string? chat; // holds a token for each linked item
    [Wire(3)] public string? targetName; // receiver of a whisper
    [Wire(6)] public List<TargetItem> itemList = [];
}
