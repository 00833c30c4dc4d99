/*
 * Tests wishes, which turn materials into a prize by chance and grant it for certain after ten
 * failures. Open enters the game, sets the number of failures and calls Stock, which supplies
 * materials, spawns the keeper and opens the window with the tested wish selected. The tests then
 * press buttons or send requests directly, and compare the client's Record with the goods and
 * wishes on the server.
 */
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class WishTests : ItemGame
{
    const int KeeperOfWishes = 2029, Wish = 4, Material = 1309, Prize = 1657, Consolation = 1323;

    static WindowWish Window => UIManager.Find<WindowWish>()!;
    static WishEvent Record => WishManager.instance.WishEventDict[Wish];

    [Fact]
    public void Wish_attempts_stop_at_the_first_success_and_consume_only_their_materials()
    {
        Open();
        Click("btn_canCountLeft");
        // Lowering the count leaves no attempt to make, so the button is replaced by one that only
        // explains why.
        Click("btn_wish_disable");
        Assert.Equal(Localization.Get("Wish_Fail_Message_1"), ToastMessage);
        // Repeats until a random success comes early enough to leave material.
        while (WishTenTimes() == 0)
        {
            // Clears the failures of the last round. Otherwise ten of them would block further
            // attempts.
            Stage.FailWishes(Wish, 0);
            Stock();
        }
        Click("return_btn_ok");
        // A success counts as the reward and sets the failures back to 0.
        Assert.Equal((1, 0), (Record.rewardCount, Record.wishCount));
        Assert.Equal(0, Player.Character.Wishes.Single(wish => wish.id == Wish).wishCount);
        Assert.Single(ScreenQuery.Objects("ListCardWish03/obj_complited"));
        Assert.Equal(eContentType.WishEvent, Sent<CS_ContentComplete>()[^1].type);
        AssertBothSidesAgree();
    }

    [Fact]
    public void The_wish_window_also_shows_materials_in_the_warehouse()
    {
        Open();
        Stage.Run(() => Player.Account.Warehouse.Add(new Item { mId = 1_000_000, itemId = Material, count = 25, slotType = (byte)eInventoryType.Warehouse }));
        // Opens the window again, now that the warehouse holds the item.
        Stock();
        Assert.True(Sees("(25)"));
    }

    [Fact]
    public void Enough_failed_wishes_earn_the_reward_up_to_its_limit()
    {
        Open(failed: 10);
        Click("ListCardWish03/btn_accept");
        Assert.Equal((1, 0, 1), (Record.rewardCount, Record.wishCount, Goods.Count(Player, Prize)));
        LogInAnew();
        // Wishes need the keeper nearby. With one here, the refusals below can only come from the
        // limit of one reward.
        Stage.Spawn(KeeperOfWishes);
        Send(new CS_WishEventReward { wishId = Wish });
        Send(new CS_WishEventCraft { wishId = Wish, craftCount = 1 });
        Assert.Equal((1, 60), (Goods.Count(Player, Prize), Goods.Count(Player, Material)));
    }

    [Fact]
    public void A_rejected_wish_does_not_change_the_number_of_failed_attempts()
    {
        Open(failed: 7);
        // 7 failures plus 4 attempts would pass the limit of 10, so only 3 are allowed.
        Send(new CS_WishEventCraft { wishId = Wish, craftCount = 4 });
        // Refused too, because 7 failures are fewer than 10.
        Send(new CS_WishEventReward { wishId = Wish });
        Assert.Equal((7, 3, 0), (Record.wishCount, Window.GetCanMaxCount(), Goods.Count(Player, Prize)));

        Receive(new SC_WishEventCraft { wishId = Wish, failCount = 8, failRewardItem = new(Consolation, 30) });
        Assert.True(Sees(Localization.Format("Wish_Result_Fail_3", 8)));
        Click("PopupWishResult/btn_ok");
        Assert.Equal(8, Record.wishCount);
    }

    [Theory]
    [InlineData(1, UIName.sound_alarm)]
    [InlineData(0, UIName.sound_failure)]
    public void The_result_of_a_wish_is_heard(int prizes, int sound)
    {
        Open();
        // Both cases name the same item, so the count alone decides between success and failure.
        Receive(new SC_WishEventCraft { wishId = Wish, craftItem = new(Prize, prizes) });
        Assert.Contains(sound, EffectManager.PlayingIds);
    }

    [Fact]
    public void Opening_a_trade_closes_the_popup_of_a_wish()
    {
        Open();
        Click("btn_wish");
        Pass(3);
        UIManager.Open<PopupTrade>();
        Pass(0.5f);
        Assert.Null(UIManager.Shown<PopupWishResult>());
        Assert.True(UIManager.Shown<PopupTrade>() != null);
    }

    [Fact]
    public void Escape_shows_the_result_of_a_wish_before_it_closes_the_popup()
    {
        Open();
        Click("btn_wish");
        Pass(4);
        // The first press skips the animation and shows the result, and only the second closes the
        // popup.
        PressBack();
        Pass(2);
        Assert.True(UIManager.Shown<PopupWishResult>()!.GetVisible("obj_result"));
        PressBack();
        Assert.False(UIManager.IsShown<PopupWishResult>());
    }

    [Fact]
    public void Escape_closes_the_popup_of_a_rejected_wish()
    {
        Open();
        // Walks 40 away while the window stays open, so the client still sends the wish and the
        // server rejects it.
        Play(Stage.StepTo(Player.Actor.Position.X + 40, Player.Actor.Position.Z));
        Click("btn_wish");
        Pass(4);
        PressBack();
        Pass(1);
        PressBack();
        Assert.False(UIManager.IsShown<PopupWishResult>());
    }

    [Fact]
    public void Wishes_are_granted_only_near_the_keeper_of_wishes()
    {
        // Ten failures would earn the prize near the keeper, so only the distance can prevent it.
        Open(failed: 10);
        Play(Stage.Travel(Meadow));
        Send(new CS_WishEventCraft { wishId = Wish, craftCount = 1 });
        Send(new CS_WishEventReward { wishId = Wish });
        Assert.Equal((0, 60), (Goods.Count(Player, Prize), Goods.Count(Player, Material)));
    }

    [Fact]
    public void A_rejected_wish_shows_the_reason_and_returns_to_the_wish_window()
    {
        Open();
        Play(Stage.StepTo(Player.Actor.Position.X + 40, Player.Actor.Position.Z));
        Click("btn_wish");
        Pass(3);
        Assert.Equal(Localization.Get("Result_NPCUnavailableDistance"), ToastMessage);
        Click("btn_readyok");
        // After the rejection the popup closes by itself within this time.
        Pass(11);
        Assert.Null(UIManager.Shown<PopupWishResult>());
        Assert.True(UIManager.Shown<WindowWish>() != null);
    }

    /// <summary>Starts ten wish attempts, checks that each one made consumed 6 materials, and returns the number left.</summary>
    long WishTenTimes()
    {
        var consolations = Goods.Count(Player, Consolation);
        var prizes = Goods.Count(Player, Prize);
        Click("btn_canCountMax");
        // One press beyond the maximum must not raise the count above 10.
        Click("btn_canCountRight");
        Click("btn_wish");
        Pass(3);
        Assert.Equal(10, Sent<CS_WishEventCraft>()[^1].craftCount);
        Click("btn_readyok");
        Click("PopupWishResult/btn_ok");
        // Each failure gives 30 consolation items and a success gives one prize. Three failures
        // and a success make 90 / 30 + 1 = 4 tries, which use 24 materials and leave 36.
        var tries = (Goods.Count(Player, Consolation) - consolations) / 30 + Goods.Count(Player, Prize) - prizes;
        Assert.Equal(60 - 6 * tries, Goods.Count(Player, Material));
        return 60 - 6 * tries;
    }

    void Open(int failed = 0)
    {
        Enter();
        // Comes before Stock, so that the window opens with this number of failures.
        Stage.FailWishes(Wish, failed);
        Stock();
    }

    void Stock()
    {
        Stage.Give(Material, 60);
        Stage.Give(1324, 60);
        WindowWish.Open(Stage.Spawn(KeeperOfWishes).Id);
        Pass(0.5f);
        // The list counts from 0, so index 3 is the card ListCardWish03 that the tests press.
        Window.SetSelectItem(3);
    }
}
