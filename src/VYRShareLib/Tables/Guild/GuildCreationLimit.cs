/*
 * Holds the gold, level and noble title for founding a guild; LoaderGuild hands out only the first
 * row.
 */
namespace VYRShareLib;

/// <summary>The requirements for founding a guild.</summary>
[TableRecord]
public partial class GuildCreationLimit
{
    [Index(0)] public virtual int guildCreateGold { get; set; }
    [Index(1)] public virtual int guildCreateLevel { get; set; }
    [Index(2)] public virtual int guildCreateNobleTitle { get; set; }
}
