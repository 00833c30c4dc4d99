/*
 * Wraps one row of the raid table for the UI and the entry checks. The manager builds one object
 * per row at install and keeps it, so only isOpen changes: SetGuildRaidOpen sets it, and CloseAll
 * clears it through Reset. Names and texts are looked up at each read, while reward counts and the
 * required guild level are computed once in the constructor.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

public partial class GuildRaidManager
{
    /// <summary>A row of the raid table, and whether the player's guild has opened the raid.</summary>
    public class GuildRaidInfo(GuildRaidData row)
    {
        public const int RequirGuildMasterLevelForOpen = 40;

        public bool isOpen { get; set; }

        public GuildRaidData guildRaidData => row;
        public int raidID => row.id;
        public int raidZoneID => row.raidZoneID;
        public string raidMonsterName => DungeonUtil.NameOf(row.monsterID);
        public uint monsterLevel => Unsigned(row.monsterLevel);
        public uint raidMonsterLevel => monsterLevel;
        public int[] rewardItemIDs => row.rewardItemIDs ?? [];
        /// <summary>
        /// A null array becomes an empty one, and negative counts become 0.
        /// </summary>
        public uint[] rewardItemCounts { get; } = Array.ConvertAll(row.rewardItemCounts ?? [], Unsigned);
        public string raidInfoDesc => Localization.Format(row.raidInfoDescTextKey!, row.raidContributeRanking, row.raidContributeDamageRate);
        public int materialItemID => row.materialItemID;
        public uint materialItemCount => Unsigned(row.materialItemCount);
        public string? monsterImgPath => row.monsterImgPath;
        public string? uiBtnLabelText => Localization.Get(row.uiBtnLabelTextKey);

        /// <summary>Guild level that unlocks the raid, or 0 if no level does.</summary>
        public uint requirGuildLevelForJoin { get; } =
            Unsigned(DataManager.Instance.loaderGuild.GetGuildLevelDatas().FirstOrDefault(level => level.Value.raidZondId == row.raidZoneID).Key);

        public void Reset() => isOpen = false;

        /// <summary>
        /// Clamps before the cast, because an unchecked cast would turn -1 into 4294967295.
        /// </summary>
        static uint Unsigned(int value) => (uint)Math.Max(0, value);
    }
}
