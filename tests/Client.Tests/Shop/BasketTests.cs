/*
 * Drives the NPC shop windows as a player would, by clicking cards, typing amounts and reading
 * which windows are shown. OpenStore and Put fill the basket for the tests of the buying side.
 * Enter has two roles here: with a number it fills in the number pad, otherwise it brings a hero
 * into the game, which has to happen first.
 */
using LocalServer;
using VYRClient;

namespace ClientTests;

public sealed class BasketTests : MarketGame
{
    const int Store = 2, Tobin = 2002, Orrin = 2004, Plume = 1015;

    WindowNpcShop OpenStore()
    {
        WindowNpcShop.OpenShop(Store, Stage.Spawn(Tobin).Id);
        Pass(1);
        return UIManager.Shown<WindowNpcShop>()!;
    }

    void Put(int count)
    {
        // Pressing the card brings up the number pad that Enter then fills in. The store is opened
        // anew on each call.
        Press(OpenStore().GetListCardNpcShop(Plume)!.Object);
        Enter(count);
    }

    /// <summary>The connection breaks while the potion is in the basket, so the tutorial starts again.</summary>
    [Fact]
    public void A_shop_tutorial_interrupted_by_a_disconnect_buys_only_one_potion()
    {
        Enter(new Showcase.Hero { Level = 31, ZoneId = Village });
        var questId = Stage.Lesson("ItemBuy");
        Play(Stage.TalkForLesson());
        Play(Showcase.Stage.FollowTutorial(5));
        CutLine();
        Pass(3);
        var before = Bags.GetBackpackItemCount(1011);
        var gold = Mine.gold;
        Zone.FindCharacterByCharId(Merchant)!.GetZoneCharacterBehavior()!.Select();
        Play(Showcase.Stage.FollowTutorial());
        Until(() => Player.FindQuest(questId) is null);
        Pass(1);
        // The second half reads "gold" only if money was spent. Otherwise it holds both amounts,
        // so that a failure shows them.
        Assert.Equal((before + 1, "gold"), (Bags.GetBackpackItemCount(1011), Mine.gold < gold ? "gold" : $"{gold} -> {Mine.gold}"));
    }

    [Fact]
    public void Clicking_a_slot_of_the_shop_basket_removes_its_item()
    {
        Enter();
        Put(4);
        Put(3);
        // The two purchases fill separate slots, and this one holds the 3. Of 7 plumes, 4 must
        // remain.
        Click("CardItem01");
        Assert.Equal(4, UIManager.Shown<WindowNpcShop>()!.Object.GetComponent<UIShop>()!.GetSelectedCount(Plume));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_confirmation_of_a_purchase_or_sale_closes_with_its_shop(bool isBuying)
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
        // Proves that a confirmation was open at all, since the checks after the hero's death
        // would otherwise pass without testing anything.
        Assert.True(UIManager.Shown<PopUpPrice>() != null || UIManager.Shown<PopUpMessageBox>() != null);
        Stage.Die();
        Pass(2);
        Assert.True(UIManager.Shown<PopUpPrice>() == null);
        Assert.True(UIManager.Shown<PopUpMessageBox>() == null);
        Assert.True(UIManager.Shown<WindowNpcShop>() == null);
        Assert.True(UIManager.Shown<WindowNpcShopSell>() == null);
    }
}
