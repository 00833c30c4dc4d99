namespace VYRShareLib;

/// <summary>The player has seen a notable result; now others may hear of it.</summary>
[Message(4028, 597)]
public partial class CS_ContentComplete : ActorPacket<CS_ContentComplete>
{
    [Wire(1)] public eContentType type;
}
