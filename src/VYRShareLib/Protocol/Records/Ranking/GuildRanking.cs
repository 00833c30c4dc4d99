/*
 * Adds a guild and its master to the score and place from RankingBase, which lists this type under
 * the derived number 1001.
 */
namespace VYRShareLib;

[WireRecord(2)]
public partial class GuildRanking : RankingBase
{
    [Wire(1)] public virtual long guildId { get; set; }
    [Wire(2)] public virtual string? guildName { get; set; }
    [Wire(3)] public virtual long guildEmblemId { get; set; }
    [Wire(4)] public virtual string? masterName { get; set; }
    [Wire(5)] public virtual int masterCharacterId { get; set; }
}
