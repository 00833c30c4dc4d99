namespace VYRShareLib;

/// <summary>Asks where a character may move to.</summary>
[Message(13300, 394)]
public partial class CS_MigrationInfo : ActorPacket<CS_MigrationInfo>
{
    [Wire(1)] public int bmType;
    [Wire(2)] public int bmId;
}
