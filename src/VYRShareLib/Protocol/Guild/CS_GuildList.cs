namespace VYRShareLib;

/// <summary>Requests guilds that the player could join.</summary>
[Message(3912, 248)]
public partial class CS_GuildList : ZonePacket<CS_GuildList>
{
    [Wire(1)] public eGuildListSortType sortType;
}
