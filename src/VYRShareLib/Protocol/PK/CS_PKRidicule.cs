namespace VYRShareLib;

/// <summary>Requests to ridicule a player whom the character killed.</summary>
[Message(11104, 162)]
public partial class CS_PKRidicule : ActorPacket<CS_PKRidicule>
{
    [Wire(1)] public int recordId;
}
