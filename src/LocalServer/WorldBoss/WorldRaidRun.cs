/*
 * Runs the raid in two phases, driven by the event schedule. During the entry event, Enter opens
 * one instanced zone per server group and sends later players into the same run. The spawn event
 * then makes StartBattle summon the boss in each run, and its end ends the runs as lost. Finish
 * ranks and rewards the fighters and keeps the result, which TellResultAgain can repeat for a
 * while.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>A server group's raid on the boss of the day. One event of the calendar lets fighters in, the next brings the boss.</summary>
sealed class WorldRaidRun : BossRun
{
    const int LifePerLevel = 1500;

    static readonly eEventType[] BattleEvents = [eEventType.WorldBossRaidStartForSpawn, eEventType.WorldBossRaidStartForNotify];

    readonly WorldBossData _boss;
    SC_WorldBossRaidResult? _result;
    double _resultEndsAt;

    WorldRaidRun(Zone copy, WorldBossData boss, RunningEvent opening) : base(copy)
    {
        _boss = boss;
        // The zone has already started its self-starting spawners. Stops those with a target key,
        // as StartBattle summons the boss; without keys, Any yields null and the spawner goes on.
        foreach (var spawner in copy.Spawners.Where(spawner => spawner.Row.spawnTargetKey?.Any(copy.Row.IsTarget) == true))
            spawner.Stop();
        // Covers the rest of the entry event plus the zone's time attack, until StartBattle sets
        // the battle's own length: 600 s and 1800 s give 2400.
        Limit((opening.End - Server.Clock.LocalNow).TotalSeconds + copy.Row.GetTimeAttack());
    }

    public static new void Register(GameServer server)
    {
        foreach (var type in BattleEvents.Append(eEventType.WorldBossRaidEnter))
            server.Schedule.Announce(type);
        server.InZone<CS_WorldBossRaidInfo, SC_WorldBossRaidInfo>((_, _) => new() { dataId = BossOfTheDay(server).id });
        server.Travel.OnMove(eZoneMoveType.WorldBossRaid, (player, _) => Enter(player));
        server.Schedule.Started += started => AtBattleEvent(server, started, run => run.StartBattle(started));
        server.Schedule.Ended += ended => AtBattleEvent(server, ended, run => run.End(isWon: false));
    }

    protected override void Begin() =>
        CallHelpers(Server.PlayersOn(Zone.ServerGroupId).Where(player => player.Character.Info.level >= ServerTables.Constants.WorldBossJoinLevel));

    protected override double Finish(bool isWon)
    {
        // Comes before HandOut, as ShareOf reads the rank from the tally.
        var table = Rank();
        HandOut(fighter => ShareOf(fighter, isWon));
        Zone.Send(_result = new SC_WorldBossRaidResult { isClear = isWon, resultList = table });
        _resultEndsAt = Zone.Now + ServerTables.Constants.WorldBossAutoLogOut;
        DismissHelpers();
        // Else the button would count on for a boss that is dead.
        if (isWon && !Server.Runs<WorldRaidRun>().Any())
            foreach (var battle in Server.Schedule.Running.Where(running => BattleEvents.Contains(running.Row.eventType)).ToList())
                Server.Schedule.End(battle.Row.Id);
        return ServerTables.Constants.WorldBossAutoLogOut + Grace;
    }

    /// <summary>His client counts the table's time from its start.</summary>
    protected override bool TellResultAgain(Player player)
    {
        // The deadline is 0 until Finish sets it with _result, so _result is not null below.
        // Sending again does not move it: of 60 s, a player at 59 still gets the table, at 60 no
        // more.
        if (Zone.Now >= _resultEndsAt)
            return false;
        player.Send(_result!);
        Close(ServerTables.Constants.WorldBossAutoLogOut + Grace);
        return true;
    }

    static void AtBattleEvent(GameServer server, RunningEvent running, Action<WorldRaidRun> act)
    {
        // Only this type drives the runs; the other battle event starts and ends nothing here.
        // ToList copies the runs, so that act may change their number.
        if (running.Row.eventType == eEventType.WorldBossRaidStartForSpawn)
            server.Runs<WorldRaidRun>().ToList().ForEach(act);
    }

    static WorldBossData BossOfTheDay(GameServer server)
    {
        var turns = ServerTables.All.GetWorldBossDataList().OrderBy(boss => boss.order).ToList();
        // Takes the bosses in turn, one a day: with 3 bosses, day 739000 leaves 1 and gives the
        // second. Needs at least one boss.
        return turns[DateOnly.FromDateTime(server.Schedule.Today).DayNumber % turns.Count];
    }

    static eCommonResult Enter(Player player)
    {
        var server = player.Server;
        var boss = BossOfTheDay(player.Server);
        if (server.Schedule.FindRunning(eEventType.WorldBossRaidEnter) is not { } opening)
            return eCommonResult.WorldBossRaidEnterEventOff;
        if (player.Character.Info.level < ServerTables.Constants.WorldBossJoinLevel)
            return eCommonResult.LimitLevel;
        if (!DungeonEntry.IsInTown(player))
            return eCommonResult.NotInstanceDungeonEnter;
        var refusal = DungeonEntry.Check(player, ServerTables.All.GetZoneSettingData(boss.zoneId)!);
        if (refusal != eCommonResult.Success)
            return refusal;
        var run = server.Runs<WorldRaidRun>().FirstOrDefault(run => run.Zone.ServerGroupId == player.ServerGroupId)
            ?? new WorldRaidRun(server.World.OpenInstancedZone(player.ServerGroupId, boss.zoneId), boss, opening);
        return run.Zone.Players.Count < run.Zone.Row.GetMaxMember() ? DungeonEntry.Grant(player, run) : eCommonResult.LimitMember;
    }

    void StartBattle(RunningEvent battle)
    {
        Limit((battle.End - battle.Start).TotalSeconds);
        if (Boss is null)
            Summon(Zone.FindSpawner(_boss.spawnerId)!, (short)_boss.worldBossLevel, LifePerLevel);
    }

    /// <summary>Of the first condition that is met, a fighter gets the first reward that his place or share earns.</summary>
    List<ItemIdCountPair> ShareOf(Actor fighter, bool isWon)
    {
        var rewards = ServerTables.All.loaderReward;
        var tally = TallyOf(fighter);
        // Rounds the loss up, as the division rounds the remaining life down: 2999 of 10000 leaves
        // 29, so 71 is lost. 100L keeps the product from overflowing an int.
        var lostPercent = Boss is null ? 0 : 100 - 100L * Boss.Record.currentHP / Boss.Record.maxHP;
        // Find takes the first match, so row order matters: with 50 before 80, a boss down 90
        // percent pays by the 50 row.
        var met = rewards.GetWorldBossRewardCondition(_boss.worldBossGroup)
            ?.Find(rule => rule.ConditionType == eWorldBossRewardConditionType.Kill ? isWon : lostPercent >= rule.ConditionValue);
        if (met is null || tally is not { Row.totalPoint: > 0 })
            return [];
        // A rank must not exceed the prize's value, a share must reach it: with prizes for ranks 3
        // and 10, rank 4 gets the second.
        var earned = rewards.GetWorldBossRewardGroup(met.WorldBossRewardGroupID)
            ?.Find(prize => prize.GiveType == eWorldBossRewardGiveType.ContributionRank ? tally.Row.rank <= prize.GiveValue : tally.Percent >= prize.GiveValue);
        return RewardOf(fighter, earned?.Reward ?? 0);
    }
}
