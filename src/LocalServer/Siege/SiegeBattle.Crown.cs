using VYRShareLib;

namespace LocalServer;

// Who breaks the tower or kills the holder takes the crown. Some seconds later his team defends, and his time to win begins.
public sealed partial class SiegeBattle
{
    const int PositionTicks = 2;

    /// <summary>Those of the teams who are elsewhere have no gauge. They hear so long before the end that the crown is about to win.</summary>
    static readonly TimeSpan WinWarning = TimeSpan.FromMinutes(5);

    /// <summary>Counts the changes of the crown, so that the timer of an earlier one does nothing.</summary>
    int _crownChanges;

    int _ticks;

    /// <summary>On the clock that neither summer time nor the computer's sleep moves.</summary>
    double? _winsAt;

    bool _hasWarned;

    /// <summary>Whose crown went back to the tower behind his back, with his connection.</summary>
    long _lostCrownId;

    /// <summary>When each fighter was last here, on the same clock as the last change of sides.</summary>
    readonly Dictionary<long, double> _leftAt = [];
    double _sidesChangedAt;

    /// <summary>It stands while no player holds the crown.</summary>
    public Actor? Tower { get; private set; }

    public Actor? Holder { get; private set; }

    /// <summary>The holder's team.</summary>
    SiegeTeam? Crowned { get; set; }

    /// <summary>Between the two gates, which the holder may not pass.</summary>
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
        _lostCrownId = player.Id;
        PassCrown(heir: null);
    }

    internal void OnReturn(Player player)
    {
        // A lost connection would keep an attacker beside the new holder.
        var wasHere = _leftAt.Remove(player.Id, out var leftAt);
        if (wasHere && leftAt < _sidesChangedAt && IsInBailey(player.Actor))
            SendOutAttacker(player);
        if (player.Id != _lostCrownId)
            return;
        _lostCrownId = 0;
        player.Send(CrownNotice(isMessage: true));
    }

    /// <param name="heir">Unless he lives and fights for a team, the crown returns to the tower.</param>
    void PassCrown(Actor? heir)
    {
        Crowned = heir is { Player: not null, IsSpawned: true, IsDead: false } ? TeamOf(heir.Ai.guildId) : null;
        Holder = Crowned is null ? null : heir;
        Tower = null;
        _winsAt = null;
        _hasWarned = false;
        GetOrAddResult(Holder)?.crownKillCount += 1;
        server.Castles.Tell(castle, CrownNotice(isMessage: true));
        Zone.Send(CrownTimeNotice());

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
            SendOutAttacker(player);
        if (Crowned is null)
            Tower = SpawnStructure(Row.guardianTowerSpawnerId);
        else
            _winsAt = server.Clock.Seconds + Row.crownWinningSeconds;
        Zone.Send(CrownTimeNotice());
    }

    /// <summary>Neutral ones too.</summary>
    void SendOutAttacker(Player player)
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

    /// <summary>A time that has passed takes the gauge away.</summary>
    SC_ZoneBattleNotify CrownTimeNotice() => new()
    {
        type = eBattleFieldType.SiegeWarfare, notify = eBattleNotify.SiegeWarOwnCrownTime, castleId = castle.Id,
        endTime = _winsAt is { } end ? server.Clock.LocalNow.AddSeconds(end - server.Clock.Seconds) : phase.Start.AddMinutes(-1),
    };
}
