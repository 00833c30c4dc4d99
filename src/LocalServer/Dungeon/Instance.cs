using VYRShareLib;

namespace LocalServer;

/// <summary>One run in a private copy of a zone. However it ends, whoever is still inside a little later is sent out.</summary>
public abstract class Instance
{
    /// <summary>So long after a client should have left by itself, it is told to.</summary>
    protected const double Grace = 5;

    /// <summary>How long a result is shown.</summary>
    protected const double ResultSeconds = 30;

    /// <summary>The last foe is seen to fall before a result covers him.</summary>
    const double FallSeconds = 2.5;

    /// <summary>Who has come in, by character.</summary>
    readonly Dictionary<long, Guest> _guests = [];

    double _endsAt, _resultEndsAt;
    int _limits, _closings;
    bool _hasBegun, _isVictoryTold;

    protected Instance(Zone copy) => (Zone = copy).Instance = this;

    public Zone Zone { get; }
    public bool IsOver { get; private set; }
    public double SecondsLeft => _limits == 0 ? Zone.Row.GetTimeAttack() : Math.Max(0, _endsAt - Zone.Now);
    public Place Entrance => Place.AtSpawner(Zone.Id) with { Copy = Zone };

    protected GameServer Server => Zone.Server;
    protected List<Player> Fighters => [.. Zone.Players.Where(player => player.Actor.IsSpawned)];

    /// <summary>Who lost their connection here a moment ago, or are just loading their way back.</summary>
    IEnumerable<KeyValuePair<long, Guest>> Missing => _guests.Where(entry => !entry.Value.Actor.IsSpawned && Admits(entry.Key)
        && (Zone.Now - entry.Value.CutOffAt <= Parties.SeatSeconds || Zone.Players.Any(player => player.Id == entry.Key)));

    /// <summary>Its foes stay wounded when nobody is left before them: who dealt the wounds is awaited.</summary>
    public virtual bool KeepsWounds => Missing.Any(static entry => entry.Value.CutOffAt >= 0);

    /// <summary>What brings their shares to those who are cut off.</summary>
    protected virtual eMailSubType Letter => eMailSubType.RaidDungeon;

    /// <summary>Whether one who comes back can still take part.</summary>
    public bool IsOpenTo(long charGuId) => !IsOver && Admits(charGuId);

    /// <summary>The run is lost in so many seconds, also while nobody is inside. It takes the place of an earlier limit.</summary>
    public void Limit(double seconds)
    {
        var limit = ++_limits;
        _endsAt = Zone.Now + seconds;
        After(seconds, () =>
        {
            if (limit == _limits)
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
            foreach (var (charGuId, _) in Missing)
                KeepVictory(charGuId);
        }
        Close(Finish(isWon));
    }

    internal static void Register(GameServer server)
    {
        server.World.Spawning += (player, message) => player.Zone.Instance?.Describe(message);
        server.World.Spawned += player => player.Zone.Instance?.Receive(player);
        server.World.Closed += copy => copy.Instance?.End(isWon: false);
        server.WentOffline += player =>
        {
            if (player.IsCutOff && player.Session!.Destination?.Copy?.Instance?._guests.GetValueOrDefault(player.Id) is { } guest)
                guest.CutOffAt = server.Clock.Seconds;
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
    protected virtual void Welcome(Player player) { }

    /// <summary>Whether one who comes back after a lost connection still belongs here.</summary>
    protected virtual bool Admits(long charGuId) => true;

    /// <summary>Tells the result to one who has lost it with his connection, or was away when it came. False where he has to go.</summary>
    protected virtual bool TellResultAgain(Player player) => false;

    protected virtual void Describe(SC_ZoneMySpawn spawn) { }
    protected virtual void OnStruck(Actor attacker, Actor victim, int amount) { }
    protected abstract void OnDeath(Actor victim);

    /// <summary>Hands out and tells what came of the run. The answer is the seconds after which the zone closes.</summary>
    protected abstract double Finish(bool isWon);

    /// <summary>The zone closes in so many seconds. That takes the place of an earlier time.</summary>
    protected void Close(double seconds)
    {
        var closing = ++_closings;
        Server.Schedule.After(seconds, () =>
        {
            if (closing == _closings)
                Server.World.Close(Zone);
        });
    }

    /// <summary>Clients count the victory when they hear this.</summary>
    protected void TellVictory()
    {
        _resultEndsAt = Server.Clock.Seconds + FallSeconds + ResultSeconds;
        Server.Schedule.After(FallSeconds, () =>
        {
            _isVictoryTold = true;
            Zone.Send(Victory());
        });
    }

    /// <summary>Sends out one who no longer belongs here, unless he is leaving anyway: an order that crosses his request would follow him into the next zone.</summary>
    protected void Expel(Player player) => Server.Schedule.After(Grace, () =>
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
    protected void HandOut(Func<Actor, List<ItemIdCountPair>> shareOf)
    {
        foreach (var player in Fighters)
        {
            if (shareOf(player.Actor) is [_, ..] share)
                Goods.Give(player, SC_ItemObtain.eObtainType.DungeonReward, share);
        }
        PayMissing(shareOf);
    }

    protected void PayMissing(Func<Actor, List<ItemIdCountPair>> shareOf)
    {
        foreach (var (charGuId, guest) in Missing)
            MailSender.Send(Server, charGuId, Letter, ItemStacks.Of(shareOf(guest.Actor)));
    }

    /// <summary>The same for those who are missing now, later.</summary>
    protected void PayMissing(Func<Actor, List<ItemIdCountPair>> shareOf, double afterSeconds)
    {
        foreach (var (charGuId, guest) in Missing)
            Server.Schedule.After(afterSeconds, () => MailSender.Send(Server, charGuId, Letter, ItemStacks.Of(shareOf(guest.Actor))));
    }

    protected static List<ItemIdCountPair> RewardOf(Actor fighter, int rewardGroupId) =>
        rewardGroupId == 0 ? [] : Goods.Reward(fighter.Record.characterId, rewardGroupId);

    /// <summary>It counts when he stands here again while the result is shown, else when the character is next chosen: only then is a client told of it.</summary>
    void KeepVictory(long charGuId)
    {
        if (Server.Servers.Accounts.FindCharacter(charGuId) is not var (account, character))
            return;
        character.WonWhileAway.Add(Zone.Id);
        Server.Servers.Accounts.Save(account);
    }

    SC_ZonePhase Victory() => new() { phase = eZoneState.DungeonClear, remainSec = Math.Round(_resultEndsAt - Server.Clock.Seconds) };

    void Receive(Player player)
    {
        // Who was loading his way back when the others won sees the result with them, and it counts as theirs.
        if (Server.Clock.Seconds < _resultEndsAt && Admits(player.Id) && player.Character.WonWhileAway.Remove(Zone.Id))
        {
            player.Save();
            Server.PlayerEvents.Report(player, PlayerEventKind.ClearedDungeon, Zone.Id);
            if (_isVictoryTold)
                player.Send(Victory());
            return;
        }
        if (IsOver && Admits(player.Id) && _guests.ContainsKey(player.Id) && TellResultAgain(player))
            return;
        if (IsOver || !Admits(player.Id))
        {
            Server.Travel.SendOut(player);
            return;
        }
        if (!_hasBegun)
        {
            _hasBegun = true;
            Begin();
        }
        _guests[player.Id] = new Guest(player.Actor);
        Welcome(player);
    }

    /// <param name="actor">as he last stood here</param>
    sealed class Guest(Actor actor)
    {
        public Actor Actor => actor;
        public double CutOffAt { get; set; } = double.NegativeInfinity;
    }
}
