using VYRShareLib;

namespace VYRClient;

public partial class ZonePacketHandler
{
    public static void Send_GuildQuestList() { } // TODO(Guild)
    public static void SendGetGuildMemberList() { } // TODO(Guild)
    public static void SendGetGuildList(eGuildListSortType sortType) { } // TODO(Guild)
    public static void SendGuildCommand(eGuildCommand command, string? targetCharName, long targetCharGuId, string? args, int arg1, long arg2) { } // TODO(Guild)
}
