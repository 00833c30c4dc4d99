/*
 * Sets the hero against bot players, whom Stage.Bot creates and later calls find by name. Most
 * changes to server objects run inside Stage.Run, and the results are awaited as toasts or read
 * from client and server records. EnterField and LoseAnAxe start from an empty purse, so the tests
 * can state exact sums. A test of revenge or loss needs the death first, since that creates the
 * fight record or the lost item on which everything after it works.
 */
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Infamy, revenge, taunts and losses after fights between players, and how to restore losses.</summary>
public sealed class PlayerKillingTests : DungeonGame
{
    /// <summary>
    /// Numbers of different kinds: a person to talk to, a status effect, an item and a zone.
    /// Experience is handled as an item, so Stage.Give and UITables.ItemData accept it.
    /// </summary>
    const int Priestess = 2019, Bloodstained = 7501, Experience = 4, RobbersWood = 15;

    [Fact]
    public void Killing_the_innocent_brings_infamy_and_self_defence_does_not()
    {
        EnterField();
        Stage.Bot("Lamb");
        Stage.Slay("Lamb");
        Assert.Equal(100, Me.GetCharacterAi().GetChao());
        Assert.Contains(Me.GetCharacterAi().GetStatusEffectList(), effect => effect.statusEffectId == Bloodstained);
        Assert.True(Me.GetCharacterAi().IsPurple());

        Stage.SetInfamy(0);
        // Outlasts the outlaw's mark. It has to be gone before the second fight, so that the hero
        // meets the wolf as an innocent.
        Pass(31);
        Assert.False(Me.GetCharacterAi().IsPurple());
        var wolf = Stage.Bot("Wolf", level: 40);
        Stage.BotAttacks("Wolf");
        // The wolf must have struck first; only then does killing it count as self-defence and
        // leave the infamy at 0.
        Await(() => Player.Actor.State == eCharacterState.Battle);
        ZonePlayer.Instance.Pick(Shown(wolf.Player.Actor), isAuto: false, isInteraction: false);
        Press(Key.E);
        Await(() => ZonePlayer.Instance.curEnemy.Get() != null);
        Click("btn_autoplay");
        Stage.Slay("Wolf");
        Assert.Equal(0, Me.GetCharacterAi().GetChao());
    }

    [Fact]
    public void Road_guards_attack_only_infamous_players()
    {
        Enter(new Hero { Level = 40, ZoneId = Meadow, At = new(66, 207) });
        var lamb = Stage.Bot("Lamb").Player.Actor;
        Pass(5);
        // Both halves matter: full life and no shout show that the guards ignore a hero without
        // infamy.
        Assert.Equal((Life(Player.Actor).Most, false), (Life(Player.Actor).Now, Sees("MonsterTalk_2084_1")));

        Stage.SetInfamy(100);
        Await(() => Sees("MonsterTalk_2084_1"), 5);
        Await(() => Life(Player.Actor).Now < Life(Player.Actor).Most, 5);
        Stage.SetInfamy(0);
        // Leaves time for blows already under way. Only life lost after this point would show that
        // the guards are still attacking.
        Pass(3);
        var left = Life(Player.Actor).Now;
        Pass(5);
        Assert.True(Life(Player.Actor).Now >= left);
        // The innocent bot stood there throughout, so its full life shows that the guards chose
        // their target by infamy.
        Assert.Equal(Life(lamb).Most, Life(lamb).Now);

        static (int Now, int Most) Life(Actor actor) => (actor.Record.currentHP, actor.Record.maxHP);
    }

    [Fact]
    public void A_player_who_fights_back_against_a_fleeing_attacker_stays_innocent()
    {
        EnterField();
        var robber = Stage.Bot("Robber");
        Blow(robber.Player.Actor, Player.Actor);
        // The robber strikes just once, at the start. Eight rounds of 5 make 40, longer than the
        // 31 that the other tests wait for an outlaw's mark to expire, so hitting back must stay
        // lawful for the whole pursuit.
        for (var i = 0; i < 8; i++)
        {
            Pass(5);
            Blow(Player.Actor, robber.Player.Actor);
        }
        Stage.Slay("Robber");
        Assert.Equal((false, 0), (Me.GetCharacterAi().IsPurple(), Me.GetCharacterAi().GetChao()));

        void Blow(Actor attacker, Actor victim) => Stage.Run(() =>
        {
            Stage.Server.Fight.ApplyHit(attacker, victim, new ActionResult { actorZID = attacker.Id, type = eActionResultType.NormalAttack, amount = 1 });
            // Takes the bot's target away after each blow, so that it doesn't fight back and goes
            // on being the one who flees.
            robber.Foe = null;
        });
    }

    [Fact]
    public void A_party_invitation_does_not_stop_an_attacker()
    {
        EnterField();
        var hunter = Stage.Bot("Hunter").Player;
        Stage.BotAttacks("Hunter");
        Await(() => Player.Actor.State == eCharacterState.Battle);
        // The invitation is sent while the hunter is already attacking. No party may come of it,
        // since the bot must not accept its victim.
        PartyManager.Instance.SendPartyInvite(hunter.Name, hunter.Name, hunter.Id);
        Pass(6);
        Assert.Null(Stage.Server.Parties.Of(hunter));
    }

    [Fact]
    public void The_mark_of_an_outlaw_survives_a_zone_change_and_expires()
    {
        EnterField();
        Stage.Bot("Lamb");
        Stage.Slay("Lamb");
        // Changes the zone while the mark is still running, which shows that it belongs to the
        // player and is not dropped with the old zone.
        Play(Stage.Travel(Forest));
        Assert.True(Me.GetCharacterAi().IsPurple());
        Pass(31);
        Assert.False(Me.GetCharacterAi().IsPurple());
    }

    [Fact]
    public void An_infamous_player_loses_gold_on_death_and_can_take_revenge_once()
    {
        EnterField();
        Stage.Give(Gold, 100_000);
        Stage.SetInfamy(100);
        var hunter = Stage.Bot("Hunter");
        var hunterGold = hunter.Player.Character.Info.gold;
        Stage.Die("Hunter");
        // The death costs 500 of the 100,000, and the hunter gains exactly that. The hunter's
        // infamy stays 0 because the victim was infamous.
        Assert.Equal((99_500, 0), (Mine.gold, hunter.Player.Character.Info.chao));
        Assert.Equal(hunterGold + 500, hunter.Player.Character.Info.gold);
        Pass(3);
        Click("btn_restartstartpoint");
        AwaitToast("MSG_GoldExtinctionNotice", Text("ChaoticName0002"), 500);

        // The hunter's whereabouts decide whether revenge is possible. The village and the
        // robbers' wood are refused first, each with its own message; after the village the test
        // also checks that no gold is taken and the record stays unused.
        Stage.Run(() => hunter.GoTo(Place.AtSpawner(Village)));
        var record = Player.Character.FightRecords.Single();
        ShowRecord(record);
        Click("btn_revenge");
        Click("PopUpPrice/bt_Ok2");
        AwaitToast("Result_CanNotRevengeByColosseum");
        Assert.Equal((99_500, false), (Mine.gold, record.isInteraction != 0));

        Stage.Run(() => hunter.GoTo(Place.AtSpawner(RobbersWood)));
        Click("btn_revenge");
        Click("PopUpPrice/bt_Ok2");
        AwaitToast("Result_InvalidMapTeleportInfo");

        Stage.Run(() => hunter.GoTo(new Place(Forest, new(90, 0, 210))));
        Click("btn_revenge");
        Click("PopUpPrice/bt_Ok2");
        AwaitZone(Forest);
        Assert.True(Player.Actor.DistanceTo(hunter.Player.Actor) < 6);
        // Bypasses the popup, so the server itself has to refuse the second revenge. The price was
        // paid once: 99,500 - 30 = 99,470.
        ZonePacketHandler.SendRevenge("Hunter", record.recordId);
        AwaitToast("Result_AlreadyRevengeUser");
        Assert.Equal(99_470, Mine.gold);
    }

    [Fact]
    public void A_revenge_teleport_into_the_manor_of_another_guild_is_refused_without_payment()
    {
        EnterField();
        Stage.Give(Gold, 1000);
        Stage.BotGuilds();
        var hunter = Stage.Bot("Hunter");
        Stage.Die("Hunter");
        Pass(3);
        Click("btn_restartstartpoint");
        Pass(3);
        // The manor is granted and the hunter enrolled before the hunter goes there, so that the
        // place belongs to a guild of which the hero is no member.
        Stage.GrantManor("Thorns");
        Stage.Run(() =>
        {
            Servers.Game.Guilds.Enrol(Servers.Game.Guilds.Find(Player.ServerGroupId, "Thorns")!, hunter.Player.Character, eGuildMemberPosition.Member);
            hunter.GoTo(Place.AtSpawner(203));
        });
        var record = Player.Character.FightRecords.Single();
        // Read only now, after the death, so that the comparison covers nothing but the refused
        // teleport.
        var gold = Mine.gold;
        ZonePacketHandler.SendRevenge("Hunter", record.recordId);
        AwaitToast("Result_NotManorOwnerGuild");
        Assert.Equal((gold, 0), (Mine.gold, record.isInteraction));
    }

    [Fact]
    public void Killing_an_infamous_player_shows_the_gold_that_it_brought()
    {
        EnterField();
        var robber = Stage.Bot("Robber").Player;
        Stage.Run(() =>
        {
            // Tops the robber up to exactly 100,000 whatever the bot started with, which makes the
            // expected loot 500.
            Goods.Give(robber, SC_ItemObtain.eObtainType.Cheat, Gold, 100_000 - robber.Character.Info.gold);
            Infamy.Set(robber, 100);
        });
        Stage.Slay("Robber");
        AwaitToast("UIResurrectPKGolddrop", "Robber", 500);
        Assert.Equal((500, 0), (Mine.gold, Me.GetCharacterAi().GetChao()));
    }

    [Theory]
    [InlineData(0, 0, 10, "UI_PvPRecorder_mockery_success_me", 0)]
    [InlineData(1, 0, 10, "Result_NotFoundRidiculUserInfo", 10)]
    [InlineData(0, 60, 10, "Result_RidiculeTimeOver", 10)]
    [InlineData(0, 0, 9, "Result_NotEnoughCash", 9)]
    public void A_taunt_costs_gems_and_needs_a_kill_within_the_last_hour(int otherRecord, int minutes, int gems, string answer, int gemsLeft)
    {
        EnterField();
        // Clears the gems first, so that the amount of each row is the whole balance: 10 pays for
        // one taunt, 9 does not.
        Stage.Take(Gems);
        Stage.Give(Gems, gems);
        Stage.Bot("Lamb");
        Stage.Slay("Lamb");
        var record = Player.Character.FightRecords.Single();
        // Back-dates the kill instead of waiting. This must happen before the record is shown,
        // since the popup decides by its date whether to offer the button.
        record.recordDate -= TimeSpan.FromMinutes(minutes);
        ShowRecord(record);
        Assert.Equal(minutes == 0, UIManager.Find<PopupRecorderDetailInfo>()!.GetVisible("btn_ridicule"));
        // Sent directly, because the popup hides the button for an old kill and the server's own
        // answer is wanted. Adding 1 to the number names a record that doesn't exist.
        ZonePacketHandler.SendRidicule(record.recordId + otherRecord);
        AwaitToast(answer);
        Assert.Equal(gemsLeft, Wallet.Cash);
    }

    [Fact]
    public void A_taunt_is_announced_even_if_the_victim_has_logged_out()
    {
        EnterField();
        Stage.Give(Gems, 10);
        Stage.Bot("Lamb");
        Stage.Slay("Lamb");
        // The victim is gone before the taunt, so the name in the announcement can't depend on a
        // player who is online.
        Stage.BotLeaves("Lamb");
        ZonePacketHandler.SendRidicule(Player.Character.FightRecords.Single().recordId);
        Await(() => Sees(Text("UI_PvPRecorder_Msgmockery", Player.Name, "Lamb")), 10);
    }

    [Theory]
    [InlineData(31, 0, 0, 0, "UI_Notorious_Popup_Fail1", 0, 0)]
    [InlineData(31, 100, 0, 10_000, "UI_Notorious_Popup_Fail2", 100, 10_000)]
    [InlineData(31, 100, 1, 9999, "UI_Notorious_Popup_Fail3", 100, 9999)]
    [InlineData(30, 100, 1, 0, null, 0, 0)]
    [InlineData(30, 1200, 1, 0, null, 200, 0)]
    [InlineData(31, 1200, 1, 100_001, null, 200, 1)]
    public void Atonement_for_infamy_costs_gold_from_level_31(short level, int points, short recoveries, int gold, string? refusal, int pointsLeft, int goldLeft)
    {
        EnterVillage(level);
        // Each point costs 100 gold above level 30, and one recovery takes off 1000 points at
        // most. In the last row 1200 points become 200 for 100,000 gold, which leaves 1 of
        // 100,001. At level 30 the same recovery is free.
        Stage.Take(Gold);
        Stage.Give(Gold, gold);
        Stage.SetInfamy(points);
        Stage.SetTickets(recoveries);
        Talk(Priestess);
        Click("btn_restore");
        // A row without a refusal expects the success message with the points removed, for example
        // 1200 - 200 = 1000.
        AwaitToast(refusal ?? "UI_NotoriousMsgRecovery", points - pointsLeft);
        // The server refuses a request that bypasses the popup: the conditions are not met, or the last recovery is used up.
        Send(new CS_ChaoRecovery());
        Assert.Equal((pointsLeft, goldLeft), (Me.GetCharacterAi().GetChao(), Mine.gold));
    }

    [Theory]
    [InlineData(1123, 250, 150)]
    [InlineData(1123, 60, 0)]
    [InlineData(1126, 1200, 0)]
    public void Items_against_infamy_reduce_it_by_their_amount(int itemId, int points, int pointsLeft)
    {
        EnterVillage(5);
        Stage.SetInfamy(points);
        // Uses one of the two items. The first kind takes off 100 points and stops at zero, so 250
        // becomes 150 and 60 becomes 0; the other clears even 1200.
        InventoryManager.instance.UseItem(Held(Stage.Give(itemId, 2)), 0, is_auto_use: false);
        Pass(1);
        Assert.Equal((pointsLeft, 1), (Me.GetCharacterAi().GetChao(), InventoryManager.instance.GetBackpackItemCount(itemId)));
    }

    [Fact]
    public void Lost_experience_can_be_restored_once_for_free_and_then_for_gold()
    {
        Enter(new Hero { Level = 40, ZoneId = Tombs });
        Stage.EmptyZone();
        Stage.Give(Experience, 100_000);
        Stage.Give(Gold, 1_000_000);
        Stage.SetTickets(1);
        var experience = Mine.exp;
        var gold = Mine.gold;
        Stage.Die();
        Pass(3);
        Click("btn_restartstartpoint");
        AwaitZone(Forest);
        Assert.True(Mine.exp < experience);
        // The hero has restarted in the forest, another zone than the one emptied above.
        Stage.EmptyZone();
        // A full bag must not stand in the way here, because experience needs no room, unlike a
        // lost item.
        Stage.FillBag();
        Talk(Restorer);
        BuyBack();
        // The single free restoration is used up and no gold is taken, so the next one has to be
        // paid for.
        Assert.Equal((experience, gold, 0), (Mine.exp, Mine.gold, OwnTickets.expRestoreCount));

        Stage.LoseExperience(1000);
        BuyBack();
        // Takes the expected price from the client's own price calculation for the 1000 points
        // just lost.
        Assert.Equal(gold - DataManager.Instance.GetLostRestorePrice(UITables.ItemData(Experience)!, 1000, isExp: true, isCash: false), Mine.gold);
        AssertBothSidesAgree();
    }

    [Theory]
    [InlineData(false, false, 1_000_000, "UIItemRestoreSuccess1")]
    [InlineData(true, false, 1_000_000, "UIItemRestoreSuccess1")]
    [InlineData(false, false, 0, "UIItemRestoreNotEnoughGold")]
    [InlineData(true, false, 0, "UIItemRestoreNotEnoughDia")]
    [InlineData(false, true, 1_000_000, "UIInventoryInsufficient1")]
    public void A_lost_item_can_be_bought_back_for_gold_or_gems(bool inGems, bool isBagFull, int money, string answer)
    {
        LoseAnAxe(inGems ? Gems : Gold, money);
        if (isBagFull)
            Stage.FillBag();
        Click("RestoreCard00");
        if (inGems)
            Click("btn_currencyChange");
        // With a full bag this click is left out: choosing the card must already bring the
        // refusal.
        if (!isBagFull)
            Click("btn_restore");
        // Where the price popup appears, the back key closes it first and the purchase is begun
        // again, so cancelling must neither buy the item nor block the next attempt.
        if (UIManager.IsShown<PopUpPrice>())
        {
            PressBack();
            Pass(0.5f);
            Click("RestoreCard00");
            Click("PopupRestore/btn_restore");
        }
        // Asked again because the popup doesn't have to appear; without it the answer has to come
        // from the steps before.
        if (UIManager.IsShown<PopUpPrice>())
            Click("PopUpPrice/bt_Ok2");
        AwaitToast(answer);
        // The item leaves the list only when the purchase succeeds; after a refusal it must still
        // be there to buy.
        Assert.Equal(answer == "UIItemRestoreSuccess1", Player.Character.LostItems.Count == 0);
        AssertBothSidesAgree();
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void The_buy_back_popup_keeps_its_item_when_the_list_is_refreshed(bool expires, int requests)
    {
        LoseAnAxe(Gold, 1_000_000);
        Click("RestoreCard00");
        Click("btn_restore");
        if (expires)
            Player.Character.LostItems.Clear();
        // Refreshes the client's list while the price popup is open. If the item has expired, the
        // client must notice by itself and send no purchase; otherwise exactly one goes out.
        Send(new CS_ItemRestore_List());
        Click("PopUpPrice/bt_Ok2");
        AwaitToast(expires ? "UIItemRestoreFailToTimeOff1" : "UIItemRestoreSuccess1");
        Assert.Equal(requests, Sent<CS_ItemRestore>().Count);
    }

    [Theory]
    [InlineData(RobbersWood, 0, 1)]
    [InlineData(Forest, 1, 0)]
    public void Only_in_the_robbers_wood_does_a_killer_keep_the_victims_lost_item(int zoneId, int toBuyBack, int letters)
    {
        Enter(new Hero { Level = 40, ZoneId = zoneId, At = new(330, 40) });
        Stage.EmptyZone();
        Stage.Give(EpicAxe);
        var robber = Stage.Bot("Robber").Player;
        Stage.Run(() =>
        {
            // Loses the axe by hand, so which item is lost isn't left to the death. The loss comes
            // before the kill and within the same run, and the fight record made by the kill must
            // name it in both zones.
            LostItems.Lose(Player, "Robber", Player.Character.Backpack.First(item => item.itemId == EpicAxe));
            Stage.Server.Fight.Slay(Player.Actor, robber.Actor);
        });
        Pass(1);
        var loot = robber.Character.Letters.Where(letter => letter.SubType == eMailSubType.PKItemReward).SelectMany(letter => letter.Attachments);
        // The axe ends up in just one place: in the wood in a letter to the killer, elsewhere on
        // the victim's list for buying back.
        Assert.Equal((toBuyBack, letters), (Player.Character.LostItems.Count, loot.Count(item => item.itemId == EpicAxe)));
        Assert.Equal(EpicAxe, Player.Character.FightRecords.Single().dropItemId1);
        AssertBothSidesAgree();
    }

    [Fact]
    public void The_HUD_shows_the_number_of_lost_items_that_can_be_bought_back()
    {
        EnterField();
        Stage.Give(EpicAxe);
        Stage.Lose(EpicAxe);
        Pass(0.5f);
        // Opens the popup once for each way of closing it. The second round also shows that
        // closing it leaves the count unchanged.
        foreach (var close in (Action[])[PressBack, ClickIt])
        {
            Click("btn_drop");
            Assert.Equal(Text("UICountNumber", 1), UIManager.Find<PopupHudDropItem>()!.GetLabel("lbl_dropcount"));
            close();
            Assert.False(UIManager.IsShown<PopupHudDropItem>());
        }

        void ClickIt() => Click("PopupHudDropItem/spr_bg");
    }

    void EnterField()
    {
        Enter(new Hero { Level = 40, ZoneId = Meadow, At = new(120, 200) });
        Stage.EmptyZone();
        // Without gold at the start, the sums in the tests are exactly what was given, lost or
        // won.
        Stage.Take(Gold);
    }

    void LoseAnAxe(int currency, int money)
    {
        EnterVillage(5);
        // Clears both currencies and then gives only the chosen one, so a purchase can't be paid
        // from the other by mistake. The axe has to be given before it can be lost, and the talk
        // comes last so that the list already contains it.
        Stage.Take(Gold);
        Stage.Take(Gems);
        Stage.Give(currency, money);
        Stage.Give(EpicAxe);
        Stage.Lose(EpicAxe);
        Talk(Restorer);
    }

    void BuyBack()
    {
        // Needs the restorer's window open and buys the first entry. The window stays open, so a
        // further call can buy the next loss without talking again.
        Click("RestoreCard00");
        Click("btn_restore");
        Click("PopUpPrice/bt_Ok2");
        Pass(0.5f);
    }

    void ShowRecord(PKRecord record)
    {
        // Hands the given record itself to the popup, without opening it from a list. Callers that
        // alter the record do so beforehand.
        UIManager.Open<PopupRecorderDetailInfo>()!.record = record;
        Pass(0.5f);
    }
}
