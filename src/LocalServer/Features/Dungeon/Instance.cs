using VYRShareLib;

namespace LocalServer;

/// <summary>One run of a dungeon, raid or arena in an instanced zone.</summary>
public abstract class Instance
{
    /// <summary>Seconds that clients have to leave the zone by themselves.</summary>
    protected const double GraceSeconds = 5;

    /// <summary>Seconds for which clients show the result of a won dungeon or arena.</summary>
    protected const double ResultSeconds = 30;

    /// <summary>Seconds between the last kill and the result, so that players see the last monster fall.</summary>
    const double FallSeconds = 2.5;

    /// <summary>The players who have entered, by character id, including disconnected ones.</summary>
    readonly Dictionary<long, Visitor> _visitors = [];

    double _endsAt, _resultEndsAt;
    int _limitCount, _closingCount;
    bool _hasBegun, _isVictorySent;

    protected Instance(Zone copy)
    {
        Zone = copy;
        copy.Instance = this;
    }

    public Zone Zone { get; }
    public bool IsOver { get; private set; }
    public double SecondsLeft => _limitCount == 0 ? Zone.Row.GetTimeAttack() : Math.Max(0, _endsAt - Zone.Now);
    public Place Entrance => Place.AtSpawner(Zone.Id) with { Copy = Zone };

    protected GameServer Server => Zone.Server;
    protected List<Player> Fighters => [.. Zone.Players.Where(player => player.Actor.IsSpawned)];

    /// <summary>Recently disconnected players, and those who are loading the zone again.</summary>
    IEnumerable<KeyValuePair<long, Visitor>> Disconnected => _visitors.Where(entry => IsAwaited(entry.Key, entry.Value));

    /// <summary>Whether monsters stay wounded after a fight, for example while disconnected players may return.</summary>
    public virtual bool KeepsWounds => Disconnected.Any(static entry => entry.Value.CutOffAt >= 0);

    /// <summary>The kind of mail that brings rewards to disconnected players.</summary>
    protected virtual eMailSubType MailType => eMailSubType.RaidDungeon;

    /// <summary>Whether a returning character can still take part.</summary>
    public bool IsOpenTo(long charGuId) => !IsOver && Admits(charGuId);

    /// <summary>Whether the run ended before the player could take part.</summary>
    internal bool EndedBefore(Player player) => IsOver && !_visitors.ContainsKey(player.Id);

    /// <summary>Ends the run as lost after the given seconds. Replaces an earlier limit.</summary>
    public void SetTimeLimit(double seconds)
    {
        _limitCount++;
        var number = _limitCount;
        _endsAt = Zone.Now + seconds;
        After(seconds, () =>
        {
            // Does nothing if a later call has set another limit.
            if (number == _limitCount)
                End(isWon: false);
        });
    }

    public void End(bool isWon)
    {
        if (IsOver)
            return;
        IsOver = true;
        foreach (var monster in Zone.Actors.FindAll(actor => actor.Ai.IsMonster() && !actor.IsDead))
            Zone.Remove(monster);
        if (isWon)
        {
            Fighters.ForEach(player => Server.PlayerEvents.Report(player, PlayerEventKind.ClearedDungeon, Zone.Id));
            foreach (var (charGuId, _) in Disconnected)
                SaveVictory(charGuId);
        }
        var secondsToClosing = Finish(isWon);
        CloseAfter(secondsToClosing);
    }

    internal static void Register(GameServer server)
    {
        server.World.Spawning += (player, message) => player.Zone.Instance?.SetTimeLeft(message);
        server.World.Spawned += player => player.Zone.Instance?.AdmitOrSendOut(player);
        server.World.Closed += copy => copy.Instance?.End(isWon: false);
        server.WentOffline += player =>
        {
            if (!player.IsCutOff)
                return;
            // Stores the time of the disconnect in the run to which the player can return.
            var run = player.Session!.Destination?.Copy?.Instance;
            if (run is not null && run._visitors.TryGetValue(player.Id, out var visitor))
                visitor.CutOffAt = server.Clock.Seconds;
        };
        server.Fight.Struck += (attacker, victim, blow) => victim.Zone.Instance?.OnStruck(attacker, victim, blow.amount);
        server.Fight.Died += (victim, _) =>
        {
            if (victim.Zone.Instance is { IsOver: false } run)
                run.OnDeath(victim);
        };
    }

    /// <summary>Runs when the first player has entered.</summary>
    protected virtual void Begin() { }

    /// <summary>Runs when a player has entered or returned, unless the run is over.</summary>
    protected virtual void OnPlayerEntered(Player player) { }

    /// <summary>Whether a character may enter this run or stay in it.</summary>
    protected virtual bool Admits(long charGuId) => true;

    /// <summary>Sends the result to a player who returns after the run. False if he must leave.</summary>
    protected virtual bool ResendResult(Player player) => false;

    protected virtual void SetTimeLeft(SC_ZoneMySpawn spawn) { }
    protected virtual void OnStruck(Actor attacker, Actor victim, int amount) { }
    protected abstract void OnDeath(Actor victim);

    /// <summary>Gives the rewards and sends the result. Returns the seconds after which the zone closes.</summary>
    protected abstract double Finish(bool isWon);

    /// <summary>Closes the zone after the given seconds. Replaces an earlier closing time.</summary>
    protected void CloseAfter(double seconds)
    {
        _closingCount++;
        var number = _closingCount;
        Server.Schedule.After(seconds, () =>
        {
            // Does nothing if a later call has set another closing time.
            if (number == _closingCount)
                Server.World.Close(Zone);
        });
    }

    /// <summary>Sends the victory message after <see cref="FallSeconds"/>. The message also makes clients advance quests.</summary>
    protected void SendVictory()
    {
        _resultEndsAt = Server.Clock.Seconds + FallSeconds + ResultSeconds;
        Server.Schedule.After(FallSeconds, () =>
        {
            _isVictorySent = true;
            Zone.Send(VictoryMessage());
        });
    }

    /// <summary>Sends out a player whom <see cref="Admits"/> rejects. Waits first, because his client may leave by itself.</summary>
    protected void Expel(Player player) => Server.Schedule.After(GraceSeconds, () =>
    {
        if (player.IsInWorld && player.Zone == Zone && !Admits(player.Id))
            Server.Travel.SendOut(player);
    });

    /// <summary>Calls <paramref name="act"/> after the given seconds. Does nothing if the dungeon run has ended by then.</summary>
    protected void After(double seconds, Action act) => Server.Schedule.After(seconds, () =>
    {
        if (!IsOver)
            act();
    });

    /// <summary>Gives rewards to all players in the zone. Recently disconnected players get theirs by mail.</summary>
    protected void GiveRewards(Func<Actor, List<ItemIdCountPair>> rewardOf)
    {
        foreach (var player in Fighters)
        {
            if (rewardOf(player.Actor) is [_, ..] reward)
                Goods.Give(player, SC_ItemObtain.eObtainType.DungeonReward, reward);
        }
        MailRewardsToDisconnected(rewardOf);
    }

    protected void MailRewardsToDisconnected(Func<Actor, List<ItemIdCountPair>> rewardOf)
    {
        foreach (var (charGuId, visitor) in Disconnected)
            MailSender.Send(Server, charGuId, MailType, ItemStacks.Of(rewardOf(visitor.Actor)));
    }

    /// <summary>Mails rewards later, to the players who are disconnected now.</summary>
    protected void MailRewardsToDisconnected(Func<Actor, List<ItemIdCountPair>> rewardOf, double afterSeconds)
    {
        foreach (var (charGuId, visitor) in Disconnected)
            Server.Schedule.After(afterSeconds, () => MailSender.Send(Server, charGuId, MailType, ItemStacks.Of(rewardOf(visitor.Actor))));
    }

    protected static List<ItemIdCountPair> RewardOf(Actor fighter, int rewardGroupId) =>
        rewardGroupId == 0 ? [] : Goods.Reward(fighter.Record.characterId, rewardGroupId);

    /// <summary>Saves a victory that the player missed. It counts for his quests when he returns.</summary>
    void SaveVictory(long charGuId)
    {
        if (Server.Servers.Accounts.FindCharacter(charGuId) is not (var account, var character))
            return;
        character.WonWhileAway.Add(Zone.Id);
        Server.Servers.Accounts.Save(account);
    }

    SC_ZonePhase VictoryMessage() => new() { phase = eZoneState.DungeonClear, remainSec = Math.Round(_resultEndsAt - Server.Clock.Seconds) };

    bool IsAwaited(long charGuId, Visitor visitor)
    {
        if (visitor.Actor.IsSpawned || !Admits(charGuId))
            return false;
        var isJustCutOff = Zone.Now - visitor.CutOffAt <= Parties.SeatSeconds;
        // Also true for players who are loading the zone again, because Zone.Players includes them.
        return isJustCutOff || Zone.Players.Any(player => player.Id == charGuId);
    }

    void AdmitOrSendOut(Player player)
    {
        if (!Admits(player.Id))
        {
            Server.Travel.SendOut(player);
            return;
        }
        // Grants the victory to a player who was disconnected when the run was won.
        if (Server.Clock.Seconds < _resultEndsAt && player.Character.WonWhileAway.Contains(Zone.Id))
        {
            player.Character.WonWhileAway.Remove(Zone.Id);
            player.Save();
            Server.PlayerEvents.Report(player, PlayerEventKind.ClearedDungeon, Zone.Id);
            if (_isVictorySent)
                player.Send(VictoryMessage());
            return;
        }
        if (IsOver)
        {
            var mayStay = _visitors.ContainsKey(player.Id) && ResendResult(player);
            if (!mayStay)
                Server.Travel.SendOut(player);
            return;
        }
        if (!_hasBegun)
        {
            _hasBegun = true;
            Begin();
        }
        _visitors[player.Id] = new Visitor(player.Actor);
        OnPlayerEntered(player);
    }

    /// <param name="actor">the actor that was created when the player last entered the run</param>
    sealed class Visitor(Actor actor)
    {
        public Actor Actor => actor;

        /// <summary>When the connection was lost, in seconds of <see cref="ServerClock"/>; negative infinity if it has not been lost.</summary>
        public double CutOffAt { get; set; } = double.NegativeInfinity;
    }
}
