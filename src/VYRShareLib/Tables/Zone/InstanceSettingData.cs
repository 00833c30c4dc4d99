/*
 * Describes one instance zone as a table row: entry conditions, the goal that clears it, its time
 * limit and its rewards. The nested enumerations give the choices for some of these columns. The
 * methods only read the row, and its list columns can be null. The yes-or-no checks treat a null
 * list as empty, while the two list getters pass the null on to the caller.
 */
namespace VYRShareLib;

/// <summary>The settings of an instance, which is a zone that is created for each group.</summary>
[TableRecord]
public partial class InstanceSettingData
{
    public enum eDungeonType : byte
    {
        None = 0,
        WeekBoss = 1,
        WeekDungeon = 2,
        Tower = 3,
        LatiumDungeon = 4,
        BattleField = 5,
        RaidDungeon = 6,
        ReligionDungeon = 7,
        GuildDungeon = 8,
        PartyDugenon = 9,
        /// <summary>
        /// Written out because 10 has no name; without the number this value would become 10 and
        /// the two below would shift too.
        /// </summary>
        ColosseumDungeon = 11,
        SoloEvent = 12,
        WorldRaidBoss = 13,
    }

    /// <summary>
    /// Numbered by position from None = 0 to SoloEventTicket = 7, so a name inserted in the middle
    /// renumbers those after it.
    /// </summary>
    public enum eDugeonTicketType : byte { None, RaidTicket, DungeonTicket, TowerTicket, RaidPoint, GuildRaid, PartyDugeonTicket, SoloEventTicket }

    public enum eClearType : byte { None, TargetKill, TargetSurvival, ClearMonsterCount, AllKill, Colosseum }

    public enum eDifficult : byte { None, Easy, Normal, Hard }

    public enum ePCSurvivalFlag : byte { None, Die, AllDie }

    public enum eStageType : byte { None, Stage, Tower }

    /// <summary>The table that the spawn ids of a stage refer to.</summary>
    public enum eStageSpawnType { NormalSpawnData, ParentSpawnData }

    [Index(0), RefersTo("ZoneSettingData.zoneId")] public virtual short zoneId { get; set; }
    [Index(1)] public virtual eDungeonType dungeonType { get; set; }
    [Index(2)] public virtual int maxMember { get; set; } // 1 for a solo dungeon
    [Index(3)] public virtual int levelLimit { get; set; }
    [Index(4)] public virtual eDifficult difficult { get; set; }
    [Index(5)] public virtual byte clearTicket { get; set; }
    [Index(6)] public virtual eDugeonTicketType ticketType { get; set; }
    [Index(7)] public virtual int usePoint { get; set; }
    [Index(8)] public virtual eClearType clearType { get; set; }
    [Index(9)] public virtual int timeAttack { get; set; } // seconds
    [Index(10)] public virtual short week { get; set; } // 1 and 2 offence, 3 and 4 defence, 5 survival
    [Index(11), RefersTo("RewardData.rewardGroupId")] public virtual int rewardGroupId { get; set; }
    [Index(12), RefersTo("RewardData.rewardGroupId")] public virtual int failRewardGroupId { get; set; }
    [Index(13)] public virtual int randomRewardId { get; set; }
    [Index(14), RefersTo("BaseData.characterId")] public virtual List<int>? targetId { get; set; }
    [Index(15)] public virtual ePCSurvivalFlag PCSurvivalFlag { get; set; }
    [Index(16)] public virtual int clearMonsterCount { get; set; }
    [Index(17), RefersTo("BaseData.characterId")] public virtual int timeMonster { get; set; }
    [Index(18)] public virtual int plusTime { get; set; }
    [Index(19), RefersTo("RewardData.rewardGroupId")] public virtual List<int>? partyRewardId { get; set; } // for a party of one, of two ...
    [Index(20)] public virtual eStageType stageType { get; set; }
    [Index(21), RefersTo("RaidTable.raidId")] public virtual int raidId { get; set; }
    [Index(22), RefersTo("StatusEffect.id")] public virtual int enterStatusEffect { get; set; }
    [Index(23)] public virtual int createLimit { get; set; }
    [Index(24), RefersTo("ItemData.itemId")] public virtual List<int>? uiReward { get; set; }
    [Index(25), RefersTo("BaseData.characterId")] public virtual List<int>? ignoreMonsterCount { get; set; }

    public bool IsTarget(int target) => targetId?.Contains(target) ?? false;
    /// <summary>
    /// A row that leaves timeMonster at 0 matches a monsterId of 0.
    /// </summary>
    [PublicAPI] public bool IsTimeMonster(int monsterId) => monsterId == timeMonster;
    /// <summary>
    /// Entry n - 1 belongs to a party of n: with the list [501, 502], two members get 502, while
    /// zero or three get 0. A null list also gives 0, since comparing with a null Count is false
    /// and the index is then not evaluated.
    /// </summary>
    [PublicAPI] public int GetPartyRewardId(int memberCount) => memberCount > 0 && memberCount <= partyRewardId?.Count ? partyRewardId[memberCount - 1] : 0;
    /// <summary>
    /// Hands out the row's own list, not a copy, so a caller that changes it changes the row.
    /// </summary>
    public List<int>? GetUIRewardId() => uiReward;
    [PublicAPI] public List<int>? GetIgnoreMonsterCount() => ignoreMonsterCount;
    [PublicAPI] public bool IsIgnoreMonsterCount(int monsterId) => ignoreMonsterCount?.Contains(monsterId) ?? false;
}
