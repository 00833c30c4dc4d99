/*
 * Runs one instanced raid for each server group, driven by scheduled events. While the
 * WorldBossRaidEnter event runs, Enter opens the group's raid or joins the one that exists. The
 * start of WorldBossRaidStartForSpawn makes StartBattle summon the boss, and its end makes the
 * raid count as lost. Finish ranks and rewards the fighters and keeps the result, which
 * ResendResult shows to players who return before it expires.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>A server group's raid on the boss of the day.</summary>
sealed class WorldRaidRun : BossRun
{
    const int LifePerLevel = 1500;

    static readonly eEventType[] BattleEvents = [eEventType.WorldBossRaidStartForSpawn, eEventType.WorldBossRaidStartForNotify];

    readonly WorldBossData _boss;
    /// <summary>
    /// Null until Finish sets it. Until then, _resultEndsAt is 0, so ResendResult returns false
    /// before it reads the result.
    /// </summary>
    SC_WorldBossRaidResult? _result;
    double _resultEndsAt;

    WorldRaidRun(Zone copy, WorldBossData boss, RunningEvent opening) : base(copy)
    {
        _boss = boss;
        // Stops the spawners of the zone's targets, so that they don't spawn while players gather.
        // StartBattle summons the boss later.
        foreach (var spawner in copy.Spawners.Where(spawner => spawner.Row.spawnTargetKey?.Any(copy.Row.IsTarget) == true))
            spawner.Stop();
        // Covers the wait for the battle: with 300 seconds of entry left and a time attack of
        // 1800, the limit is 2100 seconds. StartBattle replaces it.
        SetTimeLimit((opening.End - Server.Clock.LocalNow).TotalSeconds + copy.Row.GetTimeAttack());
    }

    public static new void Register(GameServer server)
    {
        foreach (var type in BattleEvents.Append(eEventType.WorldBossRaidEnter))
            server.Schedule.Announce(type);
        server.InZone<CS_WorldBossRaidInfo, SC_WorldBossRaidInfo>((_, _) => new() { dataId = BossOfTheDay(server).id });
        server.Travel.OnMove(eZoneMoveType.WorldBossRaid, (player, _) => Enter(player));
        server.Schedule.Started += started => RunsIn(server, started).ForEach(run => run.StartBattle(started));
        // A raid that is still running when the battle event ends has not been won.
        server.Schedule.Ended += ended => RunsIn(server, ended).ForEach(run => run.End(isWon: false));
    }

    protected override void Begin() =>
        CallHelpers(Server.PlayersOn(Zone.ServerGroupId).Where(player => player.Character.Info.level >= ServerTables.Constants.WorldBossJoinLevel));

    protected override double Finish(bool isWon)
    {
        // Ranks the players before GiveRewards, because the rewards depend on the ranks.
        var ranked = Rank();
        GiveRewards(fighter => RaidRewardOf(fighter, isWon));
        _result = new SC_WorldBossRaidResult { isClear = isWon, resultList = ranked };
        _resultEndsAt = Zone.Now + ServerTables.Constants.WorldBossAutoLogOut;
        Zone.Send(_result);
        DismissHelpers();
        // The events are shared by the raids of all server groups, so they must go on while
        // another raid is being fought.
        var isLastRaid = !Server.Runs<WorldRaidRun>().Any(); // Runs leaves out this raid, which is over
        // Ends the raid's events early, so that the clients' raid button stops its countdown.
        if (isWon && isLastRaid)
        {
            // ToList copies the matches first, because ending an event may change the running
            // events during the loop.
            foreach (var battle in Server.Schedule.Running.Where(running => BattleEvents.Contains(running.Row.eventType)).ToList())
                Server.Schedule.End(battle.Row.Id);
        }
        return ServerTables.Constants.WorldBossAutoLogOut + GraceSeconds;
    }

    /// <summary>Sends the result to a returning player, and postpones the zone's closing. False if the result is no longer shown.</summary>
    protected override bool ResendResult(Player player)
    {
        if (Zone.Now >= _resultEndsAt)
            return false;
        player.Send(_result!);
        // Restarts the full closing delay, so the returning player also has time to read the
        // result.
        CloseAfter(ServerTables.Constants.WorldBossAutoLogOut + GraceSeconds);
        return true;
    }

    /// <summary>Returns the running raids. Empty unless the event spawns the world boss.</summary>
    static List<WorldRaidRun> RunsIn(GameServer server, RunningEvent battle) =>
        battle.Row.eventType == eEventType.WorldBossRaidStartForSpawn ? [.. server.Runs<WorldRaidRun>()] : [];

    static WorldBossData BossOfTheDay(GameServer server)
    {
        var bosses = ServerTables.All.GetWorldBossDataList().OrderBy(boss => boss.order).ToList();
        // Moves on by one boss a day in the table's order, and starts over after the last. With 3
        // bosses, day number 739,000 leaves remainder 1 and selects the second. The table must not
        // be empty.
        return bosses[DateOnly.FromDateTime(server.Schedule.Today).DayNumber % bosses.Count];
    }

    static eCommonResult Enter(Player player)
    {
        var server = player.Server;
        var boss = BossOfTheDay(server);
        if (server.Schedule.FindRunning(eEventType.WorldBossRaidEnter) is not { } opening)
            return eCommonResult.WorldBossRaidEnterEventOff;
        if (player.Character.Info.level < ServerTables.Constants.WorldBossJoinLevel)
            return eCommonResult.LimitLevel;
        // Players can enter from a town only.
        if (!DungeonEntry.IsInTown(player))
            return eCommonResult.NotInstanceDungeonEnter;
        var result = DungeonEntry.Check(player, ServerTables.All.GetZoneSettingData(boss.zoneId)!);
        if (result != eCommonResult.Success)
            return result;
        // Reuses the group's raid if there is one, so that its players meet in the same copy of
        // the zone.
        var run = server.Runs<WorldRaidRun>().FirstOrDefault(run => run.Zone.ServerGroupId == player.ServerGroupId)
            ?? new WorldRaidRun(server.World.OpenInstancedZone(player.ServerGroupId, boss.zoneId), boss, opening);
        return run.Zone.Players.Count < run.Zone.Row.GetMaxMember() ? DungeonEntry.Grant(player, run) : eCommonResult.LimitMember;
    }

    void StartBattle(RunningEvent battle)
    {
        // From now on, the limit is the length of the battle event, whatever was left of the
        // waiting time.
        SetTimeLimit((battle.End - battle.Start).TotalSeconds);
        // Summons the boss just once, even if a battle event starts again during the same raid.
        if (Boss is null)
            Summon(Zone.FindSpawner(_boss.spawnerId)!, (short)_boss.worldBossLevel, LifePerLevel);
    }

    /// <summary>Returns a player's reward. It depends on the result of the raid and on the player's contribution.</summary>
    List<ItemIdCountPair> RaidRewardOf(Actor fighter, bool isWon)
    {
        // Fighters without contribution points get nothing, even if the raid is won.
        if (TallyOf(fighter) is not { Row.totalPoint: > 0 } tally)
            return [];
        var tables = ServerTables.All.loaderReward;
        // The share of life lost, in whole percent. The division rounds down, so the loss rounds
        // up: 1000 of 3000 life left gives 100 - 33 = 67. 100L makes the product a long, and a
        // raid without a boss counts as 0.
        var lostPercent = Boss is null ? 0 : 100 - 100L * Boss.Record.currentHP / Boss.Record.maxHP;
        // Find returns the first condition that is met, so the table's order decides when several
        // apply, for example 30 and 60 percent at a loss of 67.
        var condition = tables.GetWorldBossRewardCondition(_boss.worldBossGroup)?.Find(IsMet);
        if (condition is null)
            return [];
        var reward = tables.GetWorldBossRewardGroup(condition.WorldBossRewardGroupID)?.Find(IsEarned);
        // If no contribution tier matches, the reward id is 0.
        return RewardOf(fighter, reward?.Reward ?? 0);

        bool IsMet(WorldBossReward condition) =>
            condition.ConditionType == eWorldBossRewardConditionType.Kill ? isWon : lostPercent >= condition.ConditionValue;

        // Ranks count downwards and percentages upwards: a GiveValue of 3 covers ranks 1 to 3, or
        // contributions of 3 percent and more. Again, the first match wins.
        bool IsEarned(WorldBossRewardGroup reward) =>
            reward.GiveType == eWorldBossRewardGiveType.ContributionRank ? tally.Row.rank <= reward.GiveValue : tally.Percent >= reward.GiveValue;
    }
}
