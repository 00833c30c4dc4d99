/*
 * Reads the five religion tables into dictionaries keyed by id and answers lookups on them. A
 * dictionary that was not loaded is null; lookups then return null or an empty collection.
 * GetReligionBuffSkill and GetRandomRevelationPb are the exceptions: they index directly, so an
 * unknown id throws. Revelations lead to quests through GetQuestId and to zones through
 * GetReligionZoneData, which also needs the religion and the believer's level.
 */
namespace VYRShareLib;

/// <summary>The religions, with their revelations, blessings, points and zones.</summary>
[TableRecord]
public partial class LoaderReligion : BaseLoader
{
    [Index(0)] public virtual Dictionary<int, ReligionData>? _religionData { get; set; }
    /// <summary>
    /// Keyed by revelationId, the id that the zone rows refer to.
    /// </summary>
    [Index(1)] public virtual Dictionary<int, ReligionAction>? _religionAction { get; set; }
    [Index(2)] public virtual Dictionary<int, ReligionBuffData>? _religionBuffData { get; set; }
    [Index(3)] public virtual Dictionary<int, ReligionPoint>? _religionPointData { get; set; }
    [Index(4)] public virtual Dictionary<int, ReligionZoneData>? _religionZoneData { get; set; }

    public override void Read(string dataFilePath)
    {
        var folder = dataFilePath + "/GameData/";
        _religionData = GetDataMap(folder + "religionData.json", "religionData", (ReligionData row) => row.religionId);
        _religionPointData = GetDataMap(folder + "religionPoint.json", "religionPoint", (ReligionPoint row) => row.religionPointId);
        _religionBuffData = GetDataMap(folder + "religionBuffData.json", "religionBuffData", (ReligionBuffData row) => row.buffId);
        _religionAction = GetDataMap(folder + "religionAction.json", "religionAction", (ReligionAction row) => row.revelationId);
        _religionZoneData = GetDataMap(folder + "religionZoneData.json", "religionZoneData", (ReligionZoneData row) => row.id);
    }

    /// <summary>
    /// Hands out the loader's own dictionary, so a change made by the caller would show in later
    /// lookups. Only an unloaded table gives a new, empty one.
    /// </summary>
    [PublicAPI] public Dictionary<int, ReligionData> GetReligionDataList() => _religionData ?? [];
    [PublicAPI] public ReligionData? GetReligionData(int religionId) => _religionData?.GetValueOrDefault(religionId);
    [PublicAPI] public ReligionPoint? GetReligionPointData(int religionPointId) => _religionPointData?.GetValueOrDefault(religionPointId);
    [PublicAPI] public ReligionBuffData? GetReligionBuffIDData(int id) => _religionBuffData?.GetValueOrDefault(id);

    /// <summary>Returns the status effect of a blessing. Throws if the blessing does not exist.</summary>
    [PublicAPI] public int GetReligionBuffSkill(int id) => (_religionBuffData ?? [])[id].buffskillEffectId;

    /// <summary>Returns the blessing with <paramref name="buffId"/>. Ignores the other parameters.</summary>
    [PublicAPI] public ReligionBuffData? GetReligionBuffIdData(int buffId, int religionId, int buffGroup, int buffskillEffectId, int buffPb) => GetReligionBuffIDData(buffId);

    /// <summary>Returns the religion's blessings of all groups up to <paramref name="buffGroup"/>.</summary>
    [PublicAPI]
    public IEnumerable<ReligionBuffData> GetReligionIdAndGroupIdData(int religionId, int buffGroup) =>
        (_religionBuffData ?? []).Values.Where(row => row.religionId == religionId && row.buffGroup <= buffGroup);

    /// <summary>
    /// Gives one entry per blessing, whatever its religion or group, so an effect shared by two
    /// blessings appears twice.
    /// </summary>
    [PublicAPI] public List<int> GetReligionAllEffectSkillId() => [.. (_religionBuffData ?? []).Values.Select(row => row.buffskillEffectId)];

    [PublicAPI] public Dictionary<int, ReligionAction> GetReligionRevelationData() => _religionAction ?? [];
    [PublicAPI] public ReligionAction? GetReligionRevelationIdData(int revelationId) => _religionAction?.GetValueOrDefault(revelationId);
    /// <summary>
    /// Null means either that the revelation is unknown or that it has no quests.
    /// </summary>
    [PublicAPI] public int[]? GetQuestId(int revelationId) => GetReligionRevelationIdData(revelationId)?.questId;

    /// <summary>Returns the probability of a revelation. Throws if the revelation does not exist.</summary>
    [PublicAPI] public int GetRandomRevelationPb(int revelationId) => GetReligionRevelationData()[revelationId].revelationPb;

    [PublicAPI] public Dictionary<int, ReligionZoneData> GetReligionZoneDataList() => _religionZoneData ?? [];

    /// <summary>Returns the zone for the level. Null unless exactly one fits.</summary>
    [PublicAPI]
    public ReligionZoneData? GetReligionZoneData(int religionId, short revelationType, int level)
    {
        // Two matches are enough to tell a unique row from an ambiguous one, so the search stops
        // there. With rows for levels 1 to 10 and 10 to 20, level 5 gives the first row, but level
        // 10 fits both and gives null, as does level 21, which fits none.
        var fitting = GetReligionZoneDataList().Values
            .Where(row => row.religionId == religionId && row.revelationId == revelationType && row.pcLevelMin <= level && level <= row.pcLevelMax).Take(2).ToArray();
        return fitting.Length == 1 ? fitting[0] : null;
    }
}
