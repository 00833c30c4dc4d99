namespace VYRShareLib;

/// <summary>Asks for guilds that may be worth joining.</summary>
[Message(3912, 248)]
public partial class CS_GuildList : ZonePacket<CS_GuildList>
{
    [Wire(1)] public eGuildListSortType sortType;
}
