using System.Text.Json.Serialization;
using VYRShareLib;
using JsonIgnore = System.Text.Json.Serialization.JsonIgnoreAttribute;

namespace LocalServer;

/// <summary>A saved guild, with its roster, relations and quest progress.</summary>
public sealed partial class SavedGuild
{
    public int ServerGroupId { get; set; }

    /// <summary>The guild's basic data. Some fields are outdated: send clients the result of <see cref="Guilds.Describe(SavedGuild)"/> instead.</summary>
    [JsonConverter(typeof(RecordConverter<Guild>))]
    public Guild Record { get; set; } = new();

    /// <summary>Members, applicants and invited characters.</summary>
    [JsonConverter(typeof(RecordListConverter<GuildMember>))]
    [JsonPropertyName("Roll")]
    public List<GuildMember> Roster { get; set; } = [];

    [JsonConverter(typeof(RecordListConverter<GuildRelation>))]
    public List<GuildRelation> Relations { get; set; } = [];

    /// <summary>Today's progress by quest id.</summary>
    public Dictionary<int, long> QuestProgress { get; set; } = [];

    /// <summary>The day for which the guild's attendance and <see cref="QuestProgress"/> are counted.</summary>
    public DateTime Day { get; set; }
    public DateTime Week { get; set; }

    /// <summary>The last day on which a bot guild offered this guild an alliance.</summary>
    public DateTime CourtedOn { get; set; }

    [JsonIgnore] public long Id => Record.id;
    [JsonIgnore] public string Name => Record.name!;
    [JsonIgnore] public IEnumerable<GuildMember> Members => Roster.Where(entry => !entry.IsWaitingMember());
    [JsonIgnore] public GuildLevelData Level => ServerTables.All.GetGuildLevelData(Record.level)!;
    [JsonIgnore] public bool IsFull => Members.Count() >= Level.maxGuildMemberNum;
    [JsonIgnore] public IEnumerable<long> AllyIds => Relations.Where(relation => relation.relationType == (short)eGuildRelationType.Alliance).Select(relation => relation.targetGuildId);

    public GuildMember? Entry(long charGuId) => Roster.Find(entry => entry.charGuId == charGuId);

    public GuildMember? Member(long charGuId) => Entry(charGuId) is { } entry && !entry.IsWaitingMember() ? entry : null;

    /// <summary>Returns the table row with the permissions of a member's guild rank.</summary>
    public GuildMemberData RightsOf(Player member) => ServerTables.All.GetGuildMemberData(Member(member.Id)!.memberRank)!;

    public GuildRelation? RelationTo(long guildId, eGuildRelationType type) =>
        Relations.Find(relation => relation.targetGuildId == guildId && relation.relationType == (short)type);
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(SavedGuild))]
sealed partial class GuildJson : JsonSerializerContext;
