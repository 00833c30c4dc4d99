/*
 * Runs rows of the game tables through the server as use, buy and craft requests, so that a row
 * the server refuses shows up as a failure. Each of these bulk tests picks its rows, passes them
 * to Use, Buy or Craft, and asserts that the list of refusals is empty, which puts the failing ids
 * and results into the message. The helpers set up the player inside Servers.Run before they ask,
 * because the same heroes go through the whole list. The level test sends nothing and only
 * compares two tables.
 */
using LocalServer;
using VYRShareLib;

namespace ClientTests;

/// <summary>Uses, buys or crafts each item of the tables once, with a hero who meets its requirements.</summary>
public sealed class UsableGoodsTests : ServerTest
{
    /// <summary>Items that teleport, which have tests of their own.</summary>
    static readonly eItemType[] Journeys = [eItemType.retreatStone, eItemType.zoneMoveScroll];

    [Fact]
    public void Each_usable_item_works_for_at_least_one_class()
    {
        // Enters with a hero of each class, because skill books work only for their own class.
        var heroes = Enumerable.Range(1, 4).Select(row => EnterZone($"Hero{row}", characterId: row, prepare: saved =>
        {
            saved.Info.level = 60;
            saved.Info.sp = 50;
            saved.Info.totalSP = 100;
            saved.Pets.Add(new Pet { petId = 1 });
            saved.Info.registeredPetId = 1;
        })).ToList();
        var used = ServerTables.All.loaderItem._itemDataDict!.Values
            .Where(row => row.IsUseItem() && Servers.Game.ItemUses.Types.Contains(row.itemType) && !Journeys.Contains(row.itemType)).ToList();
        Assert.NotEmpty(used);
        // An item passes if at least one of the four results is Success. ConvertAll lets all four
        // heroes try it even after one has succeeded.
        Assert.Empty(used.Select(row => (row.itemId, Results: heroes.ConvertAll(hero => Use(hero, row.itemId))))
            .Where(use => !use.Results.Contains(eCommonResult.Success))
            .Select(use => $"{use.itemId}: {string.Join(", ", use.Results)}"));
    }

    [Fact]
    public void Each_cash_shop_product_can_be_bought()
    {
        var buyer = EnterZone("Alice", prepare: saved => saved.Info.level = 60);
        var products = ServerTables.All.loaderBMData._BMDic!.Values.SelectMany(type => type.Values)
            .Where(product => product.obtainType != eBMObtainType.Migration).ToList();
        Assert.NotEmpty(products);
        Assert.Empty(products.Select(product => (product.id, Result: Buy(buyer, product))).Where(purchase => purchase.Result != eCommonResult.Success)
            .Select(purchase => $"{purchase.id}: {purchase.Result}"));
    }

    [Fact]
    public void Cash_shop_products_require_at_least_the_level_of_their_item()
    {
        var tables = ServerTables.All;
        // A product whose item is not in the tables is skipped by the pattern. An item of level 40
        // sold from level 30 is reported, while one sold from level 40 passes.
        Assert.Empty(tables.loaderBMData._BMDic!.Values.SelectMany(type => type.Values)
            .Where(product => tables.GetItemData(product.itemId) is { } item && item.itemLevel > product.buyLimitLevel).Select(product => product.id));
    }

    [Fact]
    public void Each_crafting_recipe_works_with_its_listed_materials()
    {
        var smith = EnterZone("Alice", prepare: saved => saved.Info.level = 60);
        var recipes = ServerTables.All.loaderCraft.GetAllCraftRecipe().Values;
        Assert.NotEmpty(recipes);
        Assert.Empty(recipes.Select(recipe => (recipe.craftId, Result: Craft(smith, recipe))).Where(attempt => attempt.Result != eCommonResult.Success)
            .Select(attempt => $"{attempt.craftId}: {attempt.Result}"));
    }

    eCommonResult Craft(ScriptedClient smith, CraftRecipeTable recipe)
    {
        Servers.Run(() =>
        {
            smith.Player.Character.Backpack.Clear();
            // The fee goes in as one more entry after the materials, so the smith gets what a
            // single craft costs.
            Goods.Give(smith.Player, SC_ItemObtain.eObtainType.Shop, [.. recipe.listRecipe!, new(recipe.moneyType, recipe.moneyValue)]);
        });
        return smith.Ask<SC_ItemCraft>(new CS_ItemCraft { craftId = recipe.craftId, craftCount = 1 }).result;
    }

    eCommonResult Buy(ScriptedClient buyer, BMData product)
    {
        Servers.Run(() =>
        {
            // Set for each product, since the same buyer goes through them all and some are meant
            // for returning players only.
            buyer.Player.Account.Audience = product.targetUser == eBMTargetUser.Comeback ? eUserAttendanceState.Comeback : eUserAttendanceState.Newbie;
            buyer.Player.Character.Backpack.Clear();
            // Topped up before each purchase, so earlier ones cannot use up the money.
            foreach (var currency in new[] { 1, 2, 3 })
                Goods.Give(buyer.Player, SC_ItemObtain.eObtainType.Shop, currency, 1_000_000);
        });
        return buyer.Ask<SC_BMBuy>(new CS_BMBuy { type = product.type, bmId = product.id, count = 1 }).result;
    }

    eCommonResult Use(ScriptedClient hero, int itemId)
    {
        Servers.Run(() =>
        {
            // An hour passes between uses, so a shorter wait left by the previous item is over.
            Servers.Game.Clock.Advance(TimeSpan.FromHours(1));
            hero.Player.Character.Info.chao = 1000;
            hero.Player.Character.Backpack.Clear();
            Goods.Give(hero.Player, SC_ItemObtain.eObtainType.Shop, itemId, 1);
        });
        // The backpack was emptied first, so entry 0 is the item just given. The request names it
        // by its mId, not by its table id.
        return hero.Ask<SC_ItemUse>(new CS_ItemUse { useItem_mId = hero.Player.Character.Backpack[0].mId, useItemCount = 1 }).result;
    }
}
