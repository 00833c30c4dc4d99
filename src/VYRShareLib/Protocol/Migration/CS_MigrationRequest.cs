namespace VYRShareLib;

/// <summary>Requests to move the character to another server group.</summary>
[Message(13302, 396, Locks = true)]
public partial class CS_MigrationRequest : ActorPacket<CS_MigrationRequest>
{
    [Wire(1)] public int bmType;
    [Wire(2)] public int bmId;
    [Wire(3)] public int selectServerGroupId;
    [Wire(4)] public string? charName;
}
