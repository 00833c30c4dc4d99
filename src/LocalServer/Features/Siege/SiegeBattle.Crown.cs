using VYRShareLib;

namespace LocalServer;

// The crown of a castle battle. A team that holds it long enough wins.
public sealed partial class SiegeBattle
{
    const int PositionTicks = 2;

    /// <summary>Time before the victory at which team members in other zones get a warning.</summary>
    static readonly TimeSpan WinWarning = TimeSpan.FromMinutes(5);

    /// <summary>Counts crown changes, so that a timer does nothing if the crown has changed since the timer started.</summary>
    int _crownChanges;

    int _ticks;

    /// <summary>Time at which the team with the crown wins, in <see cref="ServerClock.Seconds"/>. Null while no countdown runs.</summary>
    double? _winsAt;

    bool _hasWarned;

    /// <summary>Id of the last player who lost the crown by leaving the zone. 0 after his return.</summary>
    long _formerHolderId;

    /// <summary>When each player left the zone, in <see cref="ServerClock.Seconds"/>, by character id.</summary>
    readonly Dictionary<long, double> _leftAt = [];
    double _sidesChangedAt;

    /// <summary>The tower that holds the crown. Null after it was destroyed, until a new tower has spawned.</summary>
    public Actor? Tower { get; private set; }

    public Actor? Holder { get; private set; }

    /// <summary>Team of the crown's holder.</summary>
    SiegeTeam? Crowned { get; set; }

    /// <summary>Whether an actor is in the bailey, between the castle's two gates.</summary>
    public bool IsInBailey(Actor actor) => Zone.AreaAt(actor.Position) == Zone.AreaAt(Zone.FindSpawner(Row.crownSpawnerId)!.Row.pos);

    internal void Tick()
    {
        if (Holder is not { } holder)
            return;
        if (_winsAt <= server.Clock.Seconds)
        {
            Conclude();
            return;
        }
        if (!_hasWarned && _winsAt - server.Clock.Seconds <= WinWarning.TotalSeconds)
            Warn();
        if (!IsInBailey(holder))
            server.Travel.To(holder.Player!, Place.AtSpawner(Zone.Id, Row.crownSpawnerId));
        _ticks++;
        if (_ticks % PositionTicks == 0)
            Zone.Send(new SC_CastleOwnerPosition { charGuid = holder.Record.charGuId, zId = holder.Id, pos = holder.Spot });
    }

    internal void OnLeaving(Player player)
    {
        _leftAt[player.Id] = server.Clock.Seconds;
        if (player.Actor != Holder)
            return;
        _formerHolderId = player.Id;
        PassCrown(heir: null);
    }

    internal void OnReturn(Player player)
    {
        var wasHere = _leftAt.Remove(player.Id, out var leftAt);
        // Sends players who were away during ChangeSides out of the bailey, unless they defend now.
        if (wasHere && leftAt < _sidesChangedAt && IsInBailey(player.Actor))
            SendOutUnlessDefender(player);
        // Skips returning players, except the last one who lost the crown by leaving the zone.
        if (player.Id != _formerHolderId)
            return;
        _formerHolderId = 0;
        player.Send(CrownNotice(isMessage: true));
    }

    /// <summary>Passes the crown to <paramref name="heir"/>. If <paramref name="heir"/> cannot hold it, a new tower gets it later.</summary>
    void PassCrown(Actor? heir)
    {
        SetHolder(heir);
        server.Castles.Tell(castle, CrownNotice(isMessage: true));
        Zone.Send(CrownTimeNotice());
        ChangeSidesLater();
    }

    void SetHolder(Actor? heir)
    {
        Crowned = heir is { Player: not null, IsSpawned: true, IsDead: false } ? TeamOf(heir.Ai.guildId) : null;
        Holder = Crowned is null ? null : heir;
        // Clears the tower, which no longer stands. ChangeSides spawns a new one if nobody holds the crown.
        Tower = null;
        _winsAt = null;
        _hasWarned = false;
        GetOrAddResult(Holder)?.crownKillCount += 1;
    }

    /// <summary>Changes the sides after a delay, unless the crown passes on before.</summary>
    void ChangeSidesLater()
    {
        _crownChanges++;
        var change = _crownChanges;
        server.Schedule.After(Row.ownerChangeTeleportDelaySeconds, () =>
        {
            if (change == _crownChanges && castle.Battle == this)
                ChangeSides();
        });
    }

    void ChangeSides()
    {
        foreach (var team in teams)
        {
            if (Crowned is null)
                team.Side = team.FirstSide;
            else
                team.Side = team == Crowned ? eSiegeTeamType.DefenseTeam : eSiegeTeamType.OffenseTeam;
        }
        server.Castles.Tell(castle, CrownNotice(isMessage: false));
        _sidesChangedAt = server.Clock.Seconds;
        foreach (var player in Zone.Players.Where(player => player.IsInWorld).ToArray())
            SendOutUnlessDefender(player);
        // If nobody holds the crown, spawns a new guardian tower. The player who destroys it gets the crown.
        if (Crowned is null)
            Tower = SpawnStructure(Row.guardianTowerSpawnerId);
        else
            _winsAt = server.Clock.Seconds + Row.crownWinningSeconds;
        Zone.Send(CrownTimeNotice());
    }

    /// <summary>Moves a living player to his spawner, unless he defends or is in a safe area.</summary>
    void SendOutUnlessDefender(Player player)
    {
        if (!player.Actor.IsInSafeArea && TeamOf(player.Actor.Ai.guildId)?.Side != eSiegeTeamType.DefenseTeam)
            SendToPost(player);
    }

    void Warn()
    {
        _hasWarned = true;
        foreach (var player in server.PlayersOn(castle.ServerGroupId).Where(player => player.IsInWorld && player.Zone != Zone))
        {
            if (TeamOf(player.Actor.Ai.guildId) is not null)
                player.Send(new SC_SiegeMessageNotifyCmd { messageType = eSiegeMessageType.CrownWinWarnning });
        }
    }

    SC_SiegeChangeTeamNotify CrownNotice(bool isMessage) => new()
    {
        crownOwnerCharGuId = Holder?.Record.charGuId ?? 0, crownOwnerGuildId = Holder?.Ai.guildId ?? 0, isMessage = isMessage,
        aTeamType = teams[0].Side, bTeamType = teams.ElementAtOrDefault(1)?.Side ?? eSiegeTeamType.None,
    };

    /// <summary>Returns the message that shows the countdown to victory. An end time in the past hides the countdown.</summary>
    SC_ZoneBattleNotify CrownTimeNotice() => new()
    {
        type = eBattleFieldType.SiegeWarfare, notify = eBattleNotify.SiegeWarOwnCrownTime, castleId = castle.Id,
        endTime = _winsAt is { } end ? server.Clock.LocalNow.AddSeconds(end - server.Clock.Seconds) : phase.Start.AddMinutes(-1),
    };
}
