namespace VYRShareLib;

/// <summary>Equipment and guilds of the characters in the lobby.</summary>
[Message(1051, 351, Releases = 1050)]
public partial class SC_LobbyDisplayInfo : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public List<ItemDisplay> equipItems = [];
    [Wire(3)] public List<GuildDisplay> guildList = [];
}
