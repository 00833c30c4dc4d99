/*
 * Kinds of relation between guilds; GuildRelation.relationType carries one as a short.
 */
namespace VYRShareLib;

public enum eGuildRelationType
{
    None = 0,
    Alliance = 1,
    Hostile = 2,
    Reject = 3,
    Deleted = 4,
}
