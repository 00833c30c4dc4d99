/*
 * Tests the fountains, where coins or gems are thrown for prizes and a blessing can be bought.
 * Open places the hero at a fountain and shows the popup, and Throw fixes the outcome of the next
 * coin on the server before it clicks. The timing tests use Tap instead, which presses at once,
 * because the popup ignores clicks for a moment after it opens and after each coin.
 */
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class FountainTests : ItemGame
{
    const int GoldFountain = 3014, GemFountain = 3015, Consolation = 1001, Blessing = 7302, GreaterBlessing = 7303;

    static PopupTreviFountain Popup => UIManager.Find<PopupTreviFountain>()!;
    static int Winners => Popup.Object.AllInChildren<ListCardFountain>().Count;

    [Fact]
    public void A_fountain_coin_can_win_an_item_a_buff_or_the_jackpot()
    {
        Open(GoldFountain, eFountainType.Gold);
        Click("obj_grade1");
        Assert.Equal(Localization.Get("UITreviMsgNotEnoughGold"), ToastMessage);
        Stage.Give(Gold, 10_000);
        Stage.FillFountain("Gold", 1_000_000);
        Throw("obj_grade1", "None");
        // Raises the click directly, without waiting until the button can be pressed, so the popup
        // itself must drop it.
        UIEvents.Click(ScreenQuery.Objects("obj_grade2").Single());
        Assert.Single(Sent<CS_FountainGetReward>());
        Throw("obj_grade2", "Item");
        Throw("obj_grade2", "WorldBuff");
        Assert.Equal(62, WebEventManager.instance.GetCurrentZoneEventInfo_Fountain(eFountainType.Gold)?.Id);
        Throw("obj_grade2", "Currency");
        Pass(0.5f);
        Assert.DoesNotContain(Localization.Get("FOUNTAIN_throw_coin")!, ChatManager.Instance.GetChatListData(eChatType.System)![^1].chat);
        // The four coins cost 4,000 of the 10,000 gold, and the pot of 1,000,000 had grown by
        // 2,000 when it was won. The coin that won nothing is not among the 3 winners.
        Assert.Equal((6000 + 1_002_000, 3, true), (Mine.gold, Winners, Popup.GetVisible("obj_grade1")));
        Stage.EndEvent(62);
        AssertBothSidesAgree();

        Receive(new SC_FountainInfo { type = eFountainType.Gold, historyList = [new() { rewardType = (byte)eFountainRewardType.WorldBuff, rewardId = 51 }] });
        Assert.Equal(3, Winners);
        LogInAnew();
        Assert.Equal(3, Stage.Server.Fountains.Of(1, eFountainType.Gold).History.Count);
    }

    [Fact]
    public void A_gem_that_wins_nothing_in_the_fountain_brings_a_consolation_prize()
    {
        Open(GemFountain, eFountainType.Cash);
        Stage.Give(Gems, 5);
        Stage.FillFountain("Cash", 150_000);
        Throw("dia_obj_grade5", "None");
        // The throw costs all 5 gems and leaves the pot as it was.
        Assert.Equal((0, 1, 150_000), (Goods.Count(Player, Gems), Goods.Count(Player, Consolation), Stage.Server.Fountains.Of(1, eFountainType.Cash).Pot));
        Assert.Equal(0, Winners);
        Play(Stage.Travel(Village, 100, 70));
        Pass(1.5f);
        Assert.False(UIManager.IsShown<PopupTreviFountain>());
    }

    [Fact]
    public void A_fountain_blessing_costs_nothing_if_it_cannot_be_given()
    {
        Enter();
        Stage.Give(Gold, 250_000);
        const int shownPrice = 10_000;
        var request = new CS_FountainGetReward { fountainType = eFountainType.Gold, requestType = eFountainRequestType.Bless };
        Send(request);
        // Removing the blessing succeeds only if the first request gave it, and clears the way for
        // the greater one.
        Assert.True(Stage.Run(() => StatusEffects.Remove(Player.Actor, Blessing)));
        Stage.Effect(GreaterBlessing);
        Send(request);
        Assert.Equal(Localization.Get("Result_AlreadyHaveBuff"), ToastMessage);
        Assert.True(Stage.Run(() => StatusEffects.Remove(Player.Actor, GreaterBlessing)));
        Play(Stage.Travel(Meadow));
        Send(request);
        // Only the first of three requests is paid: the second meets a greater blessing, the third
        // comes from another zone.
        Assert.Equal(250_000 - shownPrice, Mine.gold);
    }

    [Fact]
    public void A_double_click_on_a_fountain_in_the_world_throws_no_coin()
    {
        // Waits 0.4 seconds instead of 1.1, so the tap falls into the time when the popup ignores
        // clicks.
        Open(GoldFountain, eFountainType.Gold, 0.4f);
        Stage.Give(Gold, 10_000);
        Frames(2);
        Tap();
        Pass(1);
        Assert.Empty(Sent<CS_FountainGetReward>());
        Click("obj_grade1");
        Assert.Single(Sent<CS_FountainGetReward>());
    }

    [Theory]
    [InlineData(0.1f, 1)]
    [InlineData(0.3f, 2)]
    public void A_click_right_after_a_fountain_coin_throws_no_second_coin(float seconds, int coins)
    {
        Open(GoldFountain, eFountainType.Gold);
        // Enough for two coins, so a single request cannot be due to missing gold.
        Stage.Give(Gold, 5000);
        Frames(2);
        Tap();
        Pass(seconds);
        Tap();
        Assert.Equal(coins, Sent<CS_FountainGetReward>().Count);
    }

    void Open(int row, eFountainType type, float seconds = 1.1f)
    {
        Enter(new Hero { At = new(row == GoldFountain ? 92 : 108, 104) });
        UIManager.Open<PopupTreviFountain>()!.Set(Player.Zone.Actors.Find(actor => actor.Record.characterId == row)!.Id, type);
        Pass(seconds);
    }

    /// <summary>Presses the first coin without waiting until it can be pressed.</summary>
    void Tap()
    {
        var picture = CenterOf(ScreenQuery.Objects("obj_grade1").Single());
        // Press and release get a frame each, so that the client sees both.
        foreach (var isDown in new[] { true, false })
        {
            Input.FeedTouch(Touch.LeftButton, picture, isDown);
            Frames(1);
        }
    }

    void Throw(string picture, string win)
    {
        // Waits out the pause after the previous coin.
        Pass(0.7f);
        Stage.NextCoinWins(win);
        Click(picture);
    }
}
