/*
 * Checks three kinds of goals against the rows that make them possible: achievement ranks against
 * the points to be had, guild raids against the guild levels that name their zone, and party
 * dungeons against their mission steps. Add only collects rows, as each check needs several
 * tables. FindMistakes does the matching and must run after the last Add.
 */
using VYRShareLib;

namespace Builder.Tables;

/// <summary>Finds unreachable achievement ranks, and contradictions in guild raids and party dungeons.</summary>
sealed class ReachCheck
{
    /// <summary>
    /// Keeps one entry per achievement, so a group that two achievements share counts twice in the
    /// total.
    /// </summary>
    readonly List<(int Group, string Place)> _achievements = [];
    readonly List<(AchievementActivityRewardData Rank, string Place)> _ranks = [];
    readonly List<(GuildRaidData Raid, string Place)> _raids = [];
    readonly List<GuildLevelData> _guildLevels = [];

    /// <summary>Ids of the items that give achievement points.</summary>
    readonly HashSet<int> _pointItems = [];
    /// <summary>
    /// All item rewards are kept, because the items that give points may be read later than the
    /// rewards.
    /// </summary>
    readonly List<RewardData> _rewards = [];
    readonly List<(int Zone, string Place)> _partyDungeons = [];

    /// <summary>The zone of each dungeon stage and of each step of a mission.</summary>
    readonly List<int> _zonesOfStages = [], _zonesOfSteps = [];

    public void Add(TableRows table)
    {
        for (var i = 0; i < table.Rows.Length; i++)
        {
            var place = table.PlaceOf(i);
            switch (table.Rows.GetValue(i)!)
            {
                case AchievementData achievement: _achievements.Add((achievement.rewardGroupId, place)); break;
                case AchievementActivityRewardData rank: _ranks.Add((rank, place)); break;
                case GuildRaidData raid: _raids.Add((raid, place)); break;
                case GuildLevelData level: _guildLevels.Add(level); break;
                case ItemData { itemType: eItemType.achievementPoint } points: _pointItems.Add(points.itemId); break;
                case RewardData { rewardType: eRewardType.Item } reward: _rewards.Add(reward); break;
                case InstanceSettingData { dungeonType: InstanceSettingData.eDungeonType.PartyDugenon } dungeon: _partyDungeons.Add((dungeon.zoneId, place)); break;
                case StageTable stage: _zonesOfStages.Add(stage.zoneId); break;
                // For these rows, value1 is used as the zone id.
                case InstanceQuestData step: _zonesOfSteps.Add(step.value1); break;
            }
        }
    }

    public IEnumerable<string> FindMistakes()
    {
        // The lookup gives an empty sequence for a group without point items, so such achievements
        // add 0. If two achievements share a group worth 10 points, the total is 20: a rank at 20
        // passes and one at 21 is reported.
        var points = _rewards.Where(reward => _pointItems.Contains(reward.rewardId)).ToLookup(reward => reward.rewardGroupId, reward => (long)reward.rewardCount);
        var most = _achievements.Sum(achievement => points[achievement.Group].Sum());
        // For a raid, the first guild level that names its zone decides. If no level names the
        // zone, the comparison with null also differs, and the raid is reported.
        return
        [
            .. _ranks.Where(entry => entry.Rank.score > most).Select(entry => $"{entry.Place}: rank {entry.Rank.rank} asks for {entry.Rank.score} points, and all achievements give {most}"),
            .. _raids.Where(entry => _guildLevels.Find(level => level.raidZondId == entry.Raid.raidZoneID)?.guildLevel != entry.Raid.guildLevel)
                .Select(entry => $"{entry.Place}: no guild of level {entry.Raid.guildLevel} is told of the raid in zone {entry.Raid.raidZoneID}"),
            // A party dungeon's mission needs one step for each stage.
            .. from dungeon in _partyDungeons
               let stages = _zonesOfStages.Count(zone => zone == dungeon.Zone)
               let steps = _zonesOfSteps.Count(zone => zone == dungeon.Zone)
               where stages != steps
               select $"{dungeon.Place}: zone {dungeon.Zone} has {stages} stages, and its mission {steps} steps",
        ];
    }
}
