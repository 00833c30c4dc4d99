/*
 * Keeps the daily quests that a guild's members advance together, and the attendance and
 * contribution that go with them. Player events arrive in Register, pass through Count, which
 * picks the matching quests, and end in Advance, which stores the progress on the guild and
 * announces completion. Progress belongs to the guild, but claims and the attendance gift are
 * recorded on the account. List shows both sides to the client, and Claim pays out a finished
 * quest.
 */
using VYRShareLib;
using static VYRShareLib.SC_ItemObtain;

namespace LocalServer;

/// <summary>Handles daily attendance, contribution, and the daily quests that all members advance together.</summary>
public static class GuildQuests
{
    /// <summary>
    /// AnyId in a quest's questCompleteId matches every target. The last three are the states sent
    /// to the client.
    /// </summary>
    const int AnyId = 999, AttendContribution = 100, InProgress = 0, Completed = 1, Claimed = 2;

    static List<GuildQuestData> Rows => ServerTables.All.loaderGuild.GetGuildQuestDataList();

    public static void Register(GameServer server)
    {
        server.InZone<CS_GuildQuestList, SC_GuildQuestList>((player, _) => List(player));
        server.InZone<CS_GuildQuestReward, SC_GuildQuestReward>((player, request) => new() { questId = request.questId, result = Claim(player, request.questId) });
        server.Guilds.OnCommand(eGuildCommand.Attend, right: null, Attend);
        server.Schedule.DayTurned += SendNewDay;

        server.PlayerEvents.On(PlayerEventKind.Gained, CountGain);
        server.PlayerEvents.On(PlayerEventKind.Killed, CountKill);
        // Success and failure go to the same handler, because the quest counts attempts.
        server.PlayerEvents.On(PlayerEventKind.Enchanted, CountEnchanting);
        server.PlayerEvents.On(PlayerEventKind.FailedToEnchant, CountEnchanting);
        // The event carries a zone's id, but these quests are defined by the type of dungeon, so
        // the id is translated first.
        server.PlayerEvents.On(PlayerEventKind.ClearedDungeon, playerEvent =>
            Count(playerEvent.Player, eQuestType.DungeonClearType, (int)ServerTables.All.GetZoneSettingData(playerEvent.Id)!.GetDungeonType()));
        server.PlayerEvents.On(PlayerEventKind.Crafted, playerEvent => Count(playerEvent.Player, eQuestType.CraftItem, playerEvent.Id, playerEvent.Count));
    }

    /// <summary>Advances the guild's quests of the given type whose target is <paramref name="id"/> or any id.</summary>
    public static void Count(Player player, eQuestType type, int id, long count = 1)
    {
        if (player.Server.Guilds.Of(player) is not { } guild)
            return;
        // One event can advance several quests, for example one for this very target and one for
        // any target.
        foreach (var row in Rows.Where(row => row.questType == (int)type && (row.questCompleteId == AnyId || row.questCompleteId == id)))
            Advance(player.Server.Guilds, guild, row, count);
    }

    /// <summary>
    /// Adds to a quest's progress, up to the amount it needs, and saves the guild. With 45 of 50
    /// done, a count of 10 gives 50, not 55, and tells the members. Later calls stop at the first
    /// check, so the message isn't repeated.
    /// </summary>
    public static void Advance(Guilds guilds, SavedGuild guild, GuildQuestData quest, long count)
    {
        if (IsDone(guild, quest))
            return;
        guild.QuestProgress[quest.questId] = Math.Min(quest.questCompleteValue, guild.QuestProgress.GetValueOrDefault(quest.questId) + count);
        guilds.Save(guild);
        if (IsDone(guild, quest))
            guilds.Tell(guild, new SC_GuildQuestCompleted { questId = quest.questId });
    }

    /// <summary>
    /// A quest without stored progress counts as 0.
    /// </summary>
    static bool IsDone(SavedGuild guild, GuildQuestData quest) => guild.QuestProgress.GetValueOrDefault(quest.questId) >= quest.questCompleteValue;

    /// <summary>
    /// Compares days instead of keeping a flag, so a claim from an earlier day no longer counts and
    /// needn't be cleared. The record is on the account, so one character's claim also counts for
    /// the others.
    /// </summary>
    static bool HasClaimed(Player player, int questId) => player.Account.GuildQuestClaims.GetValueOrDefault(questId) == player.Server.Schedule.Today;

    /// <summary>Counts attempts to enchant items other than shards. Protected failures do not count.</summary>
    static void CountEnchanting(PlayerEvent playerEvent)
    {
        if (!ServerTables.All.GetItemData(playerEvent.Id)!.IsShard())
            Count(playerEvent.Player, eQuestType.EnchantItemTryCount, playerEvent.Id);
    }

    static void CountKill(PlayerEvent playerEvent)
    {
        // The comparison with true also rejects a kill without a target.
        if (playerEvent.Target?.Ai.IsMonster() != true)
            return;
        // One kill counts twice: by the monster's id for Hunt quests, and by its grade for
        // HuntByMobGrade quests.
        Count(playerEvent.Player, eQuestType.Hunt, playerEvent.Id);
        Count(playerEvent.Player, eQuestType.HuntByMobGrade, playerEvent.Target.Ai.GetMobGrade());
    }

    /// <summary>
    /// Gold and experience arrive as items with special ids, and advance quests. The contribution
    /// item advances no quest here: its amount is credited to the guild and the member, and is
    /// ignored if the player has no guild.
    /// </summary>
    static void CountGain(PlayerEvent playerEvent)
    {
        var player = playerEvent.Player;
        var constants = ServerTables.Constants;
        if (playerEvent.Id == constants.goldItemId)
            Count(player, eQuestType.GetGold, playerEvent.Id, playerEvent.Count);
        else if (playerEvent.Id == constants.expItemId)
            Count(player, eQuestType.GainExp, playerEvent.Id, playerEvent.Count);
        else if (playerEvent.Id == constants.contributeItemId && player.Server.Guilds.Of(player) is { } guild)
            player.Server.Guilds.Contribute(guild, guild.Member(player.Id)!, playerEvent.Count);
    }

    /// <summary>
    /// The quest list holds the guild's shared progress, and its states are InProgress or
    /// Completed. Claimed appears just in the member list, which contains this player's claimed
    /// quests and nothing of the other members.
    /// </summary>
    static SC_GuildQuestList List(Player player)
    {
        if (player.Server.Guilds.Of(player) is not { } guild)
            return new() { result = eCommonResult.NoGuildJoined };
        var claimed = Rows.FindAll(row => HasClaimed(player, row.questId));
        return new()
        {
            questList = Rows.ConvertAll(row => new GuildQuest
            {
                questId = row.questId,
                progressCount = guild.QuestProgress.GetValueOrDefault(row.questId),
                state = IsDone(guild, row) ? Completed : InProgress,
            }),
            memberList = claimed.ConvertAll(row => new GuildMemberQuest { charGuId = player.Id, questId = row.questId, state = Claimed }),
        };
    }

    static eCommonResult Claim(Player player, int questId)
    {
        if (player.Server.Guilds.Of(player) is not { } guild)
            return eCommonResult.NoGuildJoined;
        // An unknown quest and an unfinished one get the same error.
        if (ServerTables.All.loaderGuild.GetGuildQuestData(questId) is not { } quest || !IsDone(guild, quest))
            return eCommonResult.NotHaveQuest;
        if (HasClaimed(player, questId))
            return eCommonResult.AlreadyCompleted;
        // Recorded before the reward is given, so a repeated request is turned down as
        // AlreadyCompleted.
        player.Account.GuildQuestClaims[questId] = guild.Day;
        Goods.Give(player, eObtainType.GuildQuest, Goods.Reward(player, quest.rewardGroupId));
        return eCommonResult.Success;
    }

    /// <summary>
    /// Both the character and the account must be new to the day: the second test stops another
    /// character of the same account from collecting the gift again. The player must be a full
    /// member, or the lookup fails on null.
    /// </summary>
    public static bool MayAttend(Player player, SavedGuild guild) => guild.Member(player.Id)!.lastAttendDate < guild.Day && player.Account.GuildGiftDay != guild.Day;

    static eCommonResult Attend(GuildCommand order)
    {
        var player = order.Player;
        var guild = order.Guild;
        if (!MayAttend(player, guild))
            return eCommonResult.AlreadyGuildAttend;
        order.Member.lastAttendDate = player.Server.Clock.LocalNow;
        player.Account.GuildGiftDay = guild.Day;
        // The gift depends on lastAttendCount, not on the attendCount raised below, so attending
        // now doesn't change one's own gift. Without a matching row, the contribution item is
        // still given.
        var rewards = ServerTables.All.loaderGuild.GetGuildDailyAttendData(guild.Record.lastAttendCount)?.Rewards() ?? [];
        Goods.Give(player, eObtainType.GuildQuest, [.. rewards, new ItemIdCountPair(ServerTables.Constants.contributeItemId, AttendContribution)]);
        // Attendance has no target, so it passes 0. It matches quests whose target is 0 or AnyId.
        Count(player, eQuestType.GuildAttendance, id: 0);
        // Sent after Count, so that the list includes this attendance.
        player.Send(List(player));
        return order.Change(record => record.attendCount++);
    }

    /// <summary>
    /// Sends the guild and the quest list again when the day turns, so that the client replaces
    /// yesterday's. Players who aren't in play or have no guild are skipped.
    /// </summary>
    static void SendNewDay(Player player)
    {
        var guilds = player.Server.Guilds;
        var hasSpawned = guilds.FindInPlay(player.Id) is not null;
        if (!hasSpawned || guilds.Of(player) is not { } guild)
            return;
        player.Send(new SC_GuildInfo { guild = guilds.Describe(guild), relationList = guilds.DescribeRelations(guild), update = true });
        player.Send(List(player));
    }
}
