/*
 * Plays trades between the hero and a bot through the game's windows and packets, and checks who
 * owns what afterwards. Each test starts with Meet, which enters the village and adds the bot, or
 * with Open, which also requests a trade and waits for its window. Offer or Pay then fills one
 * side, the bot answers with the other, and LockAndConfirm tries to close the deal. Sent lists the
 * client's packets, while _partner.Player gives the server's view of the bot.
 */
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class TradeTests : MarketGame
{
    const string Partner = "Tamsin";
    const int DelayedBox = 1606;

    /// <summary>
    /// Set by Meet, so it must not be used before Meet or Open has run.
    /// </summary>
    BotPlayer _partner = null!;

    /// <summary>
    /// Looked up afresh at each use; valid only once a trade window has been created.
    /// </summary>
    static PopupTrade Window => UIManager.Find<PopupTrade>()!;

    [Fact]
    public void The_seller_gets_the_gems_less_the_commission()
    {
        Open();
        var axe = Stage.Give(EpicAxe)!;
        Offer(axe);
        // Holds the bot's bid for the axe. It is read now because the trade window closes with the
        // deal.
        var gems = Window.BuyerCash;

        LockAndConfirm();

        // The seller keeps 95 percent, rounded down by the integer division: a bid of 50 gems
        // would bring 47.
        Assert.Equal((0, gems * 95 / 100), (Bags.GetBackpackItemCount(EpicAxe), Account.GetCash()));
        Assert.Equal(1, Goods.Count(_partner.Player, EpicAxe));
        Assert.False(UI.IsShowAboutTradeUIs());
        // A finished trade also closes the window, but that must not be reported to the server as
        // a cancellation.
        Assert.Empty(Sent<CS_ItemTrade_Cancel>());
        AssertBothSidesAgree();
    }

    [Fact]
    public void The_trade_window_shows_the_partners_level()
    {
        Open();
        Assert.Equal($"[Lv.{_partner.Player.Actor.Ai.level}]", Window.GetLabel("lbl_yourLevel"));
    }

    [Fact]
    public void A_tutorial_declines_a_trade_request_but_the_next_one_is_shown()
    {
        Meet();
        Stage.BotTrades(Partner);
        Until(() => ScreenQuery.Objects("PopupTradeAlarm/btn_accept").Count == 1, 3);
        UIManager.GetUI(UI.CreateUI("Tutorial/LockTutorialQuickSlot"))!.Show();
        // The tutorial must both start and remove the request before it is skipped.
        Until(() => Stage.Tutorial != null && !UI.IsShowAboutTradeUIs(), 3);
        Stage.Tutorial!.Skip();
        Seconds(1);
        // A second request gets through only if the first was properly declined and not left
        // pending.
        Stage.BotTrades(Partner);
        Until(() => ScreenQuery.Objects("PopupTradeAlarm/btn_accept").Count == 1, 3);
    }

    [Fact]
    public void Opening_a_window_declines_a_trade_request_but_the_next_one_is_shown()
    {
        Meet();
        Stage.BotTrades(Partner);
        Until(() => ScreenQuery.Objects("PopupTradeAlarm/btn_accept").Count == 1, 3);
        UIManager.Open<WindowMap>();
        // The pattern demands exactly one answer, and a negative one.
        Until(() => Sent<CS_ItemTrade_Ack>() is [{ bAck: false }], 3);
        UIManager.Find<WindowMap>()!.Hide();
        Pass(1);
        Stage.BotTrades(Partner);
        Until(() => ScreenQuery.Objects("PopupTradeAlarm/btn_accept").Count == 1, 3);
    }

    [Fact]
    public void A_trade_request_does_not_cover_an_open_question()
    {
        Meet();
        PopUpMessageBox.Show("", "?", PopUpMessageBox.ePopupType.OkCancel, static (_, _) => { });
        Stage.BotTrades(Partner);
        Until(() => ScreenQuery.Objects("PopupTradeAlarm/btn_accept").Count == 1, 3);
        var question = UIManager.Shown<PopUpMessageBox>()!.GetUIEventObject("la_msg")!.Object.GetComponent<Widget>()!;
        // The request is present at this moment, yet a click in the middle of the question's text
        // must not land on it.
        Assert.False(UIEvents.HitAt(RunCommands.CenterOf(question))!.Transform.IsUnder(UIManager.Shown<PopupTradeAlarm>()!.Transform));
    }

    [Fact]
    public void A_buyer_must_offer_the_minimum_price_and_have_free_bag_slots()
    {
        Open();
        Stage.Give(Gems, 100);
        // One gem below the minimum: the toast names 10 as the lowest price, and the offer is not
        // locked.
        Pay(9);
        Click("btn_lock");
        AssertToast("UI_Trade_Msg5", 10);
        // Paying 0 withdraws the offer, so the bot must take its goods back too.
        Pay(0);
        Assert.Equal((eItemTradeType.none, 0), (PopupTrade.MyTradeType, Window.SellerItemList.Count));
        Pay(60);
        // With a full bag the confirmation must fail and leave all 100 gems in place.
        Stage.FillBag();

        LockAndConfirm();
        Assert.Equal(100, Account.GetCash());
        // Removing a tunic frees a slot. The lock has survived the failed attempt, so btn_trade
        // alone completes the deal and leaves 100 - 60 = 40 gems.
        Stage.Take(Tunic);
        Click("btn_trade");
        Pass(2);

        Assert.Equal((40, 2), (Account.GetCash(), Bags.GetBackpackItemCount(1201)));
    }

    [Fact]
    public void Bots_buy_and_sell_items_at_their_value_in_a_trade()
    {
        Open();
        Offer(Stage.Give(Ore)!);
        Assert.Equal(1, Window.BuyerCash);
        Click("btn_sellitem");
        Pass(1);
        Stage.Give(Gems, 12);

        Pay(12);

        // Prices are not proportional for small amounts: one ore brings a whole gem, yet 12 gems
        // buy 80, which is 0.15 gems each.
        Assert.Equal((Ore, 80), (Window.SellerItemList[0].itemId, Window.SellerItemList[0].count));
    }

    [Fact]
    public void A_bot_does_not_answer_a_trade_offer_that_was_withdrawn_at_once()
    {
        Open();
        // Offer and withdrawal are sent as bare packets with no time between them, so the bot has
        // had no chance to answer. Two seconds later it must still not have done so.
        NetworkManager.Instance.SendPacket(new CS_ItemTrade_Over
        {
            tradeType = eItemTradeType.Seller, tradeItem = new TradeItem { item_mId = Stage.Give(Ore)!.mId, count = 1 },
        });
        NetworkManager.Instance.SendPacket(new CS_ItemTrade_Sub { tradeType = eItemTradeType.Seller });
        Pass(2);

        Assert.Equal((0, 0), (Window.SellerItemList.Count, Window.BuyerCash));
    }

    [Fact]
    public void An_item_that_changed_after_it_was_shown_is_not_handed_over()
    {
        Open();
        var axe = Stage.Give(EpicAxe)!;
        Offer(axe);
        // Alters the item directly after the bot has seen and priced it, so that the offer no
        // longer matches what would be handed over.
        axe.reforgeEnchant = 1;

        LockAndConfirm();

        // The whole deal fails: the axe stays and no gems arrive.
        Assert.Equal((1, 0), (Bags.GetBackpackItemCount(EpicAxe), Account.GetCash()));
    }

    [Fact]
    public void A_player_who_disconnects_during_a_trade_keeps_the_offered_item()
    {
        Open();
        Offer(Stage.Give(EpicAxe)!);
        CutLine();
        Pass(3);
        // An offered item stays in its owner's bag until the deal is closed, so a lost connection
        // costs nothing.
        Assert.Equal(1, Bags.GetBackpackItemCount(EpicAxe));
    }

    [Fact]
    public void Items_from_a_cancelled_trade_can_be_offered_again()
    {
        Meet();
        Stage.Give(EpicAxe);
        // The second round would find no item to click if the first cancellation had left the axe
        // marked as offered.
        for (var trade = 0; trade < 2; trade++)
        {
            ZonePacketHandler.SendItemTradeReq(Partner, _partner.Player.Id);
            Pass(2);
            Click("PopupInventoryTrade/CardItemMedium2");
            // Choosing the item has opened its tooltip, which is closed before going on.
            Click("PopupCraftTooltip/obj_close");
            Pass(2);
            Assert.Single(Window.SellerItemList);
            Click("PopupTrade/btn_close");
            Pass(1);
        }
    }

    [Fact]
    public void A_box_can_be_offered_once_its_use_delay_is_over()
    {
        Meet();
        var mId = Stage.Give(DelayedBox)!.mId;
        ZonePacketHandler.SendItemTradeReq(Partner, _partner.Player.Id);
        Pass(2);
        Assert.True(Bags.GetItem(mId, out var box));
        // Starts the delay by setting the date, and clears it further down in the same way, so the
        // test need not wait for it to run out.
        box.SetExpiredDate();
        Click("PopupInventoryTrade/CardItemMedium2");
        AssertToast("UI_ItemUse_CoolDown_Notice");
        Pass(2);
        // The refused box must not slip into the offer after the toast.
        Assert.Empty(Window.SellerItemList);

        box.expireDate = default;
        Click("PopupInventoryTrade/CardItemMedium2");
        Pass(2);
        Assert.Single(Window.SellerItemList);
    }

    [Fact]
    public void A_click_outside_an_item_tooltip_only_closes_the_tooltip()
    {
        Meet();
        Stage.Give(EpicAxe);
        ZonePacketHandler.SendItemTradeReq(Partner, _partner.Player.Id);
        Pass(2);
        Click("PopupInventoryTrade/CardItemMedium2");
        Pass(1);
        var line = Window.GetUIEventObject<InputField>("obj_whisperContents")!;
        // The same spot is pressed twice. The first press is used up by closing the tooltip and
        // must not reach the input line beneath; the second selects the line.
        Press(line.Object);
        Assert.Null(UIManager.Shown<PopupCraftTooltip>());
        Assert.False(line.IsSelected);
        Pass(0.5f);
        Press(line.Object);
        Assert.True(line.IsSelected);
    }

    [Fact]
    public void Hiding_the_trade_window_cancels_the_trade_once_even_after_a_confirmation()
    {
        Open();
        Offer(Stage.Give(EpicAxe)!);
        Click("btn_lock");
        Click("btn_trade");

        // Opening another window hides the trade right after the confirmation was sent, before any
        // time has passed. Still just one cancellation may go out, and the axe must stay.
        UIManager.Open<WindowMailBox>();
        Pass(3);

        Assert.Equal(_partner.Player.Id, Assert.Single(Sent<CS_ItemTrade_Cancel>()).charGuId);
        Assert.Equal(1, Bags.GetBackpackItemCount(EpicAxe));
        Assert.False(UI.IsShowAboutTradeUIs());
    }

    [Fact]
    public void A_confirmed_trade_waits_until_the_partners_bag_has_room()
    {
        Open();
        FillPartnersBag();
        Offer(Stage.Give(EpicAxe)!);
        // The hero is already the seller here, so the server must refuse an offer of gems as
        // buyer.
        AssertRefused(new CS_ItemTrade_Over { tradeType = eItemTradeType.Buyer, tradeCash = 5 }, eCommonResult.InvalidItemTradeType);
        FillPartnersBag();

        LockAndConfirm();
        AssertToast("Result_InvalidTradeApply");
        Assert.Equal((1, 0), (Bags.GetBackpackItemCount(EpicAxe), Account.GetCash()));
        // One free place in the partner's bag is enough, and the second click on btn_trade needs
        // no new lock.
        Stage.Run(() => Goods.Take(_partner.Player, Tunic, 1));
        Click("btn_trade");
        Pass(2);

        Assert.Equal((0, 1), (Bags.GetBackpackItemCount(EpicAxe), Goods.Count(_partner.Player, EpicAxe)));
        AssertBothSidesAgree();
    }

    [Fact]
    public void Escape_does_not_decline_a_trade_request_that_has_just_appeared()
    {
        Meet();
        Stage.BotTrades(Partner);
        Until(() => UIManager.Shown<PopupTradeAlarm>() != null, 3);
        // Shortly after the request appears Escape has no effect, so a key meant for something
        // else cannot decline it. A second later the same key does.
        Pass(0.2f);
        Press(Key.Escape);
        Assert.NotNull(UIManager.Shown<PopupTradeAlarm>());
        Pass(1);
        Press(Key.Escape);
        Until(() => UIManager.Shown<PopupTradeAlarm>() == null, 1);
    }

    [Fact]
    public void A_new_trade_closes_all_other_windows()
    {
        Meet();
        // Collects each result the question reports, so the last check shows that it was cancelled
        // exactly once.
        var answers = new List<PopUpMessageBox.ePopupResult>();
        Stage.BotGuilds();
        UIManager.Open<WindowMailBox>();
        PopUpMessageBox.Show("", "?", PopUpMessageBox.ePopupType.OkCancel, (answer, _) => answers.Add(answer));
        Stage.GuildInvites("Harbor");
        Stage.BotTrades(Partner);
        Pass(1);
        // By now a mailbox, a question and a guild invitation are open as well. Accepting the
        // trade has to clear them all away.
        Click("PopupTradeAlarm/btn_accept");
        Pass(1);
        Assert.True(UIManager.IsShown<PopupTrade>());
        Assert.False(IsBoxShown);
        Assert.False(UIManager.IsShown<WindowMailBox>());
        Assert.False(UIManager.IsShown<PopupGuildAlarm>());
        Assert.Equal([PopUpMessageBox.ePopupResult.Cancel], answers);
    }

    [Fact]
    public void A_party_invitation_received_during_a_trade_can_be_accepted_afterwards()
    {
        Open();
        Stage.BotInvites(Partner);
        Pass(2);
        // The invitation must wait without disturbing the trade, and its button becomes usable
        // once the trade window is closed.
        Assert.True(UIManager.IsShown<PopupTrade>());
        Click("PopupTrade/btn_close");
        Pass(1);
        Click("btn_accept_invitation");
        Pass(1);
        Assert.True(PartyManager.Instance.IsParty);
    }

    [Fact]
    public void A_partner_who_leaves_ends_the_trade_even_after_a_confirmation()
    {
        Open();
        Offer(Stage.Give(EpicAxe)!);
        Click("btn_lock");
        Pass(1.5f);
        Click("btn_trade");
        // Makes sure that the confirmation really went out before the partner leaves.
        Assert.Single(Sent<CS_ItemTrade_Apply>());

        Stage.BotLeaves(Partner);

        AssertToast("UI_Trade_TradeCancel");
        Assert.False(UI.IsShowAboutTradeUIs());
        // Neither side may have received anything, although the hero had already confirmed.
        Assert.Equal((1, 0), (Bags.GetBackpackItemCount(EpicAxe), Account.GetCash()));
    }

    /// <summary>
    /// A refusing bot answers within 2 seconds. A silent one never does, so the request runs out by
    /// itself: 0.5 + 21.5 = 22 seconds have passed when the toast is checked.
    /// </summary>
    [Theory]
    [InlineData(BotAttitude.Refusing, 2, "UI_Trade_RequestTradeFail1")]
    [InlineData(BotAttitude.Silent, 21.5f, "UI_Trade_TradeCancel")]
    public void A_trade_request_can_be_declined_or_expire(BotAttitude botAttitude, float seconds, string notice)
    {
        Meet(botAttitude);
        ZonePacketHandler.SendItemTradeReq(Partner, _partner.Player.Id);
        Pass(0.5f);
        Assert.True(UIManager.IsShown<PopupTradeAlarm>());

        Pass(seconds);

        AssertToast(notice);
        Assert.False(UI.IsShowAboutTradeUIs());
    }

    [Fact]
    public void A_trade_request_is_declined_by_an_outside_click_the_edition_or_distance()
    {
        Meet();
        Stage.BotTrades(Partner);
        // A press made right after the request still opens the inventory but does not decline the
        // trade. After half a second a click outside the request does.
        Press(UIManager.Find<WidgetHudBtn>()!, "btn_inventory");
        Assert.True(UIManager.IsShown<PopupInventory>());
        Assert.True(UIManager.IsShown<PopupTradeAlarm>());
        Pass(0.5f);
        Click("PopupInventory/btn_close");
        Pass(1);
        Assert.False(Assert.Single(Sent<CS_ItemTrade_Ack>()).bAck);

        // In this edition the client cancels the request itself, with the age limit as the reason,
        // and shows no trade window.
        GameConfig.Edition = eEdition.Age15;
        Stage.BotTrades(Partner);
        Pass(1);
        Assert.Equal(eItemTradeCancleType.AgeLimit, Assert.Single(Sent<CS_ItemTrade_Cancel>()).cancleType);
        Assert.False(UI.IsShowAboutTradeUIs());

        Stage.BotWalks(Partner, 12, 0);
        Pass(5);
        // The client checks the distance before it asks.
        Assert.False(PopupTrade.IsCanTrade(Partner, out var reason));
        Assert.Equal(Localization.Get("UI_Trade_Msg8"), reason);
        // A request sent past the client's own check must be refused by the server as well.
        AssertRefused(new CS_ItemTrade_Req { charGuId = _partner.Player.Id }, eCommonResult.DistanceFarAway);
    }

    [Fact]
    public void A_click_that_declines_a_trade_request_also_reaches_its_button()
    {
        Meet();
        Press(UIManager.Find<WidgetHudBtn>()!, "btn_inventory");
        Stage.BotTrades(Partner);
        Pass(1);
        var button = CenterOf(UIManager.Shown<PopupInventory>()!.GetUIEventObject("btn_close")!.Object);
        // The server's reply takes longer than the click.
        Pipe.IsMute = true;
        // The button is held for 5 frames and then released, as one click. The request must go
        // away on the client's side at once, so that the same click can also close the inventory.
        Input.FeedTouch(Touch.LeftButton, button, down: true);
        Frames(5);
        Input.FeedTouch(Touch.LeftButton, button, down: false);
        Frames(5);
        Assert.False(Assert.Single(Sent<CS_ItemTrade_Ack>()).bAck);
        Assert.False(UIManager.IsShown<PopupInventory>());
    }

    [Fact]
    public void Keys_typed_while_a_trade_opens_do_not_move_the_hero()
    {
        Meet();
        WidgetHudChatExpand.StartTyping();
        Input.FeedText("one ");
        Pass(1);
        var place = Me.Transform.Position;
        ZonePacketHandler.SendItemTradeReq(Partner, _partner.Player.Id);
        Pass(2);
        Assert.True(UIManager.IsShown<PopupTrade>());
        // W is both a letter and a movement key. The trade has taken the focus from the chat, so
        // the key must not pass through to the hero.
        Input.FeedKey(Key.W, down: true);
        Input.FeedText("w");
        Pass(1);
        Input.FeedKey(Key.W, down: false);
        Pass(1);
        Assert.Equal((place, true), (Me.Transform.Position, UIManager.IsShown<PopupTrade>()));
    }

    /// <summary>
    /// Null stands for a public chat line and the partner's name for a whisper, which must be kept
    /// back just as well.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData(Partner)]
    public void A_chat_draft_is_not_sent_to_the_partner_of_a_new_trade(string? target)
    {
        Meet();
        if (target is not null)
            UIManager.Open<WidgetHudChatExpand>()!.SetWhisperTarget(target, 0);
        WidgetHudChatExpand.StartTyping();
        Input.FeedText("Tamsin is ");
        Frames(2);
        ZonePacketHandler.SendItemTradeReq(Partner, _partner.Player.Id);
        Until(() => UIManager.IsShown<PopupTrade>(), 3);
        // Typing goes on after the trade window has appeared. These words and the Enter must end
        // up nowhere: not in a sent message, nor in the window's whisper line.
        Input.FeedText("a fool");
        Frames(2);
        Press(Key.Enter);
        Pass(1);
        Assert.Empty(Sent<CS_Chat>());
        Assert.Equal("", UIManager.Find<PopupTrade>()!.GetUIEventObjectMust<InputField>("obj_whisperContents").Value);
        Click("PopupTrade/btn_close");
        Pass(1);
        WidgetHudChatExpand.StartTyping();
        Pass(0.5f);
        // After the trade the old draft is back with its former target and without the words typed
        // meanwhile.
        Assert.Equal((target ?? "", "Tamsin is "), (ChatManager.Instance.currentWhisperTarget, GameManager.FocusedInput!.Value));
    }

    [Fact]
    public void Keys_typed_while_the_partner_ends_the_trade_do_not_move_the_hero()
    {
        Open();
        Click("obj_whisperContents");
        Input.FeedText("no");
        Pass(0.5f);
        var place = Me.Transform.Position;
        // Here the partner cancels, so the window vanishes in the middle of the hero's typing.
        Stage.Tell(Partner, new CS_ItemTrade_Cancel());
        Until(() => !UIManager.IsShown<PopupTrade>(), 3);
        // Directly after the window closes the keys are still ignored. One second later the same
        // input moves the hero, which shows that the block is only temporary.
        TypeOn();
        Assert.Equal(place, Me.Transform.Position);
        Pass(1);
        TypeOn();
        Assert.NotEqual(place, Me.Transform.Position);
    }

    [Fact]
    public void Keys_pressed_during_a_trade_neither_attack_nor_move_the_hero()
    {
        Open();
        var place = Me.Transform.Position;
        Press(Key.D2);
        TypeOn();
        Pass(1);
        Assert.Equal((place, false), (Me.Transform.Position, ZonePlayer.Instance.IsBattleState));
        Click("PopupTrade/btn_close");
        Pass(1);
        // The same key starts a fight after the trade, so its lack of effect before was due to the
        // open window.
        Press(Key.D2);
        Pass(1);
        Assert.True(ZonePlayer.Instance.IsBattleState);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Escape_closes_the_window_that_has_ended_the_trade(bool isChatOpen)
    {
        Meet();
        if (isChatOpen)
            WidgetHudChatExpand.StartTyping();
        Pass(1);
        Stage.BotTrades(Partner);
        Pass(2);
        Click("PopupTradeAlarm/btn_accept");
        Pass(2);
        // Opening the map ends the trade, and the following Escape must go to the map, not to the
        // closed trade or to the chat opened earlier.
        UIManager.Open<WindowMap>();
        Pass(2);
        Assert.False(UIManager.IsShown<PopupTrade>());
        Input.FeedKey(Key.Escape, down: true);
        Frames(1);
        Input.FeedKey(Key.Escape, down: false);
        Pass(1);
        Assert.Null(UIManager.Shown<WindowMap>());
    }

    /// <summary>An open chat covers the button that the tutorial points at, so the tutorial must close the chat and keep it closed.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_tutorial_that_became_due_during_a_trade_starts_after_it(bool isChatOpen)
    {
        Meet();
        if (isChatOpen)
            WidgetHudChatExpand.StartTyping();
        // Takes the focus away from the chat's input line before the trade begins.
        UIEvents.Selected = null;
        Pass(1);
        Stage.BotTrades(Partner);
        Pass(2);
        Click("PopupTradeAlarm/btn_accept");
        Pass(2);
        var questId = Stage.Lesson("QuickSlot");
        // The lesson is due from here on, but 12 seconds must pass without the tutorial starting
        // over the trade.
        Pass(12);
        Assert.True(UIManager.IsShown<PopupTrade>());
        Assert.False(UI.isOnTutorial);
        Window.OnBtnClose();
        Until(() => UI.isOnTutorial, 30);
        Play(Stage.FollowTutorial());
        // The quest disappears from the server's player once the tutorial has been followed to its
        // end.
        Until(() => Player.FindQuest(questId) is null);
    }

    void Meet(BotAttitude botAttitude = BotAttitude.Willing)
    {
        // The edition must allow trading; with Age15 the client cancels a request at once.
        GameConfig.Edition = eEdition.Age18;
        Enter(new Hero { Level = 30 });
        Stage.Run(() => Stage.Server.BotPlayers.Add(Servers.Options.Groups[0],
            new BotProfile(Partner, 2, 30, Village, 0) { StyleId = 34, IsPlaying = false, Attitude = botAttitude }));
        // The bot can be looked up only after it has been added above.
        _partner = Stage.Bot(Partner);
        Pass(1);
    }

    /// <summary>
    /// Works only with a willing partner, which is Meet's default; the 2 seconds cover the bot's
    /// consent and the opening of the window.
    /// </summary>
    void Open()
    {
        Meet();
        ZonePacketHandler.SendItemTradeReq(Partner, _partner.Player.Id);
        Pass(2);
    }

    /// <summary>
    /// Offers a single piece, even from a larger stack, and then waits for the bot to name its
    /// price.
    /// </summary>
    void Offer(Item stack)
    {
        ZonePacketHandler.SendItemTradeOver(Partner, _partner.Player.Id, eItemTradeType.Seller, new TradeItem { item_mId = stack.mId, count = 1 }, 0);
        Pass(2);
    }

    /// <summary>
    /// Gives as many tunics as there are free places, so a second call fills only what has become
    /// free since.
    /// </summary>
    void FillPartnersBag() => Stage.Run(() => Goods.Give(_partner.Player, SC_ItemObtain.eObtainType.Cheat, Tunic, _partner.Player.Backpack.FreePlaces));

    /// <summary>
    /// Replaces the amount offered before, so 0 takes the offer back. The wait leaves the bot time
    /// to choose its goods.
    /// </summary>
    void Pay(long gems)
    {
        Click("btn_buyerInputCash");
        Enter(gems);
        Pass(4);
    }

    /// <summary>
    /// Does not check the outcome, because some tests expect the confirmation to be refused.
    /// </summary>
    void LockAndConfirm()
    {
        Click("btn_lock");
        Click("btn_trade");
        Pass(2);
    }
}
