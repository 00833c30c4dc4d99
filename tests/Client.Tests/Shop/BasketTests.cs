using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class BasketTests : MarketGame
{
    const int Store = 2, Tobin = 2002, Orrin = 2004, Plume = 1015;

    WindowNpcShop Buy()
    {
        WindowNpcShop.OpenShop(Store, Stage.Spawn(Tobin).Id);
        Pass(1);
        return UIManager.Shown<WindowNpcShop>()!;
    }

    void Put(int count)
    {
        Press(Buy().GetListCardNpcShop(Plume)!.Object);
        Enter(count);
        Assert.True(UIManager.Shown<WindowNpcShop>()!.LosesWork);
    }

    /// <returns>what is about to be sold</returns>
    Item EnterWithBaskets()
    {
        Enter();
        Stage.Give(Gold, 100_000);
        var axe = Held(Stage.Give(Axe));
        WindowNpcShopSell.OpenShop(4, Stage.Spawn(Orrin).Id);
        Pass(1);
        UIManager.Find<WindowNpcShopSell>()!.AddItem(axe);
        Put(4);
        return axe;
    }

    /// <summary>The goods are in the bag and paid: the basket must not offer them once more.</summary>
    [Theory]
    [InlineData("fall")]
    [InlineData("lost connection")]
    [InlineData("nothing")]
    public void What_was_bought_as_the_shop_closed_is_not_in_the_basket_again(string mishap)
    {
        Enter();
        Stage.Give(Gold, 100_000);
        Put(4);
        Pass(1);
        Click("WindowNpcShop/btn_buy");
        Pass(0.5f);
        SC_ShopBuy? answer = null;
        Pipe.Overhear = said => answer = said as SC_ShopBuy ?? answer;
        Pipe.IsMute = mishap == "lost connection";
        if (mishap == "fall")
        {
            // The answer is still on its way when the shop closes.
            UIManager.Shown<PopUpPrice>()!.Hide();
            Pipe.IsMute = true;
            UIManager.Shown<WindowNpcShop>()!.Object.GetComponent<UIShop>()!.ResultBuyItem(PopUpPrice.ePopupResult.One);
            UI.HideUI(UIName.WINDOW_NPC_SHOP);
            Until(() => answer != null);
            Pipe.IsMute = false;
            Pipe.Answer(answer!);
        }
        else
        {
            Click("PopUpPrice/bt_Ok2");
            Pass(0.3f);
            Pipe.IsMute = false;
            if (mishap == "lost connection")
                CutLine();
        }
        Pipe.Overhear = null;
        Pass(2);
        if (mishap != "fall")
            Assert.Equal(4, Bags.GetBackpackItemCount(Plume));
        Assert.False(Buy().LosesWork);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Another_hero_finds_no_basket(bool isOther)
    {
        Stage.Run(() => Stage.Own(new Showcase.Hero { Name = "Second", Level = 12, ZoneId = Meadow }));
        EnterWithBaskets();
        ZoneUtil.SendZoneLeave(eZoneChangeType.GoLobby);
        Until(static () => Seen.Objects("btn_start").Exists(Seen.CanBePressed));
        Pass(3);
        if (isOther)
        {
            var lobby = VYRExtensions.GetComponentsInScene<LobbyManager>()[0];
            lobby.CallbackSelectUnit(lobby.GetCurrentPageCharacterList().FindIndex(static hero => hero.name == "Second") + 1);
            Pass(1);
        }
        Click("btn_start");
        Until(() => Stage.IsPlaying && ZonePlayer.Instance.isCanInputcontrol);
        Pass(1);
        Assert.False(Buy().LosesWork);
        WindowNpcShopSell.OpenShop(4, Stage.Spawn(Orrin).Id);
        Pass(1);
        Assert.False(UIManager.Shown<WindowNpcShopSell>()!.LosesWork);
    }

    [Fact]
    public void What_is_locked_meanwhile_is_not_offered_for_sale()
    {
        Enter();
        var ore = Held(Stage.Give(Axe));
        WindowNpcShopSell.OpenShop(4, Stage.Spawn(Orrin).Id);
        Pass(1);
        UIManager.Find<WindowNpcShopSell>()!.AddItem(ore);
        Assert.True(UIManager.Shown<WindowNpcShopSell>()!.LosesWork);
        CutLine();
        ZonePacketHandler.SendItemLock(ore.mId);
        Pass(1);
        WindowNpcShopSell.OpenShop(4, Stage.Spawn(Orrin).Id);
        Pass(1);
        Assert.False(Bags.IsCanSell(ore.mId, out _));
        Assert.False(UIManager.Shown<WindowNpcShopSell>()!.IsSelectedItem(ore.mId));
    }

    /// <summary>What the basket held before the fall is neither bought along with the lesson's potion nor keeps that from being bought.</summary>
    [Theory]
    [InlineData(0, 1, 0)]
    [InlineData(1, 5, 1_000_000)]
    [InlineData(1, 500, 0)]
    [InlineData(6, 1, 1_000_000)]
    public void The_lesson_about_buying_buys_only_its_potion(int lines, int count, int gold)
    {
        Enter(new Showcase.Hero { Level = 31, ZoneId = Village });
        if (gold > 0)
            Stage.Give(Gold, gold);
        var questId = Stage.Lesson("ItemBuy");
        var npc = Player.Zone.Actors.First(static actor => actor.Ai.charId == Merchant);
        int shop = npc.Ai.GetNpcTypeValue();
        WindowNpcShop.OpenShop(shop, npc.Id);
        Pass(1);
        var offer = ShopManager.instance.GetShop(shop).First(offer => ShopManager.RowOf(offer) is { dailyCount: -1 } && offer.itemId != 1011);
        for (var i = 0; i < lines; i++)
        {
            Press(UIManager.Shown<WindowNpcShop>()!.GetListCardNpcShop(offer.itemId)!.Object);
            Enter(count);
        }
        CutLine();
        Pass(1);
        var before = (Bags.GetBackpackItemCount(offer.itemId), Bags.GetBackpackItemCount(1011), Mine.gold);
        Play(Stage.TalkForLesson());
        var trouble = "";
        try
        {
            Play(Showcase.Stage.FollowTutorial());
        }
        catch (InvalidOperationException lost)
        {
            trouble = lost.Message;
        }
        for (var i = 0; i < 30 && Player.FindQuest(questId) is not null; i++)
            Pass(1);
        Pass(1);
        Assert.True(trouble.Length == 0 && ShopManager.instance.HasBought && Bags.GetBackpackItemCount(offer.itemId) == before.Item1,
            $"{trouble}; bought {ShopManager.instance.HasBought}, other goods {before.Item1} -> {Bags.GetBackpackItemCount(offer.itemId)}, potion {before.Item2} -> {Bags.GetBackpackItemCount(1011)}, gold {before.gold} -> {Mine.gold}, quest open {Player.FindQuest(questId) is not null}, lesson open {IsTaught()}, locked {UI.IsLockStack()}");

        static bool IsTaught() => Showcase.Stage.Tutorial != null;
    }

    /// <summary>Torn out of the lesson with its potion in the basket, he is taught once more.</summary>
    [Fact]
    public void A_lesson_that_was_broken_off_buys_one_potion()
    {
        Enter(new Showcase.Hero { Level = 31, ZoneId = Village });
        var questId = Stage.Lesson("ItemBuy");
        Play(Stage.TalkForLesson());
        Play(Showcase.Stage.FollowTutorial(5));
        CutLine();
        Pass(3);
        var (before, gold) = (Bags.GetBackpackItemCount(1011), Mine.gold);
        Zone.FindCharacterByCharId(Merchant)!.GetZoneCharacterBehavior()!.Select();
        Play(Showcase.Stage.FollowTutorial());
        Until(() => Player.FindQuest(questId) is null);
        Pass(1);
        Assert.Equal((before + 1, "gold"), (Bags.GetBackpackItemCount(1011), Mine.gold < gold ? "gold" : $"{gold} -> {Mine.gold}"));
    }

    /// <summary>What was asked about a basket does not outlast its shop.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_question_goes_with_the_shop(bool isBuying)
    {
        Enter();
        Stage.Give(Gold, 100_000);
        var axe = Held(Stage.Give(Axe));
        if (isBuying)
        {
            Put(4);
            Pass(1);
            Click("WindowNpcShop/btn_buy");
        }
        else
        {
            WindowNpcShopSell.OpenShop(4, Stage.Spawn(Orrin).Id);
            Pass(1);
            UIManager.Find<WindowNpcShopSell>()!.AddItem(axe);
            Click("WindowNpcShopSell/btn_sell");
        }
        Pass(1);
        Assert.True(UIManager.Shown<PopUpPrice>() != null || UIManager.Shown<PopUpMessageBox>() != null);
        Stage.Die();
        Pass(2);
        Assert.True(UIManager.Shown<PopUpPrice>() == null && UIManager.Shown<PopUpMessageBox>() == null);
        Assert.True(UIManager.Shown<WindowNpcShop>() == null && UIManager.Shown<WindowNpcShopSell>() == null);
    }

    [Theory]
    [InlineData("fall", true)]
    [InlineData("journey", true)]
    [InlineData("window", true)]
    [InlineData("other merchant", false)]
    public void The_basket_waits_at_its_own_merchant(string mishap, bool isKept)
    {
        var axe = EnterWithBaskets();
        switch (mishap)
        {
            case "fall":
                Stage.Fall();
                Click("btn_restartstartpoint");
                Pass(3);
                break;
            case "journey":
                Play(Stage.Travel(Meadow, 100, 200));
                break;
            case "window":
                UIManager.Open<WindowMap>();
                Pass(1);
                PressBack();
                Pass(1);
                break;
            default:
                UI.HideUI(UIName.WINDOW_NPC_SHOP);
                WindowNpcShop.OpenShop(3, Stage.Spawn(2003).Id);
                Pass(1);
                Assert.False(UIManager.Shown<WindowNpcShop>()!.LosesWork);
                break;
        }
        Assert.Equal(isKept, Buy().LosesWork);
        if (isKept)
        {
            Click("WindowNpcShop/btn_buy");
            Click("PopUpPrice/bt_Ok2");
            Pass(1);
            Assert.Equal(4, Bags.GetBackpackItemCount(Plume));
            Assert.False(UIManager.Shown<WindowNpcShop>()!.LosesWork);
        }
        WindowNpcShopSell.OpenShop(4, Stage.Spawn(Orrin).Id);
        Pass(1);
        Assert.True(UIManager.Shown<WindowNpcShopSell>()!.IsSelectedItem(axe.mId));
        Click("WindowNpcShopSell/btn_sell");
        Click("PopUpMessageBox/btn_ok2");
        Pass(1);
        Assert.False(Bags.GetItem(axe.mId, out _));
        CutLine();
        WindowNpcShopSell.OpenShop(4, Stage.Spawn(Orrin).Id);
        Pass(1);
        Assert.False(UIManager.Shown<WindowNpcShopSell>()!.LosesWork);
    }
}
