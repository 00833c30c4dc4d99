/*
 * Lets a party leader open a private copy of a dungeon and lets the members follow into it.
 * Opening creates the run and notes the zone id on the party; entering looks the run up again by
 * that party. The first arrival starts the time limit and the waves, and the end pays out and
 * clears the note, which frees the party to open another. The party's seats decide throughout who
 * belongs inside.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>The dungeon that a party has opened. Its time runs from the first member's arrival; without anyone inside it closes after a while.</summary>
sealed class PartyRun : WaveRun
{
    const double EmptySeconds = 300;

    readonly PlayerParty _party;

    PartyRun(Zone copy, PlayerParty party) : base(copy)
    {
        _party = party;
        copy.KeepEmptySeconds = EmptySeconds;
    }

    public static new void Register(GameServer server)
    {
        server.InZone<CS_DungeonOpen, SC_DungeonOpen>((player, request) => new() { commonResult = Open(player, request), zoneId = request.zoneId });
        server.Travel.OnFollow(eFollowType.PartyDugeon, (player, _) => Enter(player));
        // Expel acts only after a delay and asks Admits again, so one who has regained a seat by
        // then stays. A party without seats loses its run at once instead of waiting for the
        // limit.
        server.Parties.Left += (party, seat) =>
        {
            if (Of(server, party) is not { } run)
                return;
            if (seat.Player is { } player)
                run.Expel(player);
            if (party.Seats.Count == 0)
                run.End(isWon: false);
        };
    }

    protected override eMailSubType Letter => eMailSubType.PartyDungeon;

    /// <summary>
    /// Asked anew each time, so giving up the seat also ends the right to come back after a lost
    /// connection.
    /// </summary>
    protected override bool Admits(long charGuId) => _party.SeatOf(charGuId) is not null;

    /// <summary>The spawn carries the time; a start phase would announce the dungeon twice.</summary>
    protected override void Describe(SC_ZoneMySpawn spawn) => spawn.remainSec = IsOver ? 0 : SecondsLeft;

    protected override void Begin()
    {
        // Until this first limit is set, SecondsLeft gives the full time of the zone's row.
        Limit(Zone.Row.GetTimeAttack());
        AwaitNext();
    }

    protected override void Welcome(Player player)
    {
        // Before the first wave there is no count to tell; OnWaveStarted sends it to the whole
        // zone.
        if (Number > 0)
            player.Send(Count());
    }

    protected override void OnWaveStarted() => Zone.Send(Count());
    protected override void OnFoeKilled() => Zone.Send(Count());

    protected override double Finish(bool isWon)
    {
        if (isWon)
            HandOut(fighter => RewardOf(fighter, Zone.Row.GetRewardGroupId()));
        // With the zone not running, the loss is told to the party instead of the zone.
        if (isWon)
            TellVictory();
        else if (Zone.IsRunning)
            Zone.Send(new SC_ZonePhase { phase = eZoneState.Fail });
        else
            _party.Send(new SC_ContentsMessage { resultCode = eCommonResult.DisposePartyDungeonByTimeout });
        // Without this, CheckOpening would go on answering AlreadyTryToDungeonOpen, since it
        // refuses while the id is not 0.
        _party.SetDungeon(0);
        return isWon ? ResultSeconds + Grace : Grace;
    }

    static PartyRun? Of(GameServer server, PlayerParty? party) => server.Runs<PartyRun>().FirstOrDefault(run => run._party == party);

    /// <summary>Whether a player may open that dungeon, but for a party, which he may still lack.</summary>
    internal static eCommonResult CheckOpening(Player player, int zoneId)
    {
        if (ServerTables.All.GetZoneSettingData(zoneId) is not { } row || !row.IsPartyDungeon())
            return eCommonResult.InvalidDungeon;
        var party = player.Server.Parties.Of(player);
        // Only a party led by someone else refuses here. A player without a party passes on to the
        // town and entry checks.
        return party is not null && party.Leader != player ? eCommonResult.DontHavePermissionPartyCommand
            : party is { DungeonZoneId: not 0 } ? eCommonResult.AlreadyTryToDungeonOpen
            : Check(player, row);
    }

    internal static void Open(Player leader, PlayerParty party, int zoneId)
    {
        // The result can be dropped because the base constructor hangs the run on its zone, where
        // Of finds it.
        _ = new PartyRun(leader.Server.World.OpenInstancedZone(leader.ServerGroupId, zoneId), party);
        party.SetDungeon(zoneId);
    }

    static eCommonResult Open(Player player, CS_DungeonOpen request)
    {
        // The wait is given up even if the opening is refused further down.
        if (request.matchCancelFlag)
            player.Matchmaking = null;
        // Who only gives up his wait names no dungeon.
        if (request is { matchCancelFlag: true, zoneId: 0 })
            return eCommonResult.Success;
        // Has to be asked here, as CheckOpening lets a player without a party through.
        if (player.Server.Parties.Of(player) is not { } party)
            return eCommonResult.DontHaveParty;
        var refusal = CheckOpening(player, request.zoneId);
        if (refusal != eCommonResult.Success)
            return refusal;
        Open(player, party, request.zoneId);
        return eCommonResult.Success;
    }

    /// <summary>
    /// Each member is checked again on entering, whatever the leader's check said when the dungeon
    /// was opened.
    /// </summary>
    static eCommonResult Enter(Player player) =>
        Of(player.Server, player.Server.Parties.Of(player)) is not { } run ? eCommonResult.InvalidDungeon
        : Check(player, run.Zone.Row) is not eCommonResult.Success and var refusal ? refusal
        : DungeonEntry.Grant(player, run);

    static eCommonResult Check(Player player, ZoneSettingData row) =>
        DungeonEntry.IsInTown(player) ? DungeonEntry.Check(player, row) : eCommonResult.PartyDungeonCanbeCreatedEnterInTown;

    SC_BattlePoint Count() => new() { remainTargetCount = Foes.Count };
}
