using VYRShareLib;

namespace LocalServer;

/// <summary>Runs the siege days: bidding, preparation and battle for each castle, started by the events of <see cref="Schedule"/>.</summary>
public sealed partial class Sieges
{
    readonly GameServer _server;

    /// <summary>The last bidding whose blind phase was announced to clients. Null before the first announcement.</summary>
    RunningEvent? _announcedBlindBidding;

    bool _hasRunningEvent;

    public Sieges(GameServer server)
    {
        _server = server;
        Rivals = new SiegeBots(server);
        server.Schedule.Started += Begin;
        server.Schedule.Ended += Finish;
        server.WentOnline += player =>
        {
            SettleOverdue();
            foreach (var castle in Castles.On(player.ServerGroupId))
                castle.Battle?.OnReconnecting(player);
        };

        // Deferred, so that the client gets the player's guild before the siege's state.
        server.World.Spawned += player => server.Schedule.After(seconds: 0, () => SendState(player));
        // A player who joins a guild during its battle joins the battle too.
        server.Guilds.Joined += (guild, charGuId) => server.Schedule.After(seconds: 0, () =>
        {
            var isInBattle = Castles.On(guild.ServerGroupId).Any(castle => castle.Battle?.TeamOf(guild.Id) is not null);
            if (isInBattle && server.FindPlayer(charGuId) is { } player)
                SendState(player);
        });
        server.Guilds.Objections.Add(CheckCommand);
        RegisterBids();
        RegisterBattles();
    }

    public SiegeBots Rivals { get; }

    Castles Castles => _server.Castles;
    RunningEvent? Bidding => _server.Schedule.FindRunning(eEventType.SiegeWarfareBidding);

    /// <summary>Returns up to two teams: the castle's owner first, then the best bidders.</summary>
    List<SiegeTeam> TeamsOf(SavedCastle castle)
    {
        var owner = Castles.OwnerOf(castle);
        var leads = (castle.Challengers ?? []).Select(_server.Guilds.Find).Prepend(owner).OfType<SavedGuild>().Distinct().Take(2).ToList();
        List<SiegeTeam> teams = [];
        // Collects the guilds that have a team, because an ally of both leading guilds must join only one.
        HashSet<SavedGuild> entered = [.. leads];
        foreach (var lead in leads)
        {
            var allies = _server.Guilds.Allies(lead).Where(ally => !entered.Contains(ally)).ToList();
            entered.UnionWith(allies);
            var name = teams.Count == 0 ? eSiegeWarfareTeamName.ATeam : eSiegeWarfareTeamName.BTeam;
            var side = lead == owner ? eSiegeTeamType.DefenseTeam : eSiegeTeamType.OffenseTeam;
            teams.Add(new SiegeTeam(lead, allies, name, side));
        }
        return teams;
    }

    static bool IsOfSiege(RunningEvent phase) => phase.Row.eventType is eEventType.SiegeWarfareBidding or eEventType.SiegeWarfarePrepare or eEventType.SiegeWarfare;

    /// <summary>Settles battles and bids whose time ran out while the servers were down.</summary>
    void SettleOverdue()
    {
        foreach (var castle in Castles.All)
        {
            var hasOpenBids = castle is { Battle: null, UndecidedBattle: null, Bids.Count: > 0 };
            if (hasOpenBids && EndOfBattleAfter(castle.BiddingSince) <= _server.Clock.LocalNow)
                ReturnBids(castle);
            if (castle.Battle is null && castle.UndecidedBattle?.PhaseIfOver(_server.Clock.LocalNow) is { } phase)
                new SiegeBattle(_server, castle, phase, TeamsOf(castle)).Conclude();
        }
    }

    static DateTime EndOfBattleAfter(DateTime bidding)
    {
        var battles = ServerTables.All.loaderEvent.GetSvrEventDataList().FindAll(row => row.eventType == eEventType.SiegeWarfare);
        return battles.Select(row => row.GetNextServerEventStartTime(bidding).AddMinutes(row.endMinute)).Append(DateTime.MaxValue).Min();
    }

    void Begin(RunningEvent phase)
    {
        if (!IsOfSiege(phase))
            return;
        SettleOverdue();
        foreach (var castle in Castles.All)
        {
            if (phase.Row.eventType == eEventType.SiegeWarfareBidding)
                OpenBids(castle, phase);
            else
                CloseBids(castle);
            if (phase.Row.eventType == eEventType.SiegeWarfare && castle.LastBattle != phase.Start)
                CreateBattle(castle, phase);
            if (NoticeOf(castle, phase) is { } notice)
                Castles.Tell(castle, notice);
            castle.Battle?.Open();
        }
        // Starts Tick only if it is not running yet, because Tick repeats itself while an event runs.
        if (!_hasRunningEvent)
            Tick();
    }

    void CreateBattle(SavedCastle castle, RunningEvent phase)
    {
        var teams = TeamsOf(castle);
        if (teams.Count > 0)
            castle.Battle = new SiegeBattle(_server, castle, phase, teams);
    }

    void Finish(RunningEvent phase)
    {
        if (!IsOfSiege(phase))
            return;
        // Whether the computer has slept through the battle, which clients would wait for.
        var hasMissedBattle = phase.Row.eventType != eEventType.SiegeWarfare && EndOfBattleAfter(phase.Start) <= _server.Clock.LocalNow;
        foreach (var castle in Castles.All)
        {
            if (phase.Row.eventType == eEventType.SiegeWarfare)
            {
                castle.Battle?.Conclude();
            }
            else if (phase.Row.eventType == eEventType.SiegeWarfarePrepare)
            {
                Castles.Tell(castle, Notice(phase, eBattleNotify.SiegeWarPrepareEnd));
            }
            else
            {
                CloseBids(castle);
                Castles.Tell(castle, Notice(phase, eBattleNotify.SiegeWarBiddingEnd));
                Castles.Tell(castle, TeamsNotice(castle));
            }
            if (hasMissedBattle)
                Castles.Tell(castle, Notice(phase, eBattleNotify.SiegeWarEnd));
        }
        // Settles battles that the computer has slept through, because their bids must be refunded.
        SettleOverdue();
    }

    /// <summary>Updates the battles and the bots, once a second while an event of the siege runs.</summary>
    void Tick()
    {
        _hasRunningEvent = _server.Schedule.Running.Any(IsOfSiege);
        if (!_hasRunningEvent)
            return;
        _server.Schedule.After(seconds: 1, Tick);
        // Whether the blind phase of the bidding, which hides new bids, begins now.
        var turnsBlind = IsBlind && _announcedBlindBidding != Bidding;
        if (turnsBlind)
            _announcedBlindBidding = Bidding;
        foreach (var castle in Castles.All)
        {
            if (turnsBlind)
                Castles.Tell(castle, NoticeOf(castle, Bidding!)!);
            castle.Battle?.Tick();
            Rivals.Tick(castle);
        }
    }

    void SendState(Player player)
    {
        if (!player.IsInWorld || player.Zone.Row.isTutorial)
            return;
        foreach (var phase in _server.Schedule.Running.Where(IsOfSiege))
        {
            // Sends only one castle's notice, because it is the same for all castles.
            var notice = Castles.On(player.ServerGroupId).Select(castle => NoticeOf(castle, phase)).FirstOrDefault(notice => notice is not null);
            if (notice is not null)
                player.Send(notice);
        }
        if (Castles.In(player.Zone)?.Battle is { } battle)
            battle.Welcome(player);
    }

    /// <summary>Returns the message that shows clients the running siege phase. Null in the battle phase without a battle.</summary>
    SC_ZoneEventList? NoticeOf(SavedCastle castle, RunningEvent phase) => phase.Row.eventType switch
    {
        eEventType.SiegeWarfareBidding => Notice(phase, _announcedBlindBidding == phase ? eBattleNotify.SiegeWarBlindBidding : eBattleNotify.SiegeWarBiddingStart),
        eEventType.SiegeWarfarePrepare => Notice(phase, eBattleNotify.SiegeWarPrepareStart),
        _ => castle.Battle is null ? null : Notice(phase, eBattleNotify.SiegeWarStart),
    };

    internal static SC_ZoneEventList Notice(RunningEvent phase, eBattleNotify notify) => new()
    {
        eventList =
        [
            new()
            {
                Id = phase.Row.Id, eventType = phase.Row.eventType, startTime = phase.Start, endTime = phase.End, isCheat = phase.IsForced,
                battleType = eBattleFieldType.SiegeWarfare, battleNotify = notify,
                isStart = notify is not (eBattleNotify.SiegeWarBiddingEnd or eBattleNotify.SiegeWarPrepareEnd or eBattleNotify.SiegeWarEnd),
            },
        ],
    };

    SC_SiegeTeamNotify TeamsNotice(SavedCastle castle)
    {
        var teams = TeamsOf(castle);
        var a = teams.ElementAtOrDefault(0);
        var b = teams.ElementAtOrDefault(1);
        return new()
        {
            castleId = castle.Id, aTeamGuildName = a?.Lead.Name, aTeamType = a?.Side ?? default,
            bTeamGuildName = b?.Lead.Name, bTeamType = b?.Side ?? default,
        };
    }

    /// <summary>Returns an error if a siege forbids the guild command.</summary>
    eCommonResult CheckCommand(GuildCommand order)
    {
        if (!_hasRunningEvent)
            return eCommonResult.Success;
        var id = order.Guild.Id;
        var other = order.Request.arg2;
        var castles = Castles.On(order.Guild.ServerGroupId).ToList();
        return order.Request.command switch
        {
            eGuildCommand.Dissolution when HasStake() => eCommonResult.NotAllowedDissolutionSiegeWarfareGuild,
            eGuildCommand.MasterDelegate when HasStake() => eCommonResult.CannotChangeGuildMasterInSiegeDay,
            eGuildCommand.Secession or eGuildCommand.BanishMember when Fights(id) => eCommonResult.NotAllowedMemberActionSiegeWarfareGuild,
            eGuildCommand.GuildRelationRemove when Fights(id) => eCommonResult.NotAllowedAllianceActionSiegeWarfareGuild,
            eGuildCommand.GuildRelationAllianceReq => CheckAlly(id, other),
            eGuildCommand.GuildRelationAllianceAck when order.Request.arg1 == (int)eGuildRelationType.Alliance => CheckAlly(other, id),
            _ => eCommonResult.Success,
        };

        bool HasStake() => Fights(id) || Holds(id) || Bids(id);
        bool Fights(long guild) => castles.Exists(castle => castle.Battle?.TeamOf(guild) is not null);
        bool Holds(long guild) => castles.Exists(castle => castle.Record.guildId == guild);
        // After the bidding, only the guilds that may attack still count as bidders.
        bool Bids(long guild) => castles.Exists(castle =>
            castle.Challengers is { } challengers ? challengers.Contains(guild) : castle.BidOf(guild) is not null);

        eCommonResult CheckAlly(long leader, long newcomer)
        {
            if (Fights(leader) || Fights(newcomer))
                return eCommonResult.NotAllowedAllianceActionSiegeWarfareGuild;
            if (Bids(newcomer))
                return eCommonResult.CannotAllianceBidingGuild;
            var isBiddingAlliance = _server.Guilds.Find(leader) is { } guild && guild.AllyIds.Prepend(leader).Any(Bids);
            return Holds(newcomer) && isBiddingAlliance ? eCommonResult.TargetGuildHaveCastle : eCommonResult.Success;
        }
    }
}
