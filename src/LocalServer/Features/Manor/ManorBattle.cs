using VYRShareLib;

namespace LocalServer;

/// <summary>Runs the battle for one manor: the teams enter, fight, and see the result.</summary>
public sealed partial class ManorBattle(GameServer server, SavedManor manor, RunningEvent phase, List<ManorTeam> teams)
{
    const int SyncTicks = 5;
    public static readonly TimeSpan Length = TimeSpan.FromMinutes(20), Aftermath = TimeSpan.FromMinutes(1);

    // Shares one object with the manor, so that saving the manor also saves the battle.
    readonly SavedManorBattle _saved = manor.UndecidedBattle = SavedBattle.ResumeOrBegin(phase, manor.UndecidedBattle);
    int _ticks;

    public List<ManorTeam> Teams => teams;
    public Zone Zone { get; } = server.World.Shared(manor.ServerGroupId, manor.Row.zoneId);
    public bool IsUnderWay { get; private set; }
    public bool IsDecided { get; private set; }

    /// <summary>Ids of players who were loading the manor or disconnected when the battle began. They are sent out on spawning.</summary>
    internal HashSet<long> EnteredEarly { get; } = [];

    TimeSpan TimeLeft => phase.End - Aftermath - server.Clock.LocalNow;

    public bool Has(long guildId) => teams.Exists(team => team.Guild.Id == guildId);

    /// <summary>Returns a team's scores. Only members who have entered the battle have one.</summary>
    public List<MemberInfo> ScoresOf(ManorTeam team) => team.IsRed ? _saved.RedScores : _saved.BlueScores;

    /// <summary>Returns the position at which a fighter starts and respawns.</summary>
    public Place PostOf(Actor fighter) => PostOf(TeamOf(fighter) ?? teams[0]);

    public Place PostOf(ManorTeam team) => Place.AtSpawner(Zone.Id, team.IsRed ? manor.Row.redTeamSpawnerId : manor.Row.blueTeamSpawnerId);

    /// <summary>Ends the fight and mails any rewards. The team that holds the guardian gets the manor.</summary>
    public void Decide()
    {
        if (IsDecided)
            return;
        IsUnderWay = false;
        IsDecided = true;
        manor.LastBattle = phase.Start;
        manor.UndecidedBattle = null;
        server.Manors.Save(manor);
        var former = server.Manors.OwnerOf(manor);
        server.Manors.Grant(manor, Holder?.Guild);
        ClearField();
        Zone.Send(Notice(eBattleNotify.Result));
        foreach (var player in Zone.Players.Where(player => player is { IsInWorld: true, BotPlayer: null }).ToArray())
            player.QuestEvents.OnManorBattle(Holder is not null && TeamOf(player.Actor) == Holder);
        foreach (var team in teams)
            CountForMissing(team);

        // Gives rewards only if there is a red team. Without one, the owner had no challenger.
        if (teams.Exists(team => team.IsRed))
            teams.ForEach(Reward);
        server.Manors.Rivals.Dismiss(this);
        server.GuildBots.DeclareHostile(former, Holder?.Guild);
    }

    internal void Tick()
    {
        // Does nothing before the fight begins or after it has ended.
        if (IsDecided || TimeLeft > Length)
            return;
        if (TimeLeft <= TimeSpan.Zero)
        {
            Decide();
        }
        else if (!IsUnderWay)
        {
            IsUnderWay = true;
            Zone.Send(Notice(eBattleNotify.Start));
            Zone.Send(Score());
            server.Schedule.After(RisesAfterSeconds, SpawnGuardian);
        }
        else
        {
            _ticks++;
            if (_ticks % SyncTicks == 0)
                Zone.Send(Notice(eBattleNotify.TimeSync));
            SpawnBossIfDue();
        }
    }

    internal void Close()
    {
        Decide();
        Zone.Send(Notice(eBattleNotify.ScrambleEnterEnd));
    }

    internal void OnReconnecting(Player player)
    {
        if (player.Session!.HasMissed(phase.Start, Zone.Id))
            EnteredEarly.Add(player.Id);
    }

    /// <summary>Adds the battle's length and elapsed time to the spawn message. After a loading screen, first sends the start of the battle phase.</summary>
    internal void OnSpawning(Player player, SC_ZoneMySpawn message)
    {
        // Sends the battle event before the spawn message. Otherwise, the client would first show the manor owner's HUD.
        if (message.spawnType == eSpawnType.Spawn)
            server.Schedule.SendEvent(player, phase, isStart: true);
        message.timeLimit = new TimeLimitZone { totalTime = (int)Length.TotalSeconds, processTime = (float)Math.Max(0, (Length - TimeLeft).TotalSeconds) };
    }

    internal void Welcome(Player player)
    {
        player.Send(Notice(eBattleNotify.ScrambleEnterStart));
        if (IsDecided)
        {
            player.Send(Notice(eBattleNotify.Result));
            return;
        }
        GetOrAddScore(player.Actor);
        Save();
        if (IsUnderWay)
        {
            player.Send(Notice(eBattleNotify.Start));
            player.Send(Score());
        }
        if (Guardian is not null)
            player.Send(EventNotice(eZoneEventNotify.ManorGuardianSpawn, Guardian));
        if (_boss is not null)
            player.Send(EventNotice(eZoneEventNotify.ManorBossSpawn, _boss));
    }

    void Save() => server.Manors.Save(manor);

    /// <summary>Returns the kills of each team. The message has columns for alliances instead of teams.</summary>
    SC_ZoneScore Score()
    {
        var score = new SC_ZoneScore { zoneScoreType = eZoneScoreType.ManorScramble };
        foreach (var team in teams)
        {
            // Shows the red team in the column of Coral, whose emblem is red.
            var column = team.IsRed ? eAllianceType.Coral : eAllianceType.Jade;
            score.scoreArray[(int)column] = ScoresOf(team).Sum(fighter => fighter.killCount);
        }
        return score;
    }

    ManorTeam? TeamOf(Actor? fighter) => fighter?.Player is null ? null : teams.Find(team => team.Guild.Id == fighter.Ai.guildId);

    /// <summary>Returns a fighter's score, adding it if it is missing. Null for actors of neither team.</summary>
    MemberInfo? GetOrAddScore(Actor? fighter)
    {
        if (fighter is null || TeamOf(fighter) is not { } team)
            return null;
        var scores = ScoresOf(team);
        var record = fighter.Record;
        var score = scores.Find(score => score.charGuId == record.charGuId);
        if (score is null)
        {
            score = new MemberInfo { charGuId = record.charGuId, charName = record.name };
            scores.Add(score);
        }
        return score;
    }

    /// <summary>Saves the result for members who were disconnected in the manor, or are still loading it.</summary>
    void CountForMissing(ManorTeam team)
    {
        foreach (var score in ScoresOf(team))
        {
            if (server.Servers.Accounts.FindCharacter(score.charGuId) is not var (account, character))
                continue;
            var session = server.Servers.Keys.Of(account);
            var wasHere = session is not null && session.Character == character && session.ZoneId == Zone.Id;
            if (!wasHere || session!.Player is { IsInWorld: true })
                continue;
            var hasWon = team == Holder;
            character.BattlesWhileAway.Add(hasWon);
            server.Servers.Accounts.Save(account);
        }
    }

    void Reward(ManorTeam team)
    {
        var rewardGroup = team == Holder ? manor.Row.winRewardGroupId : manor.Row.loseRewardGroupId;
        foreach (var score in ScoresOf(team).Where(score => !GuildBots.IsBot(server, score.charGuId)))
        {
            if (server.Servers.Accounts.FindCharacter(score.charGuId) is not { Character.Info: var fighter })
                continue;
            var characterClass = ServerTables.All.GetCharacterStatData(fighter.characterId)!.Base!.characterClass;
            var rows = ServerTables.All.GetRewardbyType(rewardGroup, characterClass, eRewardType.Item);
            MailSender.Send(server, score.charGuId, eMailSubType.ManorReward, rows.Select(row => ItemStacks.Of(row.rewardId, row.rewardCount)));
        }
    }

    SC_ZoneBattleNotify Notice(eBattleNotify notify) => new()
    {
        type = eBattleFieldType.ManorScramble, notify = notify, zoneId = Zone.Id, marnorId = manor.Id, manorInfo = server.Manors.Describe(manor),
        startTime = phase.Start, endTime = phase.End, remainTime = (TimeLeft + Aftermath).TotalMilliseconds,
        manorScrambleGuild = teams.ConvertAll(team => team.Describe(server.Guilds, manor)), winGuildName = IsDecided ? Holder?.Guild.Name : null,
    };
}
