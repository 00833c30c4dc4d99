/*
 * Describes a relation in one direction, from myGuildId to targetGuildId. The target's name,
 * emblem and master travel with it, so a list can be shown without looking that guild up.
 */
namespace VYRShareLib;

/// <summary>A guild's relation to another guild, the target.</summary>
[WireRecord(48)]
public partial class GuildRelation
{
    [Wire(1)] public virtual long myGuildId { get; set; }
    [Wire(2)] public virtual long targetGuildId { get; set; }
    [Wire(3)] public virtual string? targetGuildName { get; set; }
    [Wire(4)] public virtual long targetEmblemId { get; set; }
    [Wire(5)] public virtual string? targetGuildMaster { get; set; }
    [Wire(6)] public virtual int level { get; set; }
    [Wire(7)] public virtual long masterGuildId { get; set; }
    /// <summary>
    /// Sent as a short, so it needs a cast before it is compared with the enum; 2, for example, is
    /// Hostile.
    /// </summary>
    [Wire(9)] public virtual short relationType { get; set; } // an eGuildRelationType
    [Wire(10)] public virtual string? memo { get; set; }
    [Wire(11)] public virtual long accumDistCash { get; set; }
    [Wire(12)] public virtual long accumDistGold { get; set; }
    [Wire(20)] public virtual DateTime regDate { get; set; }
}
