/*
 * Sends siege requests from scripted clients to the game server and checks result codes, gold,
 * letters and the castle's state. Found supplies a guild with its master, and EnterZone a single
 * player. Phases are begun either directly through Game.Schedule inside Servers.Run, or by setting
 * the clock with RestartAt or Advance. Pass then lets the server work before the result is read.
 * Tests that restart the server keep character ids instead of clients, and read letters from the
 * saved accounts.
 */
using System.Numerics;
using LocalServer;
using VYRShareLib;
using static VYRShareLib.eCommonResult;

namespace ClientTests;

public sealed class SiegeServerTests : ServerTest
{
    /// <summary>
    /// Purse is the gold with which Found equips a master, so a balance can be checked as Purse
    /// less the accepted bids.
    /// </summary>
    const int Bidding = 21, Battle = 23, Purse = 100_000, CastleZone = 11;
    static readonly Vector3 Bailey = new(80, 0, 88);

    GameServer Game => Servers.Game;
    /// <summary>
    /// Looked up on each access, so after a restart it yields the castle of the server then
    /// running. A castle kept in a variable would not follow.
    /// </summary>
    SavedCastle Castle => Game.Castles.Find(1, 1)!;

    [Fact]
    public void Invalid_castle_bids_return_their_error_and_cost_nothing()
    {
        var (alice, oaks) = Found("Alice", "Oaks");
        var (berta, elms) = Found("Berta", "Elms");
        var (carla, yews) = Found("Carla", "Yews");
        var (doris, _) = Found("Doris", "Firs", level: 2);
        var member = EnterZone("Erika");
        // It is not bidding time for either of them, but Erika is told that she has no guild:
        // membership is checked before the time.
        Assert.Equal((ItNotBiddingTime, NoGuildJoined), (Bid(alice, 5000), Bid(member, 5000)));

        Servers.Run(() =>
        {
            Game.Guilds.Enrol(oaks, member.Player.Character, eGuildMemberPosition.ViceMaster);
            Game.Castles.Grant(Castle, yews);
            Game.GuildRelations.Ally(oaks, elms);
            Game.Schedule.Start(Bidding, TimeSpan.FromHours(2));
        });
        // Erika is now vice master, which is not enough to bid. Doris's guild has level 2 where
        // level 3 suffices, and Carla's guild owns the castle.
        Assert.Equal((NoCommandPermission, CannotBidNotEnoughLevel, CannotBidWithAllianceCastleOwner), (Bid(member, 5000), Bid(doris, 5000), Bid(carla, 5000)));
        Assert.Equal((NeedHighBdding, NeedHighBdding, InvaildCastleId), (Bid(alice, 999), Bid(alice, -5000), Bid(alice, 5000, castle: 2)));
        Assert.NotEqual(Success, Bid(alice, Purse + 1));
        Assert.Equal(Success, Bid(alice, 5000));
        // 9,000 would beat the 5,000 of the Oaks, so the alliance is what stands in the way. The
        // reply names the ally that has already bid.
        var refusal = berta.Ask<SC_SiegeBidding>(new CS_SiegeBidding { castleId = 1, gold = 9000 });
        Assert.Equal((CannotBidWithAlliance, "Oaks"), (refusal.result, refusal.allianceGuildName));
        // One point below the 1,000 set by Found. The contribution is checked again for a guild
        // whose earlier bid was accepted.
        oaks.Roster[0].weekContribute = 999;
        Assert.Equal(NotEnoughWeeklyContributeToBidding, Bid(alice, 5000));

        // One bid was accepted, so Alice has paid 5,000 and the refused requests have cost
        // nothing.
        Assert.Equal([Purse - 5000, Purse, Purse, Purse], new[] { alice, berta, carla, doris }.Select(client => client.Player.Character.Info.gold));
        Assert.Equal(NotAllowedDissolutionSiegeWarfareGuild, Command(alice, eGuildCommand.Dissolution, 0));
        // Alliances are refused from both sides: the bidder cannot ask the castle's owner, nor the
        // owner the bidder.
        Assert.Equal((TargetGuildHaveCastle, CannotAllianceBidingGuild),
            (Command(alice, eGuildCommand.GuildRelationAllianceReq, yews.Id), Command(carla, eGuildCommand.GuildRelationAllianceReq, oaks.Id)));
    }

    [Fact]
    public void Castle_bids_outlast_a_restart_and_are_returned_once_if_there_was_no_battle()
    {
        var (alice, _) = Found("Alice", "Oaks");
        var id = alice.Player.Id;
        Servers.Run(() => Game.Schedule.Start(Bidding, TimeSpan.FromHours(2)));
        Bid(alice, 5000);
        Servers.Run(() => Game.Schedule.End(Bidding));
        // The bid is still held after the bidding has ended, and it keeps the guild from being
        // dissolved.
        Assert.Equal(NotAllowedDissolutionSiegeWarfareGuild, Command(alice, eGuildCommand.Dissolution, 0));
        Restart();
        Assert.Equal(5000, Assert.Single(Castle.Bids).gold);

        // The next bidding begins without a battle in between, which returns the old bid. The
        // second round would bring a second letter if the first had left the bid in place.
        for (var week = 0; week < 2; week++)
        {
            Pass(5);
            Servers.Run(() => Game.Schedule.Start(Bidding, TimeSpan.FromHours(2)));
        }
        var letters = Servers.Accounts.FindCharacter(id)!.Value.Character.Letters;
        Assert.Equal(5000, Assert.Single(letters, letter => letter.SubType == eMailSubType.SiegeWarfareBidding).Attachments[0].count);
    }

    [Fact]
    public void A_siege_continues_after_a_restart_and_is_settled_if_its_end_was_missed()
    {
        var sunday = new DateTime(2030, 1, 6);
        // At 15:00 on a Sunday the bidding is open by the clock, so no phase is started by hand in
        // this test.
        RestartAt(sunday.AddHours(15));
        var (alice, _) = Found("Alice", "Oaks");
        var id = alice.Player.Id;
        Pass(2);
        Assert.Equal(Success, Bid(alice, 5000));

        // 20.4 is 20:24, during the battle. The restart skips its beginning, and the server has to
        // set up the battle from the saved bid.
        RestartAt(sunday.AddHours(20.4));
        var attacker = EnterZone("Alice");
        Pass(2);
        Servers.Run(() => Game.Travel.To(attacker.Player, Castle.Battle!.PostOf(attacker.Actor.Ai.guildId)));
        attacker.ChangeZone();
        Pass(1);
        // Leaves three traces for the next restart to preserve: a broken door, 700 damage on the
        // tower, and one death of the attacker.
        Servers.Run(() =>
        {
            Game.Fight.Slay(Castle.Battle!.Door!, attacker.Actor);
            Game.Fight.ApplyHit(attacker.Actor, Castle.Battle.Tower!, new ActionResult { amount = 700 });
            Game.Fight.Slay(attacker.Actor, killer: null);
        });

        // 20:42 is still before the end at 21:20, so the same battle must go on with its door gone
        // and the damage and death count kept.
        RestartAt(sunday.AddHours(20.7));
        EnterZone("Berta");
        Pass(2);
        var tower = Castle.Battle!.Tower!.Record;
        Assert.Equal((null, 700, 1), (Castle.Battle.Door, tower.maxHP - tower.currentHP, Castle.UndecidedBattle!.Scores[id].Line.deathCount));

        // The end passed while no server was running. A week later the battle is settled as lost
        // for the attacker.
        RestartAt(sunday.AddDays(7).AddHours(15));
        EnterZone("Carla");
        Pass(2);
        // The bid is not returned, because its battle was fought.
        var letters = Servers.Accounts.FindCharacter(id)!.Value.Character.Letters.Select(letter => letter.SubType).Distinct();
        // The filter lets both kinds through, so a returned bid would show up here as a second
        // entry.
        Assert.Equal([eMailSubType.SiegeWarfareLose], letters.Where(kind => kind is eMailSubType.SiegeWarfareLose or eMailSubType.SiegeWarfareBidding));
    }

    [Fact]
    public void Castle_bids_are_returned_after_a_siege_during_which_nobody_was_online()
    {
        var sunday = new DateTime(2030, 1, 6);
        RestartAt(sunday.AddHours(15));
        var (alice, _) = Found("Alice", "Oaks");
        var id = alice.Player.Id;
        Pass(2);
        Assert.Equal(Success, Bid(alice, 50_000));
        // The hours stand for 21:18, 21:24, 3:00 on the next day, and 15:00 a week later. The bid
        // comes back at the second step, and the later ones prove that it is not returned again.
        foreach (var (hours, letters) in new[] { (21.3, 0), (21.4, 1), (27, 1), (7 * 24 + 15, 1) })
        {
            RestartAt(sunday.AddHours(hours));
            // Berta logs in only after 21:20, the battle's end. Earlier, she would start the battle, and its bids would not be returned.
            if (letters > 0)
                EnterZone("Berta");
            Pass(2);
            Assert.Equal(letters, Servers.Accounts.FindCharacter(id)!.Value.Character.Letters.Count(letter => letter.SubType == eMailSubType.SiegeWarfareBidding));
        }
    }

    [Fact]
    public void Castle_bids_are_returned_if_the_computer_was_asleep_during_the_siege()
    {
        RestartAt(new DateTime(2030, 1, 6, 15, 0, 0));
        var (alice, _) = Found("Alice", "Oaks");
        Pass(2);
        Assert.Equal(Success, Bid(alice, 50_000));
        // Jumps from 15:00 to 22:00 in one step, past the whole battle, while the server keeps
        // running and Alice stays connected.
        Servers.Clock.Advance(TimeSpan.FromHours(7));
        Pass(2);
        Assert.Equal(50_000, alice.Player.Character.Letters.Single(letter => letter.SubType == eMailSubType.SiegeWarfareBidding).Attachments[0].count);
    }

    /// <summary>
    /// When the battle starts, Alice is either between entering the zone and finishing to load, or
    /// cut off after loading. In both cases she was last at Bailey and has to appear at her guild's
    /// post instead.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_player_disconnected_or_loading_at_the_start_of_a_siege_begins_at_his_post(bool isLoading)
    {
        var (alice, oaks) = Found("Alice", "Oaks");
        Servers.Run(() =>
        {
            // Owning the castle makes her guild a party to the battle, so that PostOf has a post
            // for it.
            Game.Castles.Grant(Castle, oaks);
            Game.Travel.To(alice.Player, new Place(CastleZone, Bailey));
        });
        alice.Ask<SC_ZoneLeave>(new CS_ZoneLeave());
        alice.Ask<SC_ZoneEnter>(new CS_ZoneEnter());
        if (!isLoading)
            FinishLoading();
        if (!isLoading)
            alice.Cut();
        Pass(5);
        Servers.Run(() => Game.Schedule.Start(Battle, TimeSpan.FromHours(1)));
        Pass(5);
        if (isLoading)
            FinishLoading();
        else
            ComeBack();
        Assert.InRange(DistanceToPost(), 0, 10);

        // Later in the battle, a lost connection leads back to the player's last position.
        Servers.Run(() => alice.Actor.Shift(Bailey));
        Servers.Run(() => alice.Player.Close());
        ComeBack();
        Assert.InRange(DistanceToPost(), 20, 200);

        void FinishLoading()
        {
            // The version is read from the zone she is in, so it matches the server's ground.
            alice.Send(new CS_ZoneLoadingFinish { navmeshVersion = alice.Player.Zone.Ground.Version });
            Pass(1);
        }

        void ComeBack()
        {
            // Logs in over a new connection with the character and session key of the old one.
            var again = Connect(Servers.Game.Port);
            again.CharacterId = alice.CharacterId;
            again.Ask<SC_LoginFastGameServer>(new CS_LoginFastGameServer { loginId = AccountOf("Alice"), sessionKey = alice.SessionKey });
            again.LoadZone();
            Pass(1);
        }

        float DistanceToPost() => Vector3.Distance(alice.Actor.Position, Castle.Battle!.PostOf(oaks.Id).Position);
    }

    [Fact]
    public void A_player_disconnected_at_the_end_of_a_siege_gets_the_reward_once()
    {
        var (alice, oaks) = Found("Alice", "Oaks");
        var berta = EnterZone("Berta");
        var fighters = new[] { alice, berta };
        // Taken while both are connected, because Berta's letters are later looked up without her
        // client.
        var ids = fighters.Select(fighter => fighter.Player.Id).ToArray();
        Servers.Run(() =>
        {
            Game.Guilds.Enrol(oaks, berta.Player.Character, eGuildMemberPosition.Member);
            Game.Castles.Grant(Castle, oaks);
            Game.Schedule.Start(Battle, TimeSpan.FromHours(1));
        });
        foreach (var fighter in fighters)
        {
            // The posts belong to the battle, so the players can be moved to them only after it
            // has started.
            Servers.Run(() => Game.Travel.To(fighter.Player, Castle.Battle!.PostOf(oaks.Id)));
            fighter.ChangeZone();
        }
        Pass(1);
        berta.Cut();
        Servers.Run(() => Game.Schedule.End(Battle));
        Assert.NotEmpty(Prizes(ids[0]));
        Restart();
        EnterZone("Berta");
        Pass(2);
        // Alice was rewarded at the end, Berta was cut off just before it. Her prizes must equal
        // Alice's, and the comparison with Distinct fails if one was handed out twice.
        Assert.Equal(Prizes(ids[0]), Prizes(ids[1]));
        Assert.Equal(Prizes(ids[1]).Distinct(), Prizes(ids[1]));

        List<(int, int)> Prizes(long id) => [.. Servers.Accounts.FindCharacter(id)!.Value.Character.Letters
            .Where(letter => letter.SubType == eMailSubType.SiegeWarfareWin).Select(letter => (letter.Attachments[0].itemId, (int)letter.Attachments[0].count))];
    }

    /// <summary>
    /// Two sources are paid out together: the castle's 450 gold and the guild's 50 make 500, and 5
    /// and 3 cash make 8. The castle is left without an owner and with nothing accumulated.
    /// </summary>
    [Fact]
    public void A_dissolved_guild_pays_its_castle_tax_to_the_guild_master()
    {
        var (alice, oaks) = Found("Alice", "Oaks");
        Servers.Run(() =>
        {
            Game.Castles.Grant(Castle, oaks);
            Castle.Record.accumGold = 450;
            Castle.Record.accumCash = 5;
            oaks.Record.castleTaxGold = 50;
            oaks.Record.castleTaxCash = 3;
        });
        Assert.Equal(Success, Command(alice, eGuildCommand.Dissolution, 0));
        Assert.Equal((0, 0, 0), (Castle.Record.guildId, Castle.Record.accumGold, Castle.Record.accumCash));
        var taxes = alice.Player.Character.Letters.Where(letter => letter.SubType == eMailSubType.TaxDistribute).SelectMany(letter => letter.Attachments);
        Assert.Equal([500, 8], taxes.Select(piece => piece.count));
    }

    [Fact]
    public void Outside_sieges_only_the_master_of_the_castles_guild_can_change_and_share_the_tax()
    {
        var (alice, oaks) = Found("Alice", "Oaks");
        var (berta, _) = Found("Berta", "Elms");
        Servers.Run(() => Game.Castles.Grant(Castle, oaks));
        // Berta's rate of 3 is valid, but her guild does not own the castle. Alice is the owner's
        // master, but 0 and 6 lie outside the permitted rates.
        Assert.Equal((NotAllowedChangeTax, NotAllowedChangeTax, NotAllowedChangeTax), (Rate(berta, 3), Rate(alice, 0), Rate(alice, 6)));
        // Nothing has accumulated yet, so there is nothing to share, even for the right master.
        Assert.Equal(NotAllowedTaxDist, Share(alice));

        Castle.Record.accumGold = 1000;
        Assert.Equal(NotAllowedTaxDist, Share(berta));
        Servers.Run(() => Game.Schedule.Start(Battle, TimeSpan.FromHours(1)));
        // The same two requests that succeed after the battle are refused while it runs, each with
        // its own code.
        Assert.Equal((ItNotTaxDistributionTime, ItNotTaxChangeTime), (Share(alice), Rate(alice, 3)));
        Servers.Run(() => Game.Schedule.End(Battle));
        Assert.Equal((Success, Success), (Share(alice), Rate(alice, 3)));
        // The whole 1,000 moves to the guild's record. Berta did not send this change, but her
        // client is told the new rate as well.
        Assert.Equal((1000, 3), (oaks.Record.castleTaxGold, berta.Take<SC_CastleChangeTax>().rate));

        static eCommonResult Rate(ScriptedClient client, int rate) => client.Ask<SC_CastleChangeTax>(new CS_CastleChangeTax { castleId = 1, rate = rate }).result;
        static eCommonResult Share(ScriptedClient client) => client.Ask<SC_SiegeGuildAllianceDistApply>(new CS_SiegeGuildAllianceDistApply()).result;
    }

    /// <summary>
    /// Two of good 1 cost 16,000 of the 20,000 gold, hence 8,000 each, and bring 200 of item 1002.
    /// Four would cost 32,000, and still the purchase limit is reported, so it is checked before
    /// the price. A negative count is answered like an unknown good.
    /// </summary>
    [Theory]
    [InlineData(false, 1, 1, InvaildCastleId)]
    [InlineData(true, 99, 1, InvalidSiegeRewardShopId)]
    [InlineData(true, 1, -1, InvalidSiegeRewardShopId)]
    [InlineData(true, 4, 1, SiegeRewardShopLowLimitRank)]
    [InlineData(true, 1, 4, SiegeRewardShopBuyCountOver)]
    [InlineData(true, 2, 1, NotEnoughSiegeRewardShopBuyPrice)]
    [InlineData(true, 1, 2, Success)]
    public void The_castle_shop_checks_requests_against_its_table(bool isMember, int good, int count, eCommonResult result)
    {
        var (_, oaks) = Found("Alice", "Oaks");
        var buyer = EnterZone("Berta", prepare: saved => saved.Info.gold = 20_000);
        Servers.Run(() =>
        {
            Game.Castles.Grant(Castle, oaks);
            if (isMember)
                Game.Guilds.Enrol(oaks, buyer.Player.Character, eGuildMemberPosition.Member);
        });
        // buyItem names another item and amount than the shop delivers. The expected goods follow
        // from the shop's id and the count.
        var reply = buyer.Ask<SC_SiegeRewardShopBuy>(new CS_SiegeRewardShopBuy { castleId = 1, siegeRewardShopId = good, count = count, buyItem = new(1604, 99) });
        Assert.Equal(result, reply.result);
        Assert.Equal(result == Success ? (4000, 200, 1) : (20_000, 0, 0),
            (buyer.Player.Character.Info.gold, Goods.Count(buyer.Player, 1002), Castle.Receipts.Count));
    }

    [Fact]
    public void Guilds_of_bots_own_the_castle_and_bid_for_it()
    {
        Servers.Options.HasBots = true;
        EnterZone("Alice");
        Servers.Run(() => Game.Schedule.Start(Bidding, TimeSpan.FromHours(2)));
        // Gives the bots 70 seconds to place their bids. The list is compared in order, Farwind
        // before Ironoak.
        Pass(70);
        Assert.Equal("Wardens", Game.Castles.OwnerOf(Castle)!.Name);
        Assert.Equal(["Farwind", "Ironoak"], Castle.Bids.Select(bid => bid.guildName));
    }

    static eCommonResult Bid(ScriptedClient client, long gold, int castle = 1) =>
        client.Ask<SC_SiegeBidding>(new CS_SiegeBidding { castleId = castle, gold = gold }).result;

    (ScriptedClient Master, SavedGuild Guild) Found(string master, string name, int level = 3)
    {
        var client = EnterZone(master, prepare: saved => saved.Info.gold = Purse);
        Servers.Run(() => Game.Guilds.CreateGuild(client.Player.Character, name, emblemId: 1));
        var guild = Game.Guilds.Of(client.Player)!;
        guild.Record.level = level;
        guild.Roster[0].weekContribute = 1000;
        return (client, guild);
    }

    /// <summary>
    /// arg2 carries the id of the other guild; callers pass 0 for a dissolution, which concerns no
    /// other guild.
    /// </summary>
    static eCommonResult Command(ScriptedClient client, eGuildCommand command, long other) =>
        client.Ask<SC_GuildCommand>(new CS_GuildCommand { command = command, arg2 = other }).result;
}
