using VYRShareLib;

namespace LocalServer;

/// <summary>A guild's raid on a boss. Its time limit starts when the guild opens the raid.</summary>
sealed class GuildRaidRun : BossRun
{
    const double EndingSeconds = 60;
    const int LifePerLevel = 900;

    readonly SavedGuild _guild;

    GuildRaidRun(Zone copy, SavedGuild guild) : base(copy)
    {
        _guild = guild;
        var length = copy.Row.GetTimeAttack();
        var passed = (Server.Clock.LocalNow - guild.Record.raidOpenDate).TotalSeconds;
        SetTimeLimit(Math.Clamp(length - passed, 0, length));
        var bossSpawner = copy.Spawners.First(spawner => spawner.Row.spawnTargetKey is [var characterId] && copy.Row.IsTarget(characterId));
        // Stops the spawner, because Summon spawns the boss with the raid's level.
        bossSpawner.Stop();
        Summon(bossSpawner, (short)Row.monsterLevel, LifePerLevel);
    }

    GuildRaidData Row => ServerTables.All.loaderGuild.GetGuildRaidDataByZoneId(Zone.Id)!;

    public static new void Register(GameServer server)
    {
        server.Guilds.RaidOpened += guild => FindOrStartOpenRaid(server, guild);
        // Resumes the guild's open raid when a member logs in after a server restart.
        server.WentOnline += player => FindOrStartOpenRaid(server, server.Guilds.Of(player));
        server.Travel.OnFollow(eFollowType.Guild, (player, _) => Enter(player));
        server.Guilds.Left += (guild, charGuId) =>
        {
            if (server.FindPlayer(charGuId) is { IsInWorld: true, Zone.Instance: GuildRaidRun run } player && run._guild == guild)
                run.Expel(player);
        };
    }

    protected override eMailSubType MailType => eMailSubType.GuildRaid;

    protected override bool Admits(long charGuId) => Server.Guilds.Of(charGuId) == _guild;

    /// <summary>Recalculates the raid's end, because the raid's timer pauses while the computer sleeps.</summary>
    protected override void SetTimeLeft(SC_ZoneMySpawn spawn) => spawn.endDate = Server.Clock.LocalNow.AddSeconds(SecondsLeft);

    protected override void Begin() => CallHelpers(Server.Guilds.Online(_guild));

    protected override double Finish(bool isWon)
    {
        if (isWon)
        {
            // Must stay before GiveRewards, because the rewards depend on the ranks.
            Rank();
            GiveRewards(RollRaidReward);
            Zone.Send(new SC_ZonePhase { phase = eZoneState.GuildRaidClear, remainSec = EndingSeconds });
        }
        var guildExists = Server.Guilds.Find(_guild.Id) is not null;
        if (guildExists)
            Server.Guilds.EndRaid(_guild, isWon);
        DismissHelpers();
        // Seconds until the zone closes.
        return isWon ? EndingSeconds : GraceSeconds;
    }

    /// <summary>Returns the raid's instance. Null if the guild has no open raid.</summary>
    static GuildRaidRun? FindOrStartOpenRaid(GameServer server, SavedGuild? guild)
    {
        if (guild is null || guild.Record.raidZoneId == 0)
            return null;
        return server.Runs<GuildRaidRun>().FirstOrDefault(run => run._guild == guild)
            ?? new GuildRaidRun(server.World.OpenInstancedZone(guild.ServerGroupId, guild.Record.raidZoneId), guild);
    }

    static eCommonResult Enter(Player player)
    {
        if (FindOrStartOpenRaid(player.Server, player.Server.Guilds.Of(player)) is not { } run)
            return eCommonResult.InvalidGuildRaidZone;
        if (!DungeonEntry.IsInTown(player))
            return eCommonResult.NotGuildRaidDungeonEnter;
        if (run._guild.Member(player.Id)!.accumContribute < ServerTables.Constants.guildRaidEnterContribute)
            return eCommonResult.CannotEnoughAccunContributeToEnter;
        var result = DungeonEntry.Check(player, run.Zone.Row);
        return result == eCommonResult.Success ? DungeonEntry.Grant(player, run) : result;
    }

    /// <summary>Rolls a player's reward, with the boss's drops for the best players. Announces rare drops.</summary>
    List<ItemIdCountPair> RollRaidReward(Actor fighter)
    {
        var raid = Row;
        var reward = (raid.rewardItemIDs ?? []).Zip(raid.rewardItemCounts ?? [], (itemId, count) => new ItemIdCountPair(itemId, count)).ToList();
        var isAmongBest = TallyOf(fighter) is { } tally && tally.Row.rank <= raid.raidContributeRanking && tally.Percent >= raid.raidContributeDamageRate;
        if (!isAmongBest)
            return reward;
        var treasure = Goods.Drops(fighter, Boss!);
        if (fighter is { IsSpawned: true, Player: { } player })
            RareFindAnnouncer.AnnounceDrops(player, treasure, eChatSubType.GuildRaid);
        return [.. reward, .. treasure];
    }
}
