namespace VYRShareLib;

/// <summary>Requests the server groups that the character can move to.</summary>
[Message(13300, 394)]
public partial class CS_MigrationInfo : ActorPacket<CS_MigrationInfo>
{
    [Wire(1)] public int bmType;
    [Wire(2)] public int bmId;
}
