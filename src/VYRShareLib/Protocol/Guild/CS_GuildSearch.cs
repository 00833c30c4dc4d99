namespace VYRShareLib;

/// <summary>Requests a page of the guilds whose name contains a text.</summary>
[Message(3924, 250, Locks = true)]
public partial class CS_GuildSearch : ZonePacket<CS_GuildSearch>
{
    [Wire(1)] public string? searchName;
    [Wire(2)] public short pageNum;
}
