namespace VYRShareLib;

/// <summary>Reports that the player has seen a notable result. Now the server may announce it to others.</summary>
[Message(4028, 597)]
public partial class CS_ContentComplete : ActorPacket<CS_ContentComplete>
{
    [Wire(1)] public eContentType type;
}
