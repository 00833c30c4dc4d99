/*
 * Checks the manor rules of the server with scripted clients, so requests are sent directly and
 * their result codes compared. Found creates a guild with its master near the steward, Join adds
 * an ordinary member, and Begin switches to one of the scheduled manor events. Servers.Run changes
 * server state without a request, and Pass lets time go by. To change zones, a client first gets
 * Success from Move and then calls ChangeZone.
 */
using LocalServer;
using VYRShareLib;
using static VYRShareLib.eCommonResult;
using static VYRShareLib.eGuildCommand;
using static VYRShareLib.eGuildMemberPosition;

namespace ClientTests;

public sealed class ManorServerTests : ServerTest
{
    const int Applying = 11, Ready = 12, Battle = 13, Timber = 1316, Ebony = 1317, StewardsSpawner = 119, ManorZone = 203;

    GameServer Game => Servers.Game;
    SavedManor Manor => Game.Manors.Find(1, 1)!;

    [Fact]
    public void Invalid_manor_applications_deliveries_and_entries_return_their_errors()
    {
        var (alice, oaks) = Found("Alice", "Oaks");
        var (berta, elms) = Found("Berta", "Elms");
        var member = Join("Carla", oaks);
        Servers.Run(() => Game.Manors.Grant(Manor, elms));
        // The pairs in this test are evaluated from left to right, and later calls build on
        // earlier ones: further down, the same application succeeds first and is refused the
        // second time.
        Assert.Equal((NotManorEntryEvent, InvalidManorEntryItem), (Order(alice, ManorScramble_Apply), Deliver(alice, Timber)));
        Assert.Equal((NoGuildOwnerManor, CannotManorOwnerGuildDissolution), (Order(alice, ManorReset), Order(berta, Dissolution)));
        Assert.Equal(NotManorOwnerGuild, Move(alice, eZoneMoveType.ToTimeNpc, ManorZone));

        Begin(Applying);
        Assert.Equal((NoCommandPermission, ManorOwnerTheCanNotApplyOrCancle), (Order(member, ManorScramble_Apply), Order(berta, ManorScramble_Apply)));
        // The Oaks have level 3, which is too low for manor 2; there is no manor 9; and an
        // application that was not made cannot be cancelled.
        Assert.Equal((NotEnouthGuildLevel, InvalidManorData, NotManorEntryId),
            (Order(alice, ManorScramble_Apply, 2), Order(alice, ManorScramble_Apply, 9), Order(alice, ManorScramble_Cancel)));
        Assert.Equal((Success, AlreadyManorScrambleProcess), (Order(alice, ManorScramble_Apply), Order(alice, ManorScramble_Apply)));
        Assert.Equal((InvalidManorEntryItem, Success), (Deliver(member, Ebony), Deliver(member, Timber)));
        // Deliver hands out five items and uses five. The accepted Timber is spent for 5 points,
        // while the refused Ebony stays in the backpack.
        Assert.Equal((5, 0, 5), (oaks.Record.deliveryPoint, Goods.Count(member.Player, Timber), Goods.Count(member.Player, Ebony)));

        Begin(Ready);
        Assert.Equal((NotManorEntryEvent, CannotGiveUpManorScrambleEvent), (Order(alice, ManorScramble_Cancel), Order(berta, ManorReset)));
        Begin(Battle);
        // The Firs are founded after the applying phase, so they have no entry and are turned
        // away, whereas the Oaks applied in time.
        var (stranger, _) = Found("Doris", "Firs");
        var steward = alice.Player.Zone.FindSpawner(StewardsSpawner)!.Actors[0].Id;
        Assert.Equal((NotManorScrambleEntryGuild, Success), (Move(stranger, eZoneMoveType.NpcInZone, steward), Move(alice, eZoneMoveType.NpcInZone, steward)));
        Assert.Equal(CanNotEnterDuringManorScramble, Move(berta, eZoneMoveType.ToTimeNpc, ManorZone));
    }

    [Fact]
    public void Only_the_owning_guilds_master_can_set_and_pay_out_manor_taxes()
    {
        var (alice, oaks) = Found("Alice", "Oaks");
        ScriptedClient[] members = [Join("Berta", oaks), Join("Carla", oaks), Join("Doris", oaks)];
        Servers.Run(() => Game.Manors.Grant(Manor, oaks));
        Assert.Equal((NoGuildOwnerManor, CannotMaxManorTaxRateOver, CannotMaxManorTaxRateOver), (SetRate(members[0], 3), SetRate(alice, 16), SetRate(alice, -1)));
        // A total of 100 is not enough: 150 with -50 and the same rank twice are refused too, as
        // is a share for invited players. Paying without stored shares gives the same error.
        Assert.All([Share((Master, 99)), Share((Master, 150), (Member, -50)), Share((Master, 50), (Master, 50)), Share((Invited, 100)), Pay(alice)],
            result => Assert.Equal(SumoftheTaxDistributionNotMaxRate, result));
        Assert.Equal((Success, NoCumulativeManorTaxes), (Share((Manager, 100)), Pay(alice)));
        // Each step removes one obstacle to paying: first the empty treasury, then the day of
        // waiting, and last the share of a rank that nobody in the guild holds.
        Manor.Gold = 1001;
        Assert.Equal(OneDayAfterManorTakeTaxDivide, Pay(alice));
        oaks.Record.manorInfo!.takeDate -= TimeSpan.FromDays(1);
        Assert.Equal((NoGuildOwnerManor, CannotManorTaxDivideMemberRank), (Pay(members[0]), Pay(alice)));

        Assert.Equal((Success, Success), (Share((Master, 30), (Member, 70)), Pay(alice)));
        // 30 percent of 1001 is 300.3, rounded down to 300. 70 percent is 700.7, and 700 split
        // among three members gives 233 each. Of the 1001 gold, 999 are paid and 2 stay with the
        // manor, as the check after the restart shows.
        Assert.Equal([300, 233, 233, 233],
            members.Prepend(alice).Select(client => client.Player.Character.Letters.Single(letter => letter.SubType == eMailSubType.ManorTax).Attachments[0].count));
        Restart();
        Assert.Equal((2, 2, 1), (Manor.Gold, Manor.Shares.Count, Game.Manors.OwnerOf(Manor)!.Record.manorInfo!.manorId));

        eCommonResult Share(params (eGuildMemberPosition Position, short Rate)[] shares) => alice.Ask<SC_Manor_Tax_DistribitionRate>(new CS_Manor_Tax_DistributionRate
        {
            manorId = 1, taxRateList = [.. shares.Select(share => new ManorTaxDistribution { position = share.Position, rate = share.Rate })],
        }).result;

        static eCommonResult SetRate(ScriptedClient client, int rate) => client.Ask<SC_Manor_Tax_Rate>(new CS_Manor_Tax_Rate { manorId = 1, taxRate = rate }).result;
        static eCommonResult Pay(ScriptedClient client) => client.Ask<SC_Manor_Tax_Divide>(new CS_Manor_Tax_Divide { manorId = 1 }).result;
    }

    [Theory]
    [InlineData(2, true)]
    [InlineData(3, false)]
    public void Manor_tax_applies_only_to_gold_looted_on_the_land_of_the_manor(int zoneId, bool isTaxed)
    {
        var (_, oaks) = Found("Alice", "Oaks");
        var hunter = EnterZone("Berta", Place.AtSpawner(zoneId), prepare: saved =>
        {
            // Starting without gold makes the hunter's purse plus the manor's treasury equal to
            // what was looted.
            saved.Info.level = 20;
            saved.Info.gold = 0;
        });
        Servers.Run(() =>
        {
            Game.Manors.Grant(Manor, oaks);
            for (var i = 0; i < 10; i++)
                Game.Fight.Slay(hunter.Player.Zone.Spawn(1019, hunter.Actor.Position, 0), hunter.Actor);
        });
        var looted = Manor.Gold + hunter.Player.Character.Info.gold;
        Assert.True(looted > 200);
        // The tax is a twentieth of the loot. Rounding down at each of the ten kills can lose
        // almost 1 gold a time, hence the margin of 10: for 400 looted gold, 10 to 20 are
        // accepted.
        Assert.InRange(Manor.Gold, isTaxed ? looted / 20 - 10 : 0, isTaxed ? looted / 20 : 0);
    }

    [Fact]
    public void Bot_guilds_own_manors_and_fight_for_those_of_other_guilds()
    {
        Servers.Options.HasBots = true;
        var (alice, oaks) = Found("Alice", "Oaks");
        Assert.Equal("Thorns", Game.Manors.OwnerOf(Game.Manors.Find(1, 2)!)!.Name);
        Begin(Applying);
        Pass(105);
        Assert.Equal([("Embers", 25), ("Larks", 20)], Game.Manors.Applicants(Manor).Select(guild => (guild.Name, guild.Record.deliveryPoint)));

        // 50 points put the Oaks ahead of the bot guilds with their 25 and 20, so the battle is
        // between the Oaks and the Embers.
        Servers.Run(() => Game.Manors.SetApplication(oaks, 1, 50));
        Begin(Battle);
        Move(alice, eZoneMoveType.NpcInZone, alice.Player.Zone.FindSpawner(StewardsSpawner)!.Actors[0].Id);
        alice.ChangeZone();
        Pass(7);
        // Weakens the guardian so that the bots can take it within the 40 seconds that follow.
        Servers.Run(() => Manor.Battle!.Guardian!.Ai.SetCurrentHP(500));
        Pass(40);
        // Starting the applying event ends the battle first, and that settles the new owner.
        Begin(Applying);
        Assert.Equal("Embers", Game.Manors.OwnerOf(Manor)?.Name);
    }

    [Fact]
    public void The_manor_guardian_fights_back_but_never_heals()
    {
        var (alice, oaks) = Found("Alice", "Oaks");
        Servers.Run(() => Game.Manors.SetApplication(oaks, 1, 50));
        Begin(Battle);
        var guardian = GoToGuardian(alice);
        var life = alice.Actor.Record.currentHP;
        Servers.Run(() => Game.Fight.ApplyHit(alice.Actor, guardian, new ActionResult { amount = 700 }));
        Pass(0.5f);
        Assert.Equal(eAiDecision.Attack, guardian.Mind!.Decision);
        Pass(30);
        Assert.True(alice.Actor.Record.currentHP < life);
        // After 30 seconds the fight is over, but the missing health is still exactly the 700 of
        // the single hit, so nothing was healed.
        Assert.Equal((eAiDecision.Decide, 700), (guardian.Mind.Decision, guardian.Record.maxHP - guardian.Record.currentHP));
    }

    [Fact]
    public void A_captured_manor_guardian_survives_a_server_restart_and_wins_the_manor()
    {
        var monday = new DateTime(2030, 1, 7);
        var (_, oaks) = Found("Alice", "Oaks");
        Servers.Run(() => Game.Manors.SetApplication(oaks, 1, 50));
        // Here the clock starts the battle instead of Begin: 20.53 hours is 20:31:48 on that
        // Monday, and the next restart at 20.7 hours, 20:42, still falls within the same battle.
        RestartAt(monday.AddHours(20.53));
        var alice = EnterZone("Alice");
        var id = alice.Player.Id;
        var taken = GoToGuardian(alice);
        Servers.Run(() => Game.Fight.Slay(taken, alice.Actor));
        Pass(6);
        // The hit lands on the guardian that stands after the capture. Its 700 missing health must
        // be found again after the restart.
        Servers.Run(() => Game.Fight.ApplyHit(alice.Actor, Manor.Battle!.Guardian!, new ActionResult { amount = 700 }));

        RestartAt(monday.AddHours(20.7));
        EnterZone("Berta");
        Pass(8);
        var guardian = Manor.Battle!.Guardian!;
        // The guardian already belongs to the Oaks while the manor still has no owner: a capture
        // becomes ownership only when the battle ends.
        Assert.Equal((oaks.Id, 700, 0), (guardian.Ai.guildId, guardian.Record.maxHP - guardian.Record.currentHP, Manor.OwnerId));

        RestartAt(monday.AddDays(1));
        EnterZone("Carla");
        Assert.Equal((oaks.Id, 0), (Manor.OwnerId, Game.Manors.Applicants(Manor).Count));
        // Alice is not connected after the restart, so her letter is looked up in the saved
        // accounts by the id noted earlier.
        Assert.Contains(Servers.Accounts.FindCharacter(id)!.Value.Character.Letters, letter => letter.SubType == eMailSubType.ManorReward);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_owner_still_loading_the_manor_is_moved_out_when_the_battle_begins(bool isCut)
    {
        var (alice, oaks) = Found("Alice", "Oaks");
        Servers.Run(() =>
        {
            Game.Manors.Grant(Manor, oaks);
            Game.Travel.To(alice.Player, Place.AtSpawner(ManorZone));
        });
        // Leaves the old zone and enters the new one but does not yet report the end of loading,
        // so the battle begins while the owner is between the two.
        alice.Ask<SC_ZoneLeave>(new CS_ZoneLeave());
        alice.Ask<SC_ZoneEnter>(new CS_ZoneEnter());
        var version = alice.Player.Zone.Ground.Version;
        if (isCut)
            alice.Cut();
        Pass(5);
        Begin(Battle);
        Pass(5);
        if (isCut)
        {
            var again = Connect(Servers.Game.Port);
            // The new connection takes over the same character with the session key of the cut
            // one, so it resumes the unfinished loading.
            again.CharacterId = alice.CharacterId;
            again.Ask<SC_LoginFastGameServer>(new CS_LoginFastGameServer { loginId = AccountOf("Alice"), sessionKey = alice.SessionKey });
            alice = again;
        }
        // The server accepts the version of the navmesh that the client loaded before the battle began.
        Assert.Equal(Success, alice.Ask<SC_ZoneLoadingFinish>(new CS_ZoneLoadingFinish { navmeshVersion = version }).result);
        Pass(1);
        Assert.Equal(eZoneChangeType.ManorForceMove, alice.Take<SC_ZoneForceChange>().zoneChangeType);
        Assert.Equal(1, alice.ChangeZone(eZoneChangeType.ManorForceMove).zoneId);

        Pass(2);
        Servers.Run(() => alice.Actor.Shift(new(133, 0, 121)));
        Assert.Equal(Success, Move(alice, eZoneMoveType.NpcInZone, alice.Player.Zone.FindSpawner(StewardsSpawner)!.Actors[0].Id));
        alice.ChangeZone();
        Pass(1);
        // The owner came back as a defender, so a second forced move would mean that the order to
        // leave was still pending.
        Assert.DoesNotContain(alice.Received, message => message is SC_ZoneForceChange);
    }

    /// <summary>
    /// Needs a running battle that the client's guild may enter, and a client in the steward's
    /// zone. The 7 seconds inside let the guardian appear before it is read; the actor is then put
    /// 2 units beside it.
    /// </summary>
    Actor GoToGuardian(ScriptedClient client)
    {
        Pass(2);
        Assert.Equal(Success, Move(client, eZoneMoveType.NpcInZone, client.Player.Zone.FindSpawner(StewardsSpawner)!.Actors[0].Id));
        client.ChangeZone();
        Pass(7);
        var guardian = Manor.Battle!.Guardian!;
        Servers.Run(() => client.Actor.Shift(guardian.Position with { X = guardian.Position.X + 2 }));
        return guardian;
    }

    static eCommonResult Order(ScriptedClient client, eGuildCommand command, int manorId = 1) =>
        client.Ask<SC_GuildCommand>(new CS_GuildCommand { command = command, arg1 = manorId }).result;

    static eCommonResult Move(ScriptedClient client, eZoneMoveType type, int value) =>
        client.Ask<SC_Zone_Move>(new CS_Zone_Move { moveType = type, typeValue = value }).result;

    eCommonResult Deliver(ScriptedClient client, int itemId)
    {
        Servers.Run(() => Goods.Give(client.Player, SC_ItemObtain.eObtainType.Monster, itemId, 5));
        return client.Ask<SC_ItemUse>(new CS_ItemUse { useItem_mId = client.Player.Backpack.Stacks.First(item => item.itemId == itemId).mId, useItemCount = 5 }).result;
    }

    /// <summary>
    /// Ends the three manor events before starting one, so two of them do not overlap.
    /// </summary>
    void Begin(int eventId) => Servers.Run(() =>
    {
        Array.ForEach([Applying, Ready, Battle], Game.Schedule.End);
        Game.Schedule.Start(eventId, ManorBattle.Length);
    });

    (ScriptedClient Master, SavedGuild Guild) Found(string master, string name)
    {
        // The master stands beside the steward, and level 3 is enough to apply for manor 1 but not
        // for manor 2.
        var client = EnterZone(master, new Place(1, new(133, 0, 121)));
        Servers.Run(() => Game.Guilds.CreateGuild(client.Player.Character, name, emblemId: 1).Record.level = 3);
        Pass(1);
        return (client, Game.Guilds.Of(client.Player)!);
    }

    ScriptedClient Join(string name, SavedGuild guild)
    {
        var client = EnterZone(name);
        Servers.Run(() => Game.Guilds.Enrol(guild, client.Player.Character, Member));
        return client;
    }
}
