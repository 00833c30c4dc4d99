/*
 * Runs a dungeon for one party, from the leader's request to the closing of the zone. Open creates
 * the run and marks the party as having a dungeon, and members then enter by the follow request.
 * The first entry calls Begin, which starts the time limit, and WaveRun's hooks keep clients
 * informed of the remaining foes. Finish gives the result and frees the party for another dungeon.
 * Seats in the party decide who may be inside.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>A party's dungeon, which closes after <see cref="EmptySeconds"/> without real players.</summary>
sealed class PartyRun : WaveRun
{
    const double EmptySeconds = 300;

    /// <summary>
    /// Ties the run to its party: Find compares this reference, and Admits reads its current seats.
    /// </summary>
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
        server.Parties.Left += (party, seat) =>
        {
            if (Find(server, party) is not { } run)
                return;
            // Expel waits before it sends the player out, and checks Admits again, so a player who
            // has regained a seat by then stays.
            if (seat.Player is { } player)
                run.Expel(player);
            // Nobody could be admitted any more, so the run ends as lost.
            if (party.Seats.Count == 0)
                run.End(isWon: false);
        };
    }

    protected override eMailSubType MailType => eMailSubType.PartyDungeon;

    protected override bool Admits(long charGuId) => _party.SeatOf(charGuId) is not null;

    /// <summary>Sets the time in the spawn message, because an <see cref="SC_ZonePhase"/> with phase Start would make clients announce the dungeon again.</summary>
    protected override void SetTimeLeft(SC_ZoneMySpawn spawn) => spawn.remainSec = IsOver ? 0 : SecondsLeft;

    protected override void Begin()
    {
        // The limit starts with the first entry, not when the dungeon is opened. Until then
        // SecondsLeft returns the full time.
        SetTimeLimit(Zone.Row.GetTimeAttack());
        AwaitNext();
    }

    protected override void OnPlayerEntered(Player player)
    {
        // A player who enters during a wave missed the message that OnWaveStarted sent to the
        // zone.
        if (Number > 0)
            player.Send(FoesLeftMessage());
    }

    protected override void OnWaveStarted()
    {
        Zone.Send(FoesLeftMessage());
        Fighters.ForEach(player => InstanceQuests.CatchUp(player, ClearedWaves));
    }

    protected override void OnFoeKilled() => Zone.Send(FoesLeftMessage());

    /// <summary>
    /// End calls this after setting IsOver, so Find no longer returns this run.
    /// </summary>
    protected override double Finish(bool isWon)
    {
        if (isWon)
        {
            GiveRewards(fighter => RewardOf(fighter, Zone.Row.GetRewardGroupId()));
            // The message goes out after 2.5 seconds and shows 30 more, which ends at 32.5, before
            // the zone closes at 35.
            SendVictory();
        }
        else if (Zone.IsRunning)
        {
            Zone.Send(new SC_ZonePhase { phase = eZoneState.Fail });
        }
        else
        {
            // Notifies the party, because no real player is in the zone.
            _party.Send(new SC_ContentsMessage { resultCode = eCommonResult.DisposePartyDungeonByTimeout });
        }
        // CheckOpening refuses a party whose zone id is not 0, so this lets it open the next
        // dungeon.
        _party.SetDungeon(zoneId: 0);
        // Seconds until the zone closes.
        return isWon ? ResultSeconds + GraceSeconds : GraceSeconds;
    }

    /// <summary>
    /// Finds only runs that are not over. A null party gives null.
    /// </summary>
    static PartyRun? Find(GameServer server, PlayerParty? party) => server.Runs<PartyRun>().FirstOrDefault(run => run._party == party);

    /// <summary>Checks whether a player may open a dungeon. The player needs no party yet.</summary>
    internal static eCommonResult CheckOpening(Player player, int zoneId)
    {
        if (ServerTables.All.GetZoneSettingData(zoneId) is not { } row || !row.IsPartyDungeon())
            return eCommonResult.InvalidDungeon;
        var party = player.Server.Parties.Of(player);
        // A player without a party passes, because matchmaking forms one later. In a party, only
        // the leader may open.
        if (party is not null && party.Leader != player)
            return eCommonResult.DontHavePermissionPartyCommand;
        return party is { DungeonZoneId: not 0 } ? eCommonResult.AlreadyTryToDungeonOpen : CheckInTown(player, row);
    }

    /// <summary>
    /// Expects that CheckOpening has succeeded. The new run needs no variable, because its
    /// constructor attaches it to the zone, where Find looks it up.
    /// </summary>
    internal static void Open(Player leader, PlayerParty party, int zoneId)
    {
        _ = new PartyRun(leader.Server.World.OpenInstancedZone(leader.ServerGroupId, zoneId), party);
        party.SetDungeon(zoneId);
    }

    static eCommonResult Open(Player player, CS_DungeonOpen request)
    {
        if (request.matchCancelFlag)
            player.Matchmaking = null;
        // Opens no dungeon if zoneId is 0, because the request then only cancels the matchmaking.
        if (request is { matchCancelFlag: true, zoneId: 0 })
            return eCommonResult.Success;
        // CheckOpening accepts players without a party, so this request has to test for one
        // itself.
        if (player.Server.Parties.Of(player) is not { } party)
            return eCommonResult.DontHaveParty;
        var result = CheckOpening(player, request.zoneId);
        if (result != eCommonResult.Success)
            return result;
        Open(player, party, request.zoneId);
        return eCommonResult.Success;
    }

    static eCommonResult Enter(Player player)
    {
        if (Find(player.Server, player.Server.Parties.Of(player)) is not { } run)
            return eCommonResult.InvalidDungeon;
        // Each member is checked on entry, because the check at the opening covered only the
        // player who opened the dungeon.
        var result = CheckInTown(player, run.Zone.Row);
        return result == eCommonResult.Success ? DungeonEntry.Grant(player, run) : result;
    }

    static eCommonResult CheckInTown(Player player, ZoneSettingData row) =>
        DungeonEntry.IsInTown(player) ? DungeonEntry.Check(player, row) : eCommonResult.PartyDungeonCanbeCreatedEnterInTown;

    SC_BattlePoint FoesLeftMessage() => new() { remainTargetCount = Foes.Count };
}
