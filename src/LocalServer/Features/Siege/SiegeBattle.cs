using VYRShareLib;

namespace LocalServer;

/// <summary>Runs the battle for one castle: its teams, door and tower, and the fighters' results.</summary>
public sealed partial class SiegeBattle(GameServer server, SavedCastle castle, RunningEvent phase, List<SiegeTeam> teams)
{
    const int DoorGate = 2, CrownPoints = 5, LongestDisguise = 32;

    /// <summary>Ids of the players who were loading the zone when the battle began.</summary>
    readonly HashSet<long> _loadingAtStart = [];

    // _saved is also the castle's UndecidedBattle, so saving the castle saves the battle.
    readonly SavedSiege _saved = castle.UndecidedBattle = SavedBattle.ResumeOrBegin(phase, castle.UndecidedBattle);

    public SavedCastle Castle => castle;
    public IReadOnlyList<SiegeTeam> Teams => teams;
    public Zone Zone { get; } = server.World.Shared(castle.ServerGroupId, castle.Row.zoneId);

    /// <summary>The castle's door, or null once it is broken.</summary>
    public Actor? Door { get; private set; }

    SiegeWarfareTable Row => castle.Row;

    public SiegeTeam? TeamOf(long guildId)
    {
        foreach (var team in teams)
        {
            for (var i = 0; i < team.Guilds.Count; i++)
            {
                if (team.Guilds[i].Id == guildId)
                    return team;
            }
        }
        return null;
    }

    /// <summary>Returns the position at which a guild's members start and respawn.</summary>
    public Place PostOf(long guildId) => Place.AtSpawner(Zone.Id, Row.GetSpawner(TeamOf(guildId)?.Side switch
    {
        eSiegeTeamType.DefenseTeam => eSiegeSpawnerType.OwnerSpawner,
        eSiegeTeamType.OffenseTeam => eSiegeSpawnerType.CommonSpawner,
        _ => eSiegeSpawnerType.NeutralSpawner,
    }));

    /// <summary>Returns, for each guild in the battle, whether the given guild treats it as a friend. By default, only guilds of the same team are friends.</summary>
    internal Dictionary<long, bool> FactionsOf(long guildId)
    {
        if (_saved.Factions.TryGetValue(guildId, out var factions))
            return factions;
        factions = teams.SelectMany(team => team.Guilds).ToDictionary(guild => guild.Id, guild => TeamOf(guild.Id) == TeamOf(guildId));
        _saved.Factions[guildId] = factions;
        return factions;
    }

    internal void Open()
    {
        if (Zone.Siege == this)
            return;
        Zone.Siege = this;
        Door = _saved.IsDoorBroken ? null : SpawnStructure(Row.doorSpawnerId, _saved.DoorDamage);
        Tower = SpawnStructure(Row.guardianTowerSpawnerId, _saved.TowerDamage);
        Zone.Ground.SetGate(DoorGate, isOpen: Door is null);
        Save();
        _loadingAtStart.UnionWith(Zone.Players.Where(player => !player.IsInWorld).Select(player => player.Id));
        foreach (var player in Zone.Players.Where(player => player.IsInWorld).ToArray())
        {
            if (!player.Actor.IsInSafeArea)
                SendToPost(player);
            Welcome(player);
        }
    }

    /// <summary>Sends a living player who was disconnected at the battle's start to his spawner, except from a safe area.</summary>
    internal void OnReconnecting(Player player)
    {
        var place = player.Session!.Destination;
        if (!player.Session.HasMissed(phase.Start, Zone.Id) || place is null || place.IsFallen)
            return;
        if (Zone.Row.GetSaftyDataByPosition(place.Position) != eAreaPKType.SaftyArea)
            Travel.SetDestination(player, PostOf(server.Guilds.Of(player)?.Id ?? 0));
    }

    internal void Welcome(Player player)
    {
        var wasLoading = _loadingAtStart.Remove(player.Id);
        if (wasLoading && !player.Actor.IsInSafeArea)
            SendToPost(player);
        GetOrAddResult(player.Actor);
        Save();
        player.Send(CrownNotice(isMessage: false));
        if (_winsAt is not null)
            player.Send(CrownTimeNotice());
    }

    /// <summary>Whether the siege allows an attack. Null if the game's usual rules decide.</summary>
    internal bool? MayStrike(Actor attacker, Actor victim)
    {
        var own = attacker.Ai.guildId;
        var other = victim.Ai.guildId;
        if (victim == Door || victim == Tower)
            return TeamOf(own)?.Side == eSiegeTeamType.OffenseTeam;
        if (attacker.Player is null || victim.Player is null)
            return null;
        if (attacker.IsInSafeArea || victim.IsInSafeArea || attacker.AlliedGuilds?.Contains(other) == true)
            return false;
        if (TeamOf(own) is null && TeamOf(other) is null)
            return null;
        return AreFoes(own, other);
    }

    /// <summary>Whether a guild treats <paramref name="other"/> as a foe, which need not be mutual.</summary>
    internal bool AreFoes(long guildId, long other)
    {
        if (TeamOf(guildId) is null)
            return TeamOf(other) is not null;
        return !FactionsOf(guildId).GetValueOrDefault(other);
    }

    /// <summary>Returns the anonymous name that a player in neither team uses in normal chat. Otherwise null.</summary>
    internal string? DisguiseOf(Actor speaker, CS_Chat line)
    {
        if (line.type != eChatType.Normal || TeamOf(speaker.Ai.guildId) is not null)
            return null;
        // Rejects anonymous names that are too long or do not end with the speaker's id. Clients build them from class and id.
        if (line.targetName is not { Length: <= LongestDisguise } name || !name.EndsWith($"{speaker.Id}", StringComparison.Ordinal))
            return null;
        return name.All(letter => char.IsLetterOrDigit(letter) || letter == ' ') ? name : null;
    }

    internal void OnStruck(Actor victim)
    {
        if (victim == Door || victim == Tower)
            Save();
    }

    internal void OnDeath(Actor victim, Actor? killer)
    {
        if (victim.Player is not null)
        {
            GetOrAddResult(victim)?.deathCount += 1;
            if (killer != victim)
                GetOrAddResult(killer)?.killCount += 1;
        }
        if (victim == Door)
            RemoveDoor();
        else if (victim == Tower || victim == Holder)
            PassCrown(killer);
        Save();
    }

    internal void Save()
    {
        _saved.IsDoorBroken = Door is null;
        _saved.DoorDamage = SavedBattle.DamageOf(Door);
        _saved.TowerDamage = SavedBattle.DamageOf(Tower);
        server.Castles.Save(castle);
    }

    /// <summary>Ends the battle and mails rewards. The castle stays with its owner unless another team holds the crown.</summary>
    internal void Conclude()
    {
        // False if the battle's time ran out while the servers were down.
        var wasOpen = Zone.Siege == this;
        var winner = Crowned ?? teams.Find(team => team.FirstSide == eSiegeTeamType.DefenseTeam);
        castle.Battle = null;
        castle.UndecidedBattle = null; // _saved still has the results
        Zone.Siege = null;
        castle.LastBattle = phase.Start;
        castle.Bids = [];
        castle.Challengers = null;
        server.Castles.Save(castle);
        var former = server.Castles.OwnerOf(castle);
        if (winner is not null)
            server.Castles.Grant(castle, winner.Lead);
        RemoveDoor();
        if (Tower is not null)
            Zone.Remove(Tower);

        var result = new SC_SiegeWarfareResult { castleId = castle.Id, crownOwnerGuildId = winner?.Lead.Id ?? 0, resultList = RankResults() };
        server.Castles.Tell(castle, Sieges.Notice(phase, eBattleNotify.SiegeWarEnd));
        foreach (var (charGuId, score) in _saved.Scores.Where(score => !GuildBots.IsBot(server, score.Key)))
        {
            if (wasOpen && server.FindPlayer(charGuId) is { IsInWorld: true } player)
                player.Send(result);
            Reward(charGuId, score.Line.charId, winner is not null && TeamOf(score.GuildId) == winner);
        }
        server.Sieges.Rivals.Dismiss(this);
        server.GuildBots.DeclareHostile(former, winner?.Lead);
    }

    void Reward(long charGuId, int characterId, bool hasWon)
    {
        var characterClass = ServerTables.All.GetCharacterStatData(characterId)!.Base!.characterClass;
        var rewardGroup = hasWon ? Row.winAlliancereward : Row.loseAlliancereward;
        var mailType = hasWon ? eMailSubType.SiegeWarfareWin : eMailSubType.SiegeWarfareLose;
        var rows = ServerTables.All.GetRewardbyType(rewardGroup, characterClass, eRewardType.Item);
        MailSender.Send(server, charGuId, mailType, rows.Select(row => ItemStacks.Of(row.rewardId, row.rewardCount)));
    }

    List<SiegeWarfareBattleResult> RankResults()
    {
        foreach (var score in _saved.Scores.Values)
        {
            score.Line.teamType = TeamOf(score.GuildId)?.Side ?? default;
            score.Line.totalPoint = score.Line.crownKillCount * CrownPoints + score.Line.killCount;
        }
        var lines = _saved.Scores.Values.Select(score => score.Line).OrderByDescending(line => line.totalPoint).ThenBy(line => line.deathCount).ToList();
        foreach (var (i, line) in lines.Index())
            line.rank = (short)(i + 1);
        return lines;
    }

    /// <summary>Returns or adds a player's line in the results. Null for NPCs and players in neither team.</summary>
    SiegeWarfareBattleResult? GetOrAddResult(Actor? fighter)
    {
        if (fighter?.Player is null || TeamOf(fighter.Ai.guildId) is null)
            return null;
        var record = fighter.Record;
        _saved.Scores.TryAdd(record.charGuId, new()
        {
            GuildId = fighter.Ai.guildId, Line = new() { charName = record.name, charId = record.characterId, guildName = record.guildName, level = record.level },
        });
        return _saved.Scores[record.charGuId].Line;
    }

    /// <summary>Spawns the door or the tower. Removes its <see cref="Actor.Mind"/>, so that it neither strikes back nor heals.</summary>
    Actor SpawnStructure(int spawnerId, int damage = 0)
    {
        var spawner = Zone.FindSpawner(spawnerId)!;
        var actor = spawner.Spawn(spawner.Row.spawnTargetKey![0]);
        actor.Mind = null;
        SavedBattle.RestoreDamage(actor, damage);
        return actor;
    }

    void RemoveDoor()
    {
        if (Door is { IsDead: false })
            Zone.Remove(Door);
        Door = null;
        Zone.Ground.SetGate(DoorGate, isOpen: true);
    }

    /// <summary>Moves a living player to his spawner. Dead players get there when they respawn.</summary>
    void SendToPost(Player player)
    {
        if (!player.Actor.IsDead)
            server.Travel.To(player, PostOf(player.Actor.Ai.guildId));
    }
}
