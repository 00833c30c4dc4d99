namespace VYRShareLib;

/// <summary>Asks whether a character name is free on another server group.</summary>
[Message(13304, 398)]
public partial class CS_MigrationNameCheck : ActorPacket<CS_MigrationNameCheck>
{
    [Wire(1)] public int bmType;
    [Wire(2)] public int bmId;
    [Wire(3)] public int selectServerGroupId;
    [Wire(4)] public string? charName;
}
