/*
 * Gets the hero into dungeons, raids, sieges and battles by first creating what they require and
 * then asking to enter. Venture draws the kind, prepares it with the Stage helpers, and sends a
 * packet through Ask or travels with GoTo. Preparation must come before the request, and time
 * passes in between, so the hero's presence is checked again along the way.
 */
using VYRClient;
using VYRShareLib;

namespace ClientTests;

// Enters dungeons and battles that open only at certain times or to groups: fulfils their conditions, then sends the request to enter.
sealed partial class MonkeyGame
{
    const int ColosseumOpens = 31, WorldBossOpens = 41, WorldBossComes = 42, ManorOfTheMeadow = 203;

    static readonly eNPCType[] Keepers = [eNPCType.DungeonNPC, eNPCType.ColosseumElevatorNPC, eNPCType.SoloInstanceDungeonNPC];

    void Venture(string? guild)
    {
        // Draws whose condition fails fall to the default. Without a guild, 2, 4 and 5 join 6 and
        // 7 there, so five of eight draws go to a keeper.
        switch (_dice.Next(8))
        {
            case 0 or 1:
                WithFriend("joins the party", () =>
                {
                    // The bot becomes a companion only if neither of the two is in a party
                    // already.
                    if (Servers.Game.Parties.Of(Player) is null && Servers.Game.Parties.Of(Stage.Bot(Friend).Player) is null)
                        Stage.Companion(Friend);
                });
                Ask(new CS_DungeonOpen { zoneId = OneOf([5, 6, 6]) });
                // Time passes during the request above, so the hero may be gone or already inside
                // an instance, where following the party is left out.
                if (IsHeroAbout && !Player.Zone.IsInstanced)
                    Ask(new CS_FollowMove { followType = eFollowType.PartyDugeon });
                break;
            case 2 when guild is not null && Stage.Guild.Record.masterCharGuId == Player.Id:
                var hunt = _dice.Next(12, 15);
                Step($"the guild's hunt {hunt} opens", () => Stage.OpenGuildRaid(hunt));
                Ask(new CS_FollowMove { followType = eFollowType.Guild });
                break;
            case 3:
                // The order is opening, request, arrival: the hero asks to enter during the first
                // event, and the boss's own event starts only afterwards.
                Step("the world boss is awaited", () => Stage.StartEvent(WorldBossOpens, 20));
                Ask(new CS_Zone_Move { moveType = eZoneMoveType.WorldBossRaid });
                Step("the world boss comes", () => Stage.StartEvent(WorldBossComes, 60));
                break;
            case 4 when guild is not null:
                Step("the guild bids for the castle", () => PrepareSiege(guild));
                Ask(new CS_Zone_Move { moveType = eZoneMoveType.SiegeTeleport, typeValue = 1 });
                break;
            case 5 when guild is not null:
                Step("the guild applies for the manor", () => PrepareManorBattle(guild));
                GoTo(ManorOfTheMeadow);
                break;
            default:
                AskAKeeper();
                break;
        }
    }

    /// <summary>
    /// Walks through the phases in order, with the guild's bid placed while bidding is on. Fighters
    /// are added only if the last phase has produced a battle.
    /// </summary>
    void PrepareSiege(string guild)
    {
        Stage.SiegePhase("bidding");
        Stage.SiegeBid(guild, 1_000_000);
        Stage.SiegePhase("preparation");
        Stage.SiegePhase("battle", _dice.Next(20, 200));
        if (Stage.Castle.Battle is not null)
            Stage.SiegeFighters();
    }

    /// <summary>
    /// Both guilds deliver during the applying phase, 500 against 35, before the phases move on.
    /// Fighters again depend on a battle having come about.
    /// </summary>
    void PrepareManorBattle(string guild)
    {
        Stage.ManorPhase("applying");
        Stage.ManorDelivery(guild, 500);
        Stage.ManorDelivery("Embers", 35);
        Stage.ManorPhase("ready");
        Stage.ManorPhase("battle", 8);
        if (Stage.Manor.Battle is not null)
            Stage.ManorFighters();
    }

    void AskAKeeper()
    {
        GoTo(Village);
        if (!IsHeroAbout || Player.Zone.Actors.FindAll(actor => actor.Row.Npc is { } npc && Keepers.Contains(npc.npcType)) is not [_, ..] keepers)
            return;
        var keeper = OneOf(keepers);
        // Puts the hero one unit beside the keeper on both axes, because the request below names
        // this keeper by its id.
        GoTo(Village, keeper.Position.X + 1, keeper.Position.Z - 1);
        Step("the colosseum opens", () => Stage.StartEvent(ColosseumOpens, 10));
        Ask(new CS_Zone_Move { moveType = eZoneMoveType.NpcInZone, typeValue = keeper.Id });
    }

    void Ask(IPacket request)
    {
        // Journeys and earlier requests can leave the hero absent, so callers may ask without
        // checking, and nothing is sent then.
        if (!IsHeroAbout)
            return;
        Step("the hero asks to be let in", () =>
        {
            NetworkManager.Instance.SendPacket(request);
            Pass(4);
        });
    }
}
