using VYRShareLib;

namespace LocalServer;

/// <summary>A raid of many players on one boss. Measures each player's damage.</summary>
abstract class BossRun : Instance
{
    /// <summary>One player's results. They are stored by the player's name, because each reconnect creates a new <see cref="Player"/>.</summary>
    protected sealed class Tally(WorldBossRaidResult row)
    {
        public WorldBossRaidResult Row => row;

        /// <summary>Damage dealt by this player, in percent of all players' damage.</summary>
        public double Percent { get; set; }
    }

    const int MostHelpers = 5;
    const double RallySeconds = 3;

    /// <summary>Boss stats that scale with the raid's level, each with an additional factor.</summary>
    static readonly (eStat, int Times)[] RaidStats = [(eStat.HitRate, 1), (eStat.Def, 1), (eStat.DmgMin, 2), (eStat.DmgMax, 2)];

    readonly Dictionary<string, Tally> _tallies = [];

    protected BossRun(Zone copy) : base(copy) => copy.KeepEmptySeconds = double.MaxValue;

    protected Actor? Boss { get; private set; }

    /// <summary>The boss keeps its wounds after a fight, because dead players can revive and return.</summary>
    public override bool KeepsWounds => true;

    protected override void OnPlayerEntered(Player player)
    {
        var ai = player.Actor.Ai;
        _tallies.TryAdd(player.Name, new(new() { charName = player.Name, charId = ai.charId, level = ai.level, guildName = ai.guildName, guildEmblem = ai.emblemId }));
    }

    protected override void OnStruck(Actor attacker, Actor victim, int amount)
    {
        if (victim == Boss && TallyOf(attacker) is { } tally)
            tally.Row.totalPoint += amount;
    }

    protected override void OnDeath(Actor victim)
    {
        if (TallyOf(victim) is { } tally)
            tally.Row.deathCount++;
        else if (victim == Boss)
            End(isWon: true);
    }

    protected Tally? TallyOf(Actor fighter) => fighter.Player is null ? null : _tallies.GetValueOrDefault(fighter.Record.name!);

    /// <summary>Spawns the boss at <paramref name="level"/>, with <paramref name="lifePerLevel"/> maximum HP per level. Makes idle bots attack it.</summary>
    protected void Summon(Spawner spawner, short level, int lifePerLevel)
    {
        Boss = spawner.Spawn(spawner.Row.spawnTargetKey![0]);
        var ai = Boss.Ai;
        var bonus = new Stat();
        foreach (var (stat, times) in RaidStats)
        {
            // With this bonus, the stat becomes ai.GetStat(stat) * times * level / ai.level.
            bonus.AddStatUnit(stat, ai.GetStat(stat) * (level * times - ai.level) / ai.level);
        }
        bonus.AddStatUnit(eStat.HpMax, level * lifePerLevel - Boss.Record.maxHP);
        ai.AddStat(bonus);
        ai.SetLevel(level);
        // Must follow AddStat, which changes maxHP.
        ai.SetCurrentHP(Boss.Record.maxHP);
        SendHelpersAtBoss();
    }

    /// <summary>Makes idle bots attack the boss. Repeats itself, because bots that died revive at the entrance.</summary>
    void SendHelpersAtBoss()
    {
        foreach (var player in Fighters)
        {
            if (player is { BotPlayer: { Foe: null } helper, Actor.IsFitToFight: true })
                helper.Foe = Boss;
        }
        After(RallySeconds, SendHelpersAtBoss);
    }

    /// <summary>Brings up to <see cref="MostHelpers"/> idle bots into the raid, those of the highest level first.</summary>
    protected void CallHelpers(IEnumerable<Player> players)
    {
        foreach (var helper in players.Where(IsIdle).OrderByDescending(player => player.Character.Info.level).Take(MostHelpers).ToList())
            helper.BotPlayer!.GoTo(Entrance);
    }

    bool IsIdle(Player player) => player is { BotPlayer: not null, IsInWorld: true, Zone.IsInstanced: false } && Server.Parties.Of(player) is null;

    protected void DismissHelpers()
    {
        foreach (var player in Fighters)
            player.BotPlayer?.GoHome();
    }

    /// <summary>Ranks the players by damage, and sets each player's <see cref="Tally.Percent"/>. Returns the ranking, best first.</summary>
    protected List<WorldBossRaidResult> Rank()
    {
        var ranked = _tallies.Values.OrderByDescending(tally => tally.Row.totalPoint).ToList();
        var allDamage = Math.Max(1, ranked.Sum(tally => (long)tally.Row.totalPoint));
        foreach (var (index, tally) in ranked.Index())
        {
            tally.Row.rank = (short)(index + 1);
            tally.Percent = 100.0 * tally.Row.totalPoint / allDamage;
        }
        return ranked.ConvertAll(tally => tally.Row);
    }
}
