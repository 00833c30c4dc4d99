/*
 * Loads two tables from one file: raids by raidId and raid points by mobGrade. Read then attaches
 * to each raid the zone rows of its phases, and Check reports raids whose references lead nowhere.
 * The lookups by key return null for an unknown key, while the filters scan all raids and may
 * return an empty result.
 */
namespace VYRShareLib;

/// <summary>Holds the raids, and the raid points of monsters.</summary>
[TableRecord]
public partial class LoaderRaidTable : BaseLoader
{
    const string SourceFile = "RaidTable.json";

    [Index(0)] public virtual Dictionary<int, RaidTable>? _raidTableDict { get; set; }
    [Index(1)] public virtual Dictionary<short, RaidPointTable>? _raidPointTableDict { get; set; }

    public override void Read(string dataFilePath)
    {
        var file = dataFilePath + "/GameData/" + SourceFile;
        _raidTableDict = GetDataMap(file, nameof(RaidTable), (RaidTable row) => row.raidId);
        _raidPointTableDict = GetDataMap(file, nameof(RaidPointTable), (RaidPointTable row) => row.mobGrade);
        // Has to come after the raids are loaded, since it goes over them.
        SetPhaseZoneData();
    }

    /// <summary>
    /// Looks up each phase's zone by id and stores the result in the raid, even if it is null. The
    /// zones must therefore be available first; calling this again replaces the stored rows.
    /// </summary>
    public void SetPhaseZoneData()
    {
        foreach (var raid in Raids)
        {
            raid.SetPhase1ZoneData(GetZoneSettingData_inner(raid.phase1ZoneId));
            raid.SetPhase2ZoneData(GetZoneSettingData_inner(raid.phase2ZoneId));
            raid.SetPhase3ZoneData(GetZoneSettingData_inner(raid.phase3ZoneId));
        }
    }

    public override void Check()
    {
        foreach (var raid in Raids)
        {
            // Only the first phase must have a zone. The zones of phases 2 and 3 are not checked,
            // as a raid may have fewer phases.
            if (GetZoneSettingData_inner(raid.phase1ZoneId) == null)
                AddErrorMessage(SourceFile, $"The ZoneData of zoneId ({raid.phase1ZoneId}) does not exist");
            if (!DataManager.Instance.GetRewardArray(raid.rewardGroupId, eCharacterClassType.None).Any())
                AddErrorMessage(SourceFile, $"The RewardData of rewardsGroupId ({raid.rewardGroupId}) does not exist");
        }
    }

    public RaidTable? GetRaidTable(int raidId) => _raidTableDict?.GetValueOrDefault(raidId);
    [PublicAPI] public RaidPointTable? GetRaidPoint(short mobGrade) => _raidPointTableDict?.GetValueOrDefault(mobGrade);
    /// <summary>
    /// The limit is inclusive: level 50 gets a raid with levelLimit 50, but not one with 51.
    /// </summary>
    [PublicAPI] public RaidTable[] GetEnterableRaidTable(short level, short raidType) => [.. Raids.Where(raid => raid.levelLimit <= level && raid.raidType == raidType)];
    [PublicAPI] public List<RaidTable> GetRaidTables(short raidType) => [.. Raids.Where(raid => raid.raidType == raidType)];

    /// <summary>Whether a raid has its second phase in the zone <paramref name="raidId"/>, which is a zoneId.</summary>
    [PublicAPI] public bool IsPartyRaid(int raidId) => Raids.Any(raid => raid.phase2ZoneId == raidId);

    /// <summary>
    /// Stands in an empty sequence for a missing table, so the methods that loop or filter need no
    /// null check.
    /// </summary>
    IEnumerable<RaidTable> Raids => (_raidTableDict ?? []).Values;
}
