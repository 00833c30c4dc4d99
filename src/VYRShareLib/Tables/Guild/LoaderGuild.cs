/*
 * Loads all guild tables from the sections of one file, GuildData.json, and answers lookups on
 * them. Read fills the indexed properties, most of them dictionaries keyed by the row's own id,
 * level or position. ConnectCommon must run afterwards, because it derives the sorted attendance
 * list that GetGuildDailyAttendData searches. Most lookups by key give null for an unknown key, so
 * callers have to check the result.
 */
namespace VYRShareLib;

/// <summary>The rules of guilds: founding, levels, rights, emblems, raids, attendance and quests.</summary>
[TableRecord]
public partial class LoaderGuild : BaseLoader
{
    [Index(0)] public virtual GuildCreationLimit[]? _guildCreationLimit { get; set; }
    [Index(1)] public virtual Dictionary<int, GuildLevelData>? _guildLevelDataDic { get; set; }
    [Index(2)] public virtual Dictionary<int, GuildMemberData>? _guildMemberDataDic { get; set; }
    [Index(3)] public virtual Dictionary<int, GuildEmblemData>? _guildEmblemDataDic { get; set; }
    [Index(4)] public virtual Dictionary<int, GuildRaidData>? _guildRaidDataDic { get; set; }
    [Index(5)] public virtual List<GuildDailyAttendData>? _guildDailyAttendDataList { get; set; }
    [Index(6)] public virtual Dictionary<int, GuildQuestData>? _guildQuestDataDic { get; set; }

    /// <summary>The attendance rewards, the highest count first.</summary>
    [JsonIgnore]
    public List<GuildDailyAttendData> _guildDailyAttendDescDataList { get; set; } = [];

    public override void Read(string dataFilePath)
    {
        var file = dataFilePath + "/GameData/GuildData.json";
        _guildCreationLimit = GetDataObjects<GuildCreationLimit>(file, "guildCreationLimit");
        _guildLevelDataDic = GetDataMap(file, "guildLevelTable", (GuildLevelData row) => row.guildLevel);
        _guildMemberDataDic = GetDataMap(file, "guildMemberTable", (GuildMemberData row) => row.level);
        _guildEmblemDataDic = GetDataMap(file, "guildEmblemTable", (GuildEmblemData row) => row.guildEmblemID);
        _guildRaidDataDic = GetDataMap(file, "guildRaidDatas", (GuildRaidData row) => row.id);
        _guildDailyAttendDataList = [.. GetDataObjects<GuildDailyAttendData>(file, "guildDailyAttend")];
        _guildQuestDataDic = GetDataMap(file, "guildQuestData", (GuildQuestData row) => row.questId);
    }

    public override void ConnectCommon()
    {
        base.ConnectCommon();
        // The descending order makes the first row that fits also the highest. With rows for 10,
        // 20 and 30 members, an attendance of 25 skips 30 and stops at 20; in ascending order it
        // would stop at 10. An attendance of 5 fits no row. The sorted list has no Index, so it
        // has to be rebuilt here from the stored one.
        _guildDailyAttendDescDataList = [.. (_guildDailyAttendDataList ?? []).OrderByDescending(row => row.attendCount)];
    }

    /// <summary>Returns the requirements for founding a guild. Throws if the table has no row.</summary>
    public GuildCreationLimit GetGuildCreateLimitData() => _guildCreationLimit![0];

    public IEnumerable<KeyValuePair<int, GuildEmblemData>> GetGuildEmblemDic() => _guildEmblemDataDic ?? [];
    [PublicAPI] public int GetGuildEmblemCount() => _guildEmblemDataDic?.Count ?? 0;
    public GuildEmblemData? GetGuildEmblemData(int guildEmblemID) => _guildEmblemDataDic?.GetValueOrDefault(guildEmblemID);

    public IEnumerable<KeyValuePair<int, GuildLevelData>> GetGuildLevelDataDic() => GetGuildLevelDatas();
    /// <summary>
    /// Hands out the loaded dictionary itself, so a caller that changes it changes the table for
    /// everyone. Only a missing table gives a new, empty dictionary.
    /// </summary>
    public Dictionary<int, GuildLevelData> GetGuildLevelDatas() => _guildLevelDataDic ?? [];
    public GuildLevelData? GetGuildLevelData(int level) => _guildLevelDataDic?.GetValueOrDefault(level);
    /// <summary>
    /// An unknown level gives 0, which looks the same as a level that needs no points.
    /// </summary>
    public long GetAccumContribute(int level) => GetGuildLevelData(level)?.accumContribute ?? 0;

    /// <summary>
    /// The key is GuildMemberData.level, which holds the number of an eGuildMemberPosition.
    /// </summary>
    public GuildMemberData? GetGuildMemberData(int position) => _guildMemberDataDic?.GetValueOrDefault(position);

    [PublicAPI] public GuildRaidData? GetGuildRaidData(int raidId) => _guildRaidDataDic?.GetValueOrDefault(raidId);
    /// <summary>
    /// The dictionary is keyed by raid id, so a zone has to be searched for among the rows. The
    /// zone is passed as an argument because a static lambda can't capture it.
    /// </summary>
    public GuildRaidData? GetGuildRaidDataByZoneId(int zoneId) => _guildRaidDataDic.FindRow(zoneId, static (row, zoneId) => row.raidZoneID == zoneId);
    [PublicAPI] public GuildRaidData? GetGuildRaidDataByMonsterId(int monsterId) => _guildRaidDataDic.FindRow(monsterId, static (row, monsterId) => row.monsterID == monsterId);

    /// <summary>Returns the reward for the highest attendance that was reached.</summary>
    public GuildDailyAttendData? GetGuildDailyAttendData(int attendCount) =>
        _guildDailyAttendDescDataList.FindRow(attendCount, static (row, attendCount) => row.attendCount <= attendCount);

    public GuildQuestData? GetGuildQuestData(int questId) => _guildQuestDataDic?.GetValueOrDefault(questId);
    /// <summary>
    /// Builds a new list on each call, so callers may sort or filter it, but the rows in it are
    /// still the shared ones.
    /// </summary>
    public List<GuildQuestData> GetGuildQuestDataList() => [.. _guildQuestDataDic?.Values ?? Enumerable.Empty<GuildQuestData>()];
}
