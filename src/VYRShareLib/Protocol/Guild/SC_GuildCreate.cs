/*
 * Answers CS_GuildCreate with the guild and its members, and releases the lock of message 3900.
 */
namespace VYRShareLib;

[Message(3901, 240, Releases = 3900)]
public partial class SC_GuildCreate : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public Guild guild = new();
    [Wire(3)] public List<GuildMember> memberList = [];
}
