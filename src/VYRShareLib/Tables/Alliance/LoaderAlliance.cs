/*
 * Reads two tables from the same JSON file into dictionaries that are keyed by row id. Until the
 * dictionaries are filled, the lookups answer with null, 0 or an empty collection instead of
 * failing. Check goes over the loaded rows and collects error messages.
 */
namespace VYRShareLib;

/// <summary>Holds the noble titles, and the kinds of alliance members.</summary>
[TableRecord]
public partial class LoaderAlliance : BaseLoader
{
    [Index(0)] public virtual Dictionary<int, AllianceMemberData>? _allianceMemberDataDic { get; set; }
    [Index(1)] public virtual Dictionary<int, NobleTitleData>? _nobleTitleDataDic { get; set; }

    public override void Read(string dataFilePath)
    {
        VYRLog.Debug("Read AllianceData.json");
        var file = dataFilePath + "/GameData/AllianceData.json";
        ReadNobleData(file);
        ReadAllianceData(file);
    }

    void ReadNobleData(string file) => _nobleTitleDataDic = GetDataMap(file, "nobleTitleTable", (NobleTitleData row) => row.id);
    void ReadAllianceData(string file) => _allianceMemberDataDic = GetDataMap(file, "allianceMemberTable", (AllianceMemberData row) => row.id);

    /// <summary>Reports rows whose id differs from their key in the dictionary.</summary>
    public override void Check()
    {
        base.Check();
        // A row is reported when nothing is stored under its own id: a row with id 7 under key 5
        // is reported only if there is no key 7.
        foreach (var row in GetNobleDataDic().Values.Where(row => GetNobleTitleData(row.id) == null))
            AddErrorMessage("nobleTitle.json", $"id ({row.id}) is invalid");
        foreach (var row in (_allianceMemberDataDic ?? []).Values.Where(row => GetAllianceMemberData(row.id) == null))
            AddErrorMessage("AllianceMember.json", $"id ({row.id}) is invalid");
    }

    public NobleTitleData? GetNobleTitleData(int id) => _nobleTitleDataDic?.GetValueOrDefault(id);
    [PublicAPI] public NobleTitleData? GetNobleDatabyId(int Id) => GetNobleTitleData(Id);
    /// <summary>
    /// Without a table, each call gives a new empty dictionary, so rows added to it are lost.
    /// Otherwise callers get the loader's own dictionary, and their changes to it affect later
    /// lookups.
    /// </summary>
    public Dictionary<int, NobleTitleData> GetNobleDataDic() => _nobleTitleDataDic ?? [];
    public AllianceMemberData? GetAllianceMemberData(int id) => _allianceMemberDataDic?.GetValueOrDefault(id);
    /// <summary>
    /// The result 0 stands for an unknown id as well as for a title whose value is 0;
    /// GetNobleTitleData tells the two apart.
    /// </summary>
    [PublicAPI] public int GetNobleTitleNeedPoint(int id) => GetNobleTitleData(id)?.requireRenownPoint ?? 0;
    [PublicAPI] public int GetNobeTitleBuffSkill(int id) => GetNobleTitleData(id)?.buffSkill ?? 0;
    [PublicAPI] public int GetNobleTitleRewardGroupId(int id) => GetNobleTitleData(id)?.rewardGroupId ?? 0;

    /// <summary>Returns the reward groups of all noble titles.</summary>
    [PublicAPI] public List<int> GetAllianceAllEffectSkillId() => [.. GetNobleDataDic().Values.Select(row => row.rewardGroupId)];
}
