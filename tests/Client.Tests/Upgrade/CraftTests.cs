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
        PressCraft(0.3f);
        PressCraft(6);
        Assert.Equal(26, Goods.Count(Player, Herb));
        PressCraft(6);
        Assert.Equal(1, Goods.Count(Player, Herb));
        Assert.InRange(Goods.Count(Player, Potion) - potions, 25, 100);
        Assert.True(UI.IsShow(UIName.POPUP_CRAFT_RESULT));
        AssertBothSidesAgree();
    }

    [Fact]
    public void A_replacement_is_spent_in_place_of_the_material()
    {
        var standIn = ServerTables.All.GetCraftRecipeReplaceGroup(1)!.Values.First(row => row.itemId != Herb);
        Stage.Give(standIn.itemId, standIn.itemCount);
        Show(PotionRecipe);
        Click("ListCardCraftStuff/btn_replace");
        Pass(0.3f);
        Click("CardReplaceCraftMaterial/btn_replace");
        PressCraft(6);
        Assert.Equal(0, Goods.Count(Player, standIn.itemId));
        AssertBothSidesAgree();
    }

    [Fact]
    public void Two_limited_recipes_chosen_at_once_end_with_the_count_of_the_second()
    {
        var limited = DataManager.Instance.loaderCraft.listCraftLimitTable!;
        var window = Show(PotionRecipe);
        window.ChangeCraftRecipe(limited[0], null);
        window.ChangeCraftRecipe(limited[^1], null);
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
        Assert.True(UI.IsShow(UIName.POPUP_CRAFT_RETURN));
        Assert.False(window.GetVisible(WindowCraft.BtnCraftUIEventKey));
        Send(new CS_ItemCraft { craftId = ThreeADay, craftCount = 1 });
        Assert.Equal(4, Goods.Count(Player, Herb));
        AssertBothSidesAgree();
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

    WindowCraft Show(int recipe)
    {
        Frames(3);
        var window = UI.ShowUI<WindowCraft>(UIName.WINDOW_CRAFT)!;
        window.ChangeCraftRecipe(DataManager.Instance.GetCraftRecipe(recipe)!, null);
        Pass(0.4f);
        return window;
    }

    void PressCraft(float secondsAfter)
    {
        Frames(3);
        Press(UI.GetUI(UIName.WINDOW_CRAFT)!.GetUIEventObject(WindowCraft.BtnCraftUIEventKey)!.Object);
        Pass(secondsAfter);
    }
}
