/*
 * Holds small guild records that the client can build from several server types and compare by
 * value. The constructors all lead to the primary one, which fills the properties.
 * HostileGuildInfo adds a memo and extends IsEqual with it.
 */
using VYRShareLib;

namespace VYRClient;

public partial class GuildManager
{
    /// <summary>Basic data of a guild, such as an ally, an enemy or a search result.</summary>
    public class GuildInfo(long guildID, long guildEmblemID, string? name, string? guildMasterName, int guildLevel, long distributionCash, long distributionGold)
    {
        /// <summary>
        /// This source sets both distribution amounts to 0, so the record differs from one built
        /// from a GuildRelation with other amounts, even for the same guild.
        /// </summary>
        public GuildInfo(GuildSimple guild)
            : this(guild.id, guild.emblemId, guild.name, guild.masterName, guild.level, distributionCash: 0, distributionGold: 0) { }

        public GuildInfo(Guild guild)
            : this(guild.id, guild.emblemId, guild.name, guild.masterName, guild.level, distributionCash: 0, distributionGold: 0) { }

        /// <summary>
        /// Copies only the basic data: a HostileGuildInfo passed in loses its memo.
        /// </summary>
        public GuildInfo(GuildInfo other)
            : this(other.guildID, other.guildEmblemID, other.name, other.guildMasterName, other.guildLevel, other.distributionCash, other.distributionGold) { }

        /// <summary>
        /// A relation names two sides; this takes the target guild, not the one that holds the
        /// relation.
        /// </summary>
        public GuildInfo(GuildRelation to)
            : this(to.targetGuildId, to.targetEmblemId, to.targetGuildName, to.targetGuildMaster, to.level, to.accumDistCash, to.accumDistGold) { }

        public long guildID { get; set; } = guildID;
        public long guildEmblemID { get; set; } = guildEmblemID;
        public string? name { get; set; } = name;
        public string? guildMasterName { get; set; } = guildMasterName;
        public int guildLevel { get; set; } = guildLevel;
        public long distributionCash { get; set; } = distributionCash;
        public long distributionGold { get; set; } = distributionGold;

        /// <summary>
        /// Case-sensitive. Two nulls are equal, but null and an empty string are not.
        /// </summary>
        public static bool StringCompare(string? a, string? b) => a == b;

        /// <summary>
        /// Compares the contents and not just the id, so the same guild at level 3 and at level 4
        /// is unequal.
        /// </summary>
        public virtual bool IsEqual(GuildInfo guildInfo) =>
            guildID == guildInfo.guildID && guildEmblemID == guildInfo.guildEmblemID && guildLevel == guildInfo.guildLevel
            && StringCompare(name, guildInfo.name) && StringCompare(guildMasterName, guildInfo.guildMasterName)
            && distributionCash == guildInfo.distributionCash && distributionGold == guildInfo.distributionGold;
    }

    /// <summary>A guild that the player's guild has declared hostile, with an optional memo.</summary>
    public class HostileGuildInfo : GuildInfo
    {
        public HostileGuildInfo(long guildID, long guildEmblemID, string? name, string? guildMasterName, int guildLevel, string? memo, long cash, long gold)
            : base(guildID, guildEmblemID, name, guildMasterName, guildLevel, cash, gold) => this.memo = memo;

        /// <summary>
        /// Leaves memo null, unlike the constructor that takes a GuildRelation, which replaces a
        /// null memo.
        /// </summary>
        public HostileGuildInfo(GuildSimple guild) : base(guild) { }
        public HostileGuildInfo(Guild guild) : base(guild) { }
        public HostileGuildInfo(GuildRelation to) : base(to) => memo = to.memo ?? "";

        public string? memo { get; set; }

        /// <summary>
        /// The memo counts only if both records are hostile. Against a plain GuildInfo the basic
        /// data decides, so the result is the same whichever of the two is asked.
        /// </summary>
        public override bool IsEqual(GuildInfo guildInfo) =>
            base.IsEqual(guildInfo) && (guildInfo is not HostileGuildInfo other || StringCompare(memo, other.memo));
    }
}
