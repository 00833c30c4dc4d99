using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class CraftTests : ItemGame
{
    const int PotionRecipe = 1, ThreeADay = 91, Herb = 1310;

    public CraftTests()
    {
        Enter();
        Stage.Give(Gold, 5_000_000);
    }

    [Fact]
    public void A_cancelled_run_takes_nothing_and_the_next_one_makes_what_was_counted()
    {
        Stage.Give(Herb, 26);
        var potions = Goods.Count(Player, Potion);
        Show(PotionRecipe);
        Click("btn_canCountMax");
        PressCraft(0.7f);
        PressCraft(6);
        Assert.Equal(26, Goods.Count(Player, Herb));
        PressCraft(6);
        Assert.Equal(1, Goods.Count(Player, Herb));
        Assert.InRange(Goods.Count(Player, Potion) - potions, 25, 100);
        Assert.True(UIManager.IsShown<PopupCraftResult>());
        AssertBothSidesAgree();
    }

    [Fact]
    public void A_double_click_makes_what_was_chosen()
    {
        Stage.Give(Herb, 5);
        Show(PotionRecipe);
        PressCraft(0);
        PressCraft(6);
        Assert.Equal(0, Goods.Count(Player, Herb));
    }

    [Theory]
    [InlineData(4, false)]
    [InlineData(5, true)]
    public void A_recipe_has_a_badge_if_its_materials_suffice(int herbs, bool hasBadge)
    {
        Stage.Give(Herb, herbs);
        Assert.Equal(hasBadge, RowOf(PotionRecipe, Show(PotionRecipe)).GetVisible("spr_badge"));
    }

    [Theory]
    [InlineData(PotionRecipe, false)]
    [InlineData(21111, false)]
    [InlineData(21113, true)]
    [InlineData(10211, true)]
    public void What_the_hero_cannot_wear_is_marked_before_he_pays(int recipe, bool isMarked)
    {
        var window = Show(recipe);
        foreach (var place in new[] { RowOf(recipe, window).Object, window.GetUIEventObject("spr_icon")!.Object })
            Assert.Equal(isMarked, place.GetInChildren<CardItem>()!.GetVisible("spr_nouse"));
    }

    [Fact]
    public void A_replacement_is_spent_in_place_of_the_material()
    {
        var standIn = ServerTables.All.GetCraftRecipeReplaceGroup(1)!.Values.First(row => row.itemId != Herb);
        Stage.Give(standIn.itemId, standIn.itemCount);
        Show(PotionRecipe);
        Click("ListCardCraftStuff00/btn_replace");
        Pass(0.3f);
        Click("CardReplaceCraftMaterial00/btn_replace");
        PressCraft(6);
        Assert.Equal(0, Goods.Count(Player, standIn.itemId));
        AssertBothSidesAgree();
    }

    [Fact]
    public void What_was_missing_can_be_used_as_soon_as_it_comes()
    {
        Stage.Take(Gold);
        Show(PotionRecipe);
        Stage.Give(Herb, 5);
        Pass(0.5f);
        AssertReady(false);
        Stage.Give(Gold, 1000);
        Pass(0.5f);
        AssertReady(true);
        PressCraft(6);
        Assert.Equal(0, Goods.Count(Player, Herb));

        static void AssertReady(bool isReady) => Assert.Equal(isReady, UIManager.Find<WindowCraft>()!.GetVisible(WindowCraft.BtnCraftUIEventKey));
    }

    [Fact]
    public void What_no_recipe_makes_tells_where_it_is_found()
    {
        var recipes = DataManager.Instance.loaderCraft.GetAllCraftRecipe().Values;
        Assert.Empty(recipes.SelectMany(static recipe => recipe.listRecipe!).Select(static material => DataManager.Instance.GetItemData(material.itemId)!)
            .Where(material => !material.IsEquip() && !material.HasGetInfo() && recipes.All(recipe => recipe.craftItem != material.itemId)).Select(static material => material.itemId).Distinct());
    }

    [Fact]
    public void Two_limited_recipes_chosen_at_once_end_with_the_count_of_the_second()
    {
        var limited = DataManager.Instance.loaderCraft.listCraftLimitTable!;
        var window = Show(PotionRecipe);
        window.ChangeCraftRecipe(limited[0], replacements: null);
        window.ChangeCraftRecipe(limited[^1], replacements: null);
        Pass(1);
        Assert.EndsWith($"(0 / {limited[^1].craftLimitCount})", window.GetLabel("label_limitCraftServerCount"));
    }

    [Fact]
    public void A_run_stops_at_the_limit_and_the_rest_of_the_materials_stays()
    {
        Stage.Give(Herb, 10);
        var window = Show(ThreeADay);
        Click("btn_canCountMax");
        PressCraft(6);
        Click("PopupCraftResult/btn_ok");
        Pass(0.3f);
        Assert.True(UIManager.IsShown<PopupCraftReturn>());
        Assert.False(window.GetVisible(WindowCraft.BtnCraftUIEventKey));
        Send(new CS_ItemCraft { craftId = ThreeADay, craftCount = 1 });
        Assert.Equal(4, Goods.Count(Player, Herb));
        AssertBothSidesAgree();
    }

    [Fact]
    public void A_run_that_stops_early_names_its_bonus_too()
    {
        var recipe = ServerTables.All.GetCraftRecipe(ThreeADay)!;
        var rate = recipe.greatRewardRate;
        var group = recipe.greatRewardGroup;
        recipe.greatRewardRate = 1_000_000;
        recipe.greatRewardGroup = 2;
        try
        {
            Stage.Give(Herb, 10);
            Show(ThreeADay);
            Click("btn_canCountMax");
            PressCraft(6);
        }
        finally
        {
            recipe.greatRewardRate = rate;
            recipe.greatRewardGroup = group;
        }
        var cards = UIManager.Find<PopupCraftResult>()!.Object.AllInChildren<CardCraftResult>(false).ToList();
        Assert.Equal("x3", Assert.Single(cards, static card => card.GetVisible("label_success")).GetLabel("lbl_successnum"));
        Assert.Contains(cards, static card => card.GetVisible("label_great_success"));
    }

    [Fact]
    public void A_run_that_a_fall_ends_uses_nothing_up()
    {
        Stage.Give(Herb, 26);
        Show(PotionRecipe);
        PressCraft(0.7f);
        Stage.Die();
        Pass(4);
        Assert.Equal(26, Goods.Count(Player, Herb));
    }

    [Fact]
    public void A_click_after_the_request_has_left_cancels_nothing()
    {
        Stage.Give(Herb, 10);
        var window = Show(PotionRecipe);
        PressCraft(0);
        while (!WindowCraft.Waiting)
            Frames(1);
        window.OnUIEvent(WindowCraft.BtnCraftUIEventKey, UIEventType.Click, null!);
        Pass(1);
        Click("PopupCraftResult/btn_ok");
        PressCraft(6);
        Assert.Equal(0, Goods.Count(Player, Herb));
    }

    [Fact]
    public void A_folded_list_has_no_scroll_bar_that_it_does_not_need()
    {
        var longest = DataManager.Instance.loaderCraft!.listCraftTable!.GroupBy(static recipe => (recipe.type, recipe.subType)).MaxBy(static sub => sub.Count())!;
        var window = Show(longest.First().craftId);
        var list = window.GetUIEventObjectMust<Engine.ScrollView>("scroll_tab");
        Assert.True(list.ShouldMoveVertically);
        window.SelectSubTypeCard();
        Frames(3);
        Assert.False(list.ShouldMoveVertically);
    }

    [Fact]
    public void The_way_back_is_refused_during_a_run()
    {
        var standIn = ServerTables.All.GetCraftRecipeReplaceGroup(1)!.Values.First();
        Stage.Give(Herb, 5);
        Stage.Give(standIn.itemId, standIn.itemCount);
        Show(ThreeADay).ChangeCraftRecipe(DataManager.Instance.GetCraftRecipe(PotionRecipe)!, new() { [0] = new(standIn.itemId, standIn.itemCount) });
        PressCraft(0.2f);
        Click("WindowCraft/btn_back");
        Pass(6);
        Assert.Equal((5, 0), (Goods.Count(Player, Herb), Goods.Count(Player, standIn.itemId)));
    }

    [Fact]
    public void One_item_at_two_positions_is_taken_for_both()
    {
        var recipe = DataManager.Instance.GetCraftRecipe(2)!;
        var second = recipe.listRecipe![1];
        var standIn = ServerTables.All.GetCraftRecipeReplaceGroup(2)!.Values.First(row => row.itemId == recipe.listRecipe[1].itemId);
        Stage.Give(second.itemId, (int)second.count + standIn.itemCount);
        Show(PotionRecipe).ChangeCraftRecipe(recipe, new() { [0] = new(standIn.itemId, standIn.itemCount) });
        PressCraft(6);
        Assert.Equal((0, false), (Goods.Count(Player, second.itemId), WindowCraft.Crafting));
        AssertBothSidesAgree();
    }

    [Theory]
    [InlineData(9_999, "< 1%")]
    [InlineData(10_000, "1%")]
    [InlineData(333_333, "33.3333%")]
    [InlineData(600_000, "60%")]
    public void The_rate_is_written_exactly(int millionths, string text) => Assert.Equal(text, WindowCraft.RateText(millionths));

    [Fact]
    public void Outcomes_follow_the_recipe_s_chances()
    {
        var recipe = ServerTables.All.GetCraftRecipe(16)!;
        var tries = 0;
        var most = ServerTables.Constants.CraftMaxTryCount;
        for (; tries < 400; tries += most)
        {
            recipe.listRecipe!.ForEach(material => Stage.Give(material.itemId, (int)material.count * most));
            Send(new CS_ItemCraft { craftId = recipe.craftId, craftCount = most });
        }
        Assert.Equal(recipe.successRate / 1e6, Goods.Count(Player, recipe.craftItem) / (double)tries, 0.08);
        AssertBothSidesAgree();
    }

    [Fact]
    public void All_hear_of_masterworks_and_of_a_piece_that_is_made_once_a_week()
    {
        const int Legend = 21117, BestBonus = 1206, GoodBonus = 1207;
        var potion = ServerTables.All.GetCraftRecipe(PotionRecipe)!;
        var legend = ServerTables.All.GetCraftRecipe(Legend)!;
        var before = (potion.greatRewardRate, potion.greatRewardGroup, legend.successRate, legend.greatRewardRate);
        potion.greatRewardRate = 1_000_000;
        potion.greatRewardGroup = legend.greatRewardGroup;
        legend.successRate = 1_000_000;
        legend.greatRewardRate = 0;
        try
        {
            Stage.Give(Herb, 500);
            Send(new CS_ItemCraft { craftId = PotionRecipe, craftCount = 100 });
            legend.listRecipe!.ForEach(material => Stage.Give(material.itemId, (int)material.count));
            Send(new CS_ItemCraft { craftId = Legend, craftCount = 1 });
        }
        finally
        {
            (potion.greatRewardRate, potion.greatRewardGroup, legend.successRate, legend.greatRewardRate) = before;
        }
        var lines = ChatManager.Instance.GetChatListData(eChatType.System)!.ConvertAll(static line => Markup.Strip(line.BuildText));
        var masterworks = lines.Count(static line => line.Contains(Localization.Get("UIgreatCraft")!, StringComparison.Ordinal));
        Assert.InRange(masterworks, 1, 30);
        Assert.Equal(Goods.Count(Player, BestBonus) + Goods.Count(Player, GoodBonus), masterworks);
        Assert.Contains(Localization.Format("UI_Limited_Server_Product_Message_2", Player.Name, Localization.Get(DataManager.Instance.GetItemData(legend.craftItem)!.itemName)), lines);
    }

    [Theory]
    [InlineData(PotionRecipe, 0, 0)]
    [InlineData(PotionRecipe, -1, 0)]
    [InlineData(PotionRecipe, int.MaxValue, 0)]
    [InlineData(PotionRecipe, 2, 0)]
    [InlineData(PotionRecipe, 1, Axe)]
    [InlineData(-7, 1, 0)]
    public void A_refused_craft_takes_nothing(int recipe, int count, int replacement)
    {
        Stage.Give(Herb, 5);
        var gold = Goods.Count(Player, Gold);
        Send(new CS_ItemCraft { craftId = recipe, craftCount = count, replaceGroupIndexList = replacement == 0 ? [] : new() { [0] = replacement } });
        Assert.Equal((5, gold), (Goods.Count(Player, Herb), Goods.Count(Player, Gold)));
        AssertBothSidesAgree();
    }

    static ListCardCraft RowOf(int recipe, WindowCraft window) => window.Object.AllInChildren<ListCardCraft>().Single(card => card.Data.recipe?.craftId == recipe);

    WindowCraft Show(int recipe)
    {
        Frames(3);
        var window = UIManager.Open<WindowCraft>()!;
        window.ChangeCraftRecipe(DataManager.Instance.GetCraftRecipe(recipe)!, replacements: null);
        Pass(0.4f);
        return window;
    }

    void PressCraft(float secondsAfter)
    {
        Frames(3);
        Press(UIManager.Find<WindowCraft>()!.GetUIEventObject(WindowCraft.BtnCraftUIEventKey)!.Object);
        Pass(secondsAfter);
    }

    [Fact]
    public void The_bag_does_not_lie_over_the_window_that_a_pattern_opens()
    {
        const int Pattern = 1341;
        var pattern = Stage.Give(Pattern);
        Click("btn_inventory");
        Pass(0.4f);
        Tap(UIManager.Shown<PopupInventory>()!, pattern);
        Click("PopupInventory/btn_use");
        Pass(1);
        Assert.True(UIManager.IsShown<WindowCraft>());
        Assert.False(UIManager.IsShown<PopupInventory>());
    }
}
