using VYRShareLib;

namespace LocalServer;

/// <summary>One run in a private copy of a zone. However it ends, whoever is still inside a little later is sent out.</summary>
public abstract class Instance
{
    /// <summary>So long after a client should have left by itself, it is told to.</summary>
    protected const double GraceSeconds = 5;

    /// <summary>How long a result is shown.</summary>
    protected const double ResultSeconds = 30;

    /// <summary>The last foe is seen to fall before a result covers him.</summary>
    const double FallSeconds = 2.5;

    /// <summary>Who has come in, by character.</summary>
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

    /// <summary>Who lost their connection here a moment ago, or are just loading their way back.</summary>
    IEnumerable<KeyValuePair<long, Visitor>> Disconnected => _visitors.Where(entry => IsAwaited(entry.Key, entry.Value));

    /// <summary>Its foes stay wounded when nobody is left before them: who dealt the wounds is awaited.</summary>
    public virtual bool KeepsWounds => Disconnected.Any(static entry => entry.Value.CutOffAt >= 0);

    /// <summary>What brings their shares to those who are cut off.</summary>
    protected virtual eMailSubType MailType => eMailSubType.RaidDungeon;

    /// <summary>Whether one who comes back can still take part.</summary>
    public bool IsOpenTo(long charGuId) => !IsOver && Admits(charGuId);

    /// <summary>The run is lost in so many seconds, also while nobody is inside. It takes the place of an earlier limit.</summary>
    public void Limit(double seconds)
    {
        _limitCount++;
        var number = _limitCount;
        _endsAt = Zone.Now + seconds;
        After(seconds, () =>
        {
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
        Close(Finish(isWon));
    }

    internal static void Register(GameServer server)
    {
        server.World.Spawning += (player, message) => player.Zone.Instance?.SetTimeLeft(message);
        server.World.Spawned += player => player.Zone.Instance?.AdmitOrSendOut(player);
        server.World.Closed += copy => copy.Instance?.End(isWon: false);
        server.WentOffline += player =>
        {
            if (player.IsCutOff && player.Session!.Destination?.Copy?.Instance?._visitors.GetValueOrDefault(player.Id) is { } visitor)
                visitor.CutOffAt = server.Clock.Seconds;
        };
        server.Fight.Struck += (attacker, victim, blow) => victim.Zone.Instance?.OnStruck(attacker, victim, blow.amount);
        server.Fight.Died += (victim, _) =>
        {
            if (victim.Zone.Instance is { IsOver: false } run)
                run.OnDeath(victim);
        };
    }

    /// <summary>The first player has arrived.</summary>
    protected virtual void Begin() { }

    /// <summary>A player stands in the zone: for the first time, or again after a lost connection.</summary>
    protected virtual void OnPlayerEntered(Player player) { }

    /// <summary>Whether one who comes back after a lost connection still belongs here.</summary>
    protected virtual bool Admits(long charGuId) => true;

    /// <summary>Tells the result to one who has lost it with his connection, or was away when it came. False where he has to go.</summary>
    protected virtual bool ResendResult(Player player) => false;

    protected virtual void SetTimeLeft(SC_ZoneMySpawn spawn) { }
    protected virtual void OnStruck(Actor attacker, Actor victim, int amount) { }
    protected abstract void OnDeath(Actor victim);

    /// <summary>Hands out and tells what came of the run. The answer is the seconds after which the zone closes.</summary>
    protected abstract double Finish(bool isWon);

    /// <summary>The zone closes in so many seconds. That takes the place of an earlier time.</summary>
    protected void Close(double seconds)
    {
        _closingCount++;
        var number = _closingCount;
        Server.Schedule.After(seconds, () =>
        {
            if (number == _closingCount)
                Server.World.Close(Zone);
        });
    }

    /// <summary>Clients count the victory when they hear this.</summary>
    protected void SendVictory()
    {
        _resultEndsAt = Server.Clock.Seconds + FallSeconds + ResultSeconds;
        Server.Schedule.After(FallSeconds, () =>
        {
            _isVictorySent = true;
            Zone.Send(VictoryMessage());
        });
    }

    /// <summary>Sends out one who no longer belongs here, unless he is leaving anyway: an order that crosses his request would follow him into the next zone.</summary>
    protected void Expel(Player player) => Server.Schedule.After(GraceSeconds, () =>
    {
        if (player.IsInWorld && player.Zone == Zone && !Admits(player.Id))
            Server.Travel.SendOut(player);
    });

    /// <summary>Does something later, unless the run is over by then.</summary>
    protected void After(double seconds, Action act) => Server.Schedule.After(seconds, () =>
    {
        if (!IsOver)
            act();
    });

    /// <summary>Pays all who are here, and by mail those who are missing.</summary>
    protected void GiveRewards(Func<Actor, List<ItemIdCountPair>> rewardOf)
    {
        foreach (var player in Fighters)
        {
            if (rewardOf(player.Actor) is [_, ..] reward)
                Goods.Give(player, SC_ItemObtain.eObtainType.DungeonReward, reward);
        }
        MailRewards(rewardOf);
    }

    protected void MailRewards(Func<Actor, List<ItemIdCountPair>> rewardOf)
    {
        foreach (var (charGuId, visitor) in Disconnected)
            MailSender.Send(Server, charGuId, MailType, ItemStacks.Of(rewardOf(visitor.Actor)));
    }

    /// <summary>The same for those who are missing now, later.</summary>
    protected void MailRewards(Func<Actor, List<ItemIdCountPair>> rewardOf, double afterSeconds)
    {
        foreach (var (charGuId, visitor) in Disconnected)
            Server.Schedule.After(afterSeconds, () => MailSender.Send(Server, charGuId, MailType, ItemStacks.Of(rewardOf(visitor.Actor))));
    }

    protected static List<ItemIdCountPair> RewardOf(Actor fighter, int rewardGroupId) =>
        rewardGroupId == 0 ? [] : Goods.Reward(fighter.Record.characterId, rewardGroupId);

    /// <summary>It counts when he stands here again while the result is shown, else when the character is next chosen: only then is a client told of it.</summary>
    void SaveVictory(long charGuId)
    {
        if (Server.Servers.Accounts.FindCharacter(charGuId) is not var (account, character))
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
        return isJustCutOff || Zone.Players.Any(player => player.Id == charGuId);
    }

    void AdmitOrSendOut(Player player)
    {
        if (!Admits(player.Id))
        {
            Server.Travel.SendOut(player);
            return;
        }
        // Who was loading his way back when the others won sees the result with them, and it counts as theirs.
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

    /// <param name="actor">as he last stood here</param>
    sealed class Visitor(Actor actor)
    {
        public Actor Actor => actor;

        public double CutOffAt { get; set; } = double.NegativeInfinity;
    }
}
