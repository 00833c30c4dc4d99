/*
 * Carries a guild's invitation and the inviter's name; CS_GuildJoin with isInvited answers it.
 */
namespace VYRShareLib;

[Message(3905, 243)]
public partial class SC_GuildInvited : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public Guild guild = new();
    [Wire(3)] public string? inviterName;
}
