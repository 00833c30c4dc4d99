namespace VYRShareLib;

/// <summary>Requests a page of the parties that look for members.</summary>
[Message(8102, 404)]
public partial class CS_PartyList : ActorPacket<CS_PartyList>
{
    [Wire(1)] public short pageNum;
}
