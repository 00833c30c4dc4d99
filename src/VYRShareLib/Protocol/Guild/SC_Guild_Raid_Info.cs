namespace VYRShareLib;

/// <summary>An event of the guild's raid.</summary>
[Message(3927, 260)]
public partial class SC_Guild_Raid_Info : IPacket
{
    [Wire(1)] public eGuildCommand cmd;
    [Wire(2)] public Guild guild = new();
    [Wire(3)] public int raidZoneId;
}
