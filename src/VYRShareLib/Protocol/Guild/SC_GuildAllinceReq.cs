/*
 * Brings the requesting guild, its master's name and a guild relation; SC_GuildAllinceAck carries
 * the reply to such a request.
 */
namespace VYRShareLib;

/// <summary>Another guild's request for an alliance.</summary>
[Message(3906, 244)]
public partial class SC_GuildAllinceReq : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public string? reqMasterName;
    [Wire(3)] public Guild reqGuild = new();
    [Wire(4)] public GuildRelation reqGuildRelation = new();
}
