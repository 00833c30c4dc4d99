/*
 * Plays crafting from the button in the window to the goods that the server has booked. Most tests
 * give materials through Stage, open a recipe with Show, start a run with PressCraft and count
 * what is left. Others use Send to pass the window by and see what the server does with a request
 * of its own. AssertBothSidesAgree then compares client and server. Recipe tables outlive a test,
 * so a test that changes a row restores it in a finally block.
 */
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

public sealed class CraftTests : ItemGame
{
    /// <summary>
    /// One craft of PotionRecipe takes 5 herbs and one of ThreeADay takes 2. The counts in the
    /// tests follow from this.
    /// </summary>
    const int PotionRecipe = 1, ThreeADay = 91, Herb = 1310;

    public CraftTests()
    {
        Enter();
        // Enough gold that materials or limits decide the result. The test about missing gold
        // takes it away again.
        Stage.Give(Gold, 5_000_000);
    }

    [Fact]
    public void A_cancelled_crafting_run_consumes_no_materials()
    {
        // Enough for five crafts, with one herb left over to show that a run takes only whole
        // portions.
        Stage.Give(Herb, 26);
        var potions = Goods.Count(Player, Potion);
        Show(PotionRecipe);
        Click("btn_canCountMax");
        PressCraft(0.7f);
        // A press during a run cancels it. The 6 s that follow would have been enough for the run
        // to finish, so unchanged herbs prove the cancellation.
        PressCraft(6);
        Assert.Equal(26, Goods.Count(Player, Herb));
        // The chosen maximum has survived the cancelled run: this single press uses up 25 herbs.
        PressCraft(6);
        Assert.Equal(1, Goods.Count(Player, Herb));
        Assert.InRange(Goods.Count(Player, Potion) - potions, 25, 100);
        Assert.True(UIManager.IsShown<PopupCraftResult>());
        AssertBothSidesAgree();
    }

    [Fact]
    public void A_double_click_on_the_craft_button_does_not_cancel_the_run()
    {
        Stage.Give(Herb, 5);
        Show(PotionRecipe);
        // The second press follows after a few frames, not after 0.7 s as in the test above. It
        // counts as part of a double click and leaves the run alone.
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
    public void The_crafting_window_marks_items_that_the_hero_cannot_equip(int recipe, bool isMarked)
    {
        var window = Show(recipe);
        // The mark has to appear both in the recipe's row of the list and on the large icon.
        foreach (var place in new[] { RowOf(recipe, window).Object, window.GetUIEventObject("spr_icon")!.Object })
            Assert.Equal(isMarked, place.GetInChildren<CardItem>()!.GetVisible("spr_nouse"));
    }

    [Fact]
    public void A_replacement_material_is_consumed_instead_of_the_original_one()
    {
        // The group also contains the original herb, which would not show a replacement, so it is
        // skipped.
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
    public void The_craft_button_is_enabled_as_soon_as_the_missing_gold_arrives()
    {
        // Removes the gold from the constructor. With the herbs given next, gold is the only thing
        // missing.
        Stage.Take(Gold);
        Show(PotionRecipe);
        Stage.Give(Herb, 5);
        Pass(0.5f);
        AssertReady(false);
        // The window stays open while the gold arrives, so it has to notice the change without
        // being opened again.
        Stage.Give(Gold, 1000);
        Pass(0.5f);
        AssertReady(true);
        PressCraft(6);
        Assert.Equal(0, Goods.Count(Player, Herb));

        static void AssertReady(bool isReady) => Assert.Equal(isReady, UIManager.Find<WindowCraft>()!.GetVisible(WindowCraft.BtnCraftUIEventKey));
    }

    [Fact]
    public void Materials_without_a_recipe_show_where_they_can_be_found()
    {
        var recipes = DataManager.Instance.loaderCraft.GetAllCraftRecipe().Values;
        // Collects materials that are not equipment, have no information about a source and are
        // not the product of a recipe. A failure lists their ids, each once.
        Assert.Empty(recipes.SelectMany(static recipe => recipe.listRecipe!).Select(static material => DataManager.Instance.GetItemData(material.itemId)!)
            .Where(material => !material.IsEquip() && !material.HasGetInfo() && recipes.All(recipe => recipe.craftItem != material.itemId))
            .Select(static material => material.itemId).Distinct());
    }

    [Fact]
    public void The_info_mark_of_a_material_opens_its_sources()
    {
        Press(Show(PotionRecipe).Object.GetInChildren<ListCardCraftStuff>()!, "obj_source");
        Assert.True(UIManager.IsShown<PopupGainInfoTooltip>());
    }

    [Fact]
    public void The_sources_of_a_material_begin_with_the_plants_that_yield_it()
    {
        const int HealingPotion = 2, Moonwort = 1312;
        var card = Show(HealingPotion).Object.AllInChildren<ListCardCraftStuff>().Single(static card => card.itemData.itemId == Moonwort);
        Press(card, "obj_source");
        var sources = UIManager.Shown<PopupGainInfoTooltip>()!.Object.AllInChildren<ListCardGainInfoTooltip>()
            .Select(static source => (source.GetLabel("label_monster_info"), source.GetLabel("label_area_info")));
        // The order matters: the plant comes first with one entry for each zone, and the monster
        // follows.
        Assert.Equal([Source("Object_3001", "Zone_2"), Source("Object_3001", "Zone_3"), Source("Monster_1015", "Zone_3")], sources);

        static (string?, string?) Source(string name, string zone) => (Localization.Get(name), Localization.Get(zone));
    }

    [Fact]
    public void The_count_of_a_limited_recipe_belongs_to_the_last_selected_recipe()
    {
        var limited = DataManager.Instance.loaderCraft.listCraftLimitTable!;
        var window = Show(PotionRecipe);
        // Both recipes are chosen without a frame in between, so the count for the first may
        // arrive when the second is already selected. It must not be shown for the wrong recipe.
        window.ChangeCraftRecipe(limited[0], replacements: null);
        window.ChangeCraftRecipe(limited[^1], replacements: null);
        Pass(1);
        Assert.EndsWith($"(0 / {limited[^1].craftLimitCount})", window.GetLabel("label_limitCraftServerCount"));
    }

    [Fact]
    public void A_crafting_run_stops_at_the_daily_limit_and_keeps_the_remaining_materials()
    {
        // The herbs would pay for five crafts, but the limit allows three: 10 - 3 * 2 = 4 remain.
        Stage.Give(Herb, 10);
        var window = Show(ThreeADay);
        Click("btn_canCountMax");
        PressCraft(6);
        Click("PopupCraftResult/btn_ok");
        Pass(0.3f);
        Assert.True(UIManager.IsShown<PopupCraftReturn>());
        Assert.False(window.GetVisible(WindowCraft.BtnCraftUIEventKey));
        // The button is hidden by now, so the request is sent directly. The server has to refuse
        // it by itself, which leaves the 4 herbs untouched.
        Send(new CS_ItemCraft { craftId = ThreeADay, craftCount = 1 });
        Assert.Equal(4, Goods.Count(Player, Herb));
        AssertBothSidesAgree();
    }

    [Fact]
    public void A_crafting_run_stopped_by_the_daily_limit_still_shows_its_bonus_items()
    {
        var recipe = ServerTables.All.GetCraftRecipe(ThreeADay)!;
        var rate = recipe.greatRewardRate;
        var group = recipe.greatRewardGroup;
        // Rates are in millionths, so this makes the bonus certain. The row belongs to the shared
        // tables and must get its old values back even if the run fails.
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
        // All three crafts before the limit are summed up in one card, and the bonus has a card of
        // its own beside it.
        Assert.Equal("x3", Assert.Single(cards, static card => card.GetVisible("label_success")).GetLabel("lbl_successnum"));
        Assert.Contains(cards, static card => card.GetVisible("label_great_success"));
    }

    [Theory]
    [InlineData(1, 1, 0, UIName.sound_alarm)]
    [InlineData(0, 0, 1, UIName.sound_alarm)] // a bonus item alone also counts as a success
    [InlineData(0, 1, 0, UIName.sound_failure)]
    public void The_result_of_a_crafting_run_is_heard(int successes, int failures, int bonuses, int sound)
    {
        // The method takes the failures before the successes, the reverse of the order in the
        // test's data.
        Show(PotionRecipe).SetCraftItemResult(PotionRecipe, failures, successes, [.. Enumerable.Repeat(new ItemIdCountPair(Potion, 1), bonuses)]);
        Assert.Contains(sound, EffectManager.PlayingIds);
    }

    [Fact]
    public void A_crafting_run_interrupted_by_death_consumes_nothing()
    {
        Stage.Give(Herb, 26);
        Show(PotionRecipe);
        // The hero dies in the middle of the run. Materials are consumed by the request at the end
        // of a run, so none may be missing.
        PressCraft(0.7f);
        Stage.Die();
        Pass(4);
        Assert.Equal(26, Goods.Count(Player, Herb));
    }

    [Fact]
    public void Clicking_the_craft_button_after_the_request_was_sent_cancels_nothing()
    {
        Stage.Give(Herb, 10);
        var window = Show(PotionRecipe);
        PressCraft(0);
        // Stops in the first frame in which the client waits for the server's answer.
        while (!WindowCraft.Waiting)
            Frames(1);
        // Raises the event directly. A real press takes several frames, in which the answer could
        // already arrive.
        window.OnUIEvent(WindowCraft.BtnCraftUIEventKey, UIEventType.Click, null!);
        Pass(1);
        Click("PopupCraftResult/btn_ok");
        PressCraft(6);
        // The herbs pay for two crafts. None are left only if the first run was completed and the
        // button worked again afterwards.
        Assert.Equal(0, Goods.Count(Player, Herb));
    }

    [Fact]
    public void A_folded_recipe_list_does_not_scroll()
    {
        // The largest group of recipes is used because a shorter list might fit into the view and
        // not scroll even when unfolded.
        var longest = DataManager.Instance.loaderCraft!.listCraftTable!.GroupBy(static recipe => (recipe.type, recipe.subType)).MaxBy(static sub => sub.Count())!;
        var window = Show(longest.First().craftId);
        var list = window.GetUIEventObjectMust<Engine.ScrollView>("scroll_tab");
        Assert.True(list.ShouldMoveVertically);
        window.SelectSubTypeCard();
        Frames(3);
        Assert.False(list.ShouldMoveVertically);
    }

    [Fact]
    public void The_back_button_does_nothing_during_a_crafting_run()
    {
        var standIn = ServerTables.All.GetCraftRecipeReplaceGroup(1)!.Values.First();
        Stage.Give(Herb, 5);
        Stage.Give(standIn.itemId, standIn.itemCount);
        // Key 0 is the position of the material in the recipe. The potion is selected from another
        // recipe's window, so there is something to which the back button could return.
        Show(ThreeADay).ChangeCraftRecipe(DataManager.Instance.GetCraftRecipe(PotionRecipe)!, new() { [0] = new(standIn.itemId, standIn.itemCount) });
        PressCraft(0.2f);
        Click("WindowCraft/btn_back");
        Pass(6);
        // The replacement is gone and the herbs are still there, so the run has finished with the
        // choice made before the back button was pressed.
        Assert.Equal((5, 0), (Goods.Count(Player, Herb), Goods.Count(Player, standIn.itemId)));
    }

    [Fact]
    public void An_item_used_as_two_materials_of_a_recipe_is_consumed_for_both()
    {
        var recipe = DataManager.Instance.GetCraftRecipe(2)!;
        var second = recipe.listRecipe![1];
        // Looks for a replacement of the first material that is the same item as the second one.
        // The recipe then needs this item twice.
        var standIn = ServerTables.All.GetCraftRecipeReplaceGroup(2)!.Values.First(row => row.itemId == recipe.listRecipe[1].itemId);
        // Gives exactly the sum of both needs. Nothing may be left, and a run that counted only
        // one of them would leave a rest.
        Stage.Give(second.itemId, (int)second.count + standIn.itemCount);
        Show(PotionRecipe).ChangeCraftRecipe(recipe, new() { [0] = new(standIn.itemId, standIn.itemCount) });
        PressCraft(6);
        Assert.Equal((0, false), (Goods.Count(Player, second.itemId), WindowCraft.Crafting));
        AssertBothSidesAgree();
    }

    /// <summary>
    /// 10,000 millionths are 1%. From there on the rate is shown exactly, without needless zeros;
    /// 9,999 would be 0.9999% and is shown as less than 1%.
    /// </summary>
    [Theory]
    [InlineData(9_999, "< 1%")]
    [InlineData(10_000, "1%")]
    [InlineData(333_333, "33.3333%")]
    [InlineData(600_000, "60%")]
    public void RateText_shows_the_exact_success_rate(int millionths, string text) => Assert.Equal(text, WindowCraft.RateText(millionths));

    [Fact]
    public void Crafting_succeeds_as_often_as_the_recipe_states()
    {
        var recipe = ServerTables.All.GetCraftRecipe(16)!;
        var tries = 0;
        var most = ServerTables.Constants.CraftMaxTryCount;
        // Sends full batches until there are at least 400 tries, so the real number may be higher
        // and is used for the division below.
        for (; tries < 400; tries += most)
        {
            recipe.listRecipe!.ForEach(material => Stage.Give(material.itemId, (int)material.count * most));
            Send(new CS_ItemCraft { craftId = recipe.craftId, craftCount = most });
        }
        // With 400 tries the standard deviation of the share is at most 0.025, so the tolerance is
        // more than three times as wide.
        Assert.Equal(recipe.successRate / 1e6, Goods.Count(Player, recipe.craftItem) / (double)tries, 0.08);
        AssertBothSidesAgree();
    }

    [Fact]
    public void Masterworks_and_weekly_limited_items_are_announced_to_all_players()
    {
        const int Legend = 21117, BestBonus = 1206, GoodBonus = 1207;
        var potion = ServerTables.All.GetCraftRecipe(PotionRecipe)!;
        var legend = ServerTables.All.GetCraftRecipe(Legend)!;
        var before = (potion.greatRewardRate, potion.greatRewardGroup, legend.successRate, legend.greatRewardRate);
        potion.greatRewardRate = 1_000_000;
        // The potion now gives a certain bonus from the legendary item's group, while that item
        // succeeds without a bonus. The two kinds of message can thus be counted separately.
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
        // Chat lines contain markup, which would prevent the comparison with plain texts.
        var lines = ChatManager.Instance.GetChatListData(eChatType.System)!.ConvertAll(static line => Markup.Strip(line.BuildText));
        var masterworks = lines.Count(static line => line.Contains(Localization.Get("UIgreatCraft")!, StringComparison.Ordinal));
        // A hundred crafts bring many bonuses, but only the two best items are announced. The next
        // line checks that their number equals the number of messages.
        Assert.InRange(masterworks, 1, 30);
        Assert.Equal(Goods.Count(Player, BestBonus) + Goods.Count(Player, GoodBonus), masterworks);
        Assert.Contains(Localization.Format("UI_Limited_Server_Product_Message_2", Player.Name, Localization.Get(DataManager.Instance.GetItemData(legend.craftItem)!.itemName)), lines);
    }

    /// <summary>
    /// The rows try a count of zero, a negative one, one whose cost of 5 herbs each exceeds an int,
    /// one that needs 10 herbs where 5 exist, a replacement that does not belong to the recipe, and
    /// an unknown recipe.
    /// </summary>
    [Theory]
    [InlineData(PotionRecipe, 0, 0)]
    [InlineData(PotionRecipe, -1, 0)]
    [InlineData(PotionRecipe, int.MaxValue, 0)]
    [InlineData(PotionRecipe, 2, 0)]
    [InlineData(PotionRecipe, 1, Axe)]
    [InlineData(-7, 1, 0)]
    public void A_rejected_crafting_request_consumes_nothing(int recipe, int count, int replacement)
    {
        Stage.Give(Herb, 5);
        var gold = Goods.Count(Player, Gold);
        Send(new CS_ItemCraft { craftId = recipe, craftCount = count, replaceGroupIndexList = replacement == 0 ? [] : new() { [0] = replacement } });
        Assert.Equal((5, gold), (Goods.Count(Player, Herb), Goods.Count(Player, Gold)));
        AssertBothSidesAgree();
    }

    /// <summary>
    /// Rows without a recipe are passed over. Single fails if the recipe is missing or listed
    /// twice.
    /// </summary>
    static ListCardCraft RowOf(int recipe, WindowCraft window) => window.Object.AllInChildren<ListCardCraft>().Single(card => card.Data.recipe?.craftId == recipe);

    /// <summary>
    /// Opens the window with the original materials. The pause lets it settle before a test presses
    /// anything in it.
    /// </summary>
    WindowCraft Show(int recipe)
    {
        Frames(3);
        var window = UIManager.Open<WindowCraft>()!;
        window.ChangeCraftRecipe(DataManager.Instance.GetCraftRecipe(recipe)!, replacements: null);
        Pass(0.4f);
        return window;
    }

    /// <summary>
    /// Starts a run, or cancels the one in progress. A run is over within 6 s, while 0.7 s is still
    /// in the middle of it.
    /// </summary>
    void PressCraft(float secondsAfter)
    {
        Frames(3);
        Press(UIManager.Find<WindowCraft>()!.GetUIEventObject(WindowCraft.BtnCraftUIEventKey)!.Object);
        Pass(secondsAfter);
    }

    [Fact]
    public void Using_a_crafting_pattern_opens_the_crafting_window_and_closes_the_bag()
    {
        const int Pattern = 1341;
        var pattern = Stage.Give(Pattern);
        Click("btn_inventory");
        Pass(0.4f);
        // The item has to be selected in the bag first, because the use button acts on the
        // selection.
        Tap(UIManager.Shown<PopupInventory>()!, pattern);
        Click("PopupInventory/btn_use");
        Pass(1);
        Assert.True(UIManager.IsShown<WindowCraft>());
        Assert.False(UIManager.IsShown<PopupInventory>());
    }
}
