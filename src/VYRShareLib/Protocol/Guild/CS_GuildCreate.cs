namespace VYRShareLib;

[Message(3900, 239, Locks = true)]
public partial class CS_GuildCreate : ActorPacket<CS_GuildCreate>
{
    [Wire(1)] public string? newGuildName;
    [Wire(2)] public long emblemId; // row of the emblem table
    [Wire(3)] public byte allianceId;
}
