/*
 * Answers craft requests and tells clients how far limited recipes are used up. Craft validates
 * the request, rolls the tries one by one into the reply, charges for the tries made, and lets
 * Deliver hand out the goods. The count for a limited recipe is shared by all players and kept in
 * the store, one document per recipe. It has no reset step: a tally counts only while its Until
 * equals the recipe's next reset.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Crafts items from recipes. A full backpack stops further tries.</summary>
sealed class Crafting(GameServer server)
{
    /// <summary>
    /// Scale of successRate and greatRewardRate: a rate of 300,000 means 30%.
    /// </summary>
    const int Million = 1_000_000;

    readonly Documents<CraftTally> _tallies = server.Servers.Store.Open("craft", CraftJson.Default.CraftTally, tally => $"{tally.CraftId}");

    public static void Register(GameServer server)
    {
        var crafting = new Crafting(server);
        server.InZone<CS_ItemCraft, SC_ItemCraft>(crafting.Craft);
        server.InZone<CS_ItemCraftInfo, SC_ItemCraftInfo>((_, request) => new()
        {
            craftCountDic = request.craftIdList.Distinct().Select(id => ServerTables.All.GetCraftRecipe(id)).OfType<CraftRecipeTable>()
                .ToDictionary(recipe => recipe.craftId, crafting.MadeByAll),
        });
    }

    /// <summary>
    /// Materials plus money for the given number of tries. The cast to long comes before the
    /// multiplication, so a large price times a large count does not overflow an int.
    /// </summary>
    static List<ItemIdCountPair> Price(CraftRecipeTable recipe, int count, CS_ItemCraft request) =>
        [.. recipe.GetRecipeList(count, request.replaceGroupIndexList), new(recipe.moneyType, (long)recipe.moneyValue * count)];

    /// <summary>Returns how often all players together have crafted a limited recipe since its last reset.</summary>
    int MadeByAll(CraftRecipeTable recipe) => _tallies.Find($"{recipe.craftId}") is { } tally && tally.Until == NextReset(recipe) ? tally.Made : 0;

    /// <summary>
    /// A recipe without a next reset gets MaxValue, which matches its stored tally every time, so
    /// that count keeps growing.
    /// </summary>
    DateTime NextReset(CraftRecipeTable recipe) => recipe.GetNextResetDateTime(server.Clock.LocalNow, out var reset) ? reset : DateTime.MaxValue;

    SC_ItemCraft Craft(Player player, CS_ItemCraft request)
    {
        if (ServerTables.All.GetCraftRecipe(request.craftId) is not { } recipe)
            return new() { result = eCommonResult.InvalidCraftId };
        var craftsLeft = recipe.craftType == eCraftType.Limit ? recipe.craftLimitCount - MadeByAll(recipe) : int.MaxValue;
        var refusal = Check(player, recipe, request, craftsLeft);
        if (refusal != eCommonResult.Success)
            return new() { result = refusal };

        var reply = new SC_ItemCraft { craftId = recipe.craftId };
        var tries = 0;
        // Only successes count against the limit. With 2 crafts left and 5 tries requested, the
        // loop ends at the second success or after the fifth try.
        while (tries < request.craftCount && reply.successCount < craftsLeft)
        {
            // Nothing enters the backpack during the loop, so the test covers all successes so far
            // plus one more. After 2 successes of 5 items each, it asks for room for 15.
            var withNext = new ItemIdCountPair(recipe.craftItem, (reply.successCount + 1L) * recipe.craftItemValue);
            if (!Goods.Fits(player, [withNext]))
                break;
            Try(player, recipe, reply);
            tries++;
        }
        // Check has ensured that craftCount and craftsLeft are at least 1, so zero tries can only
        // mean that the first item did not fit.
        if (tries == 0)
            return new() { result = eCommonResult.NotEnoughSpaceBackpack };
        // Charges for the tries made, failed ones included, not for the number requested. Check
        // has verified the price of the full craftCount, which is never less, so this must
        // succeed.
        Goods.TakeForReply(player, Price(recipe, tries, request), out reply.recipeItemList).MustSucceed();
        reply.craftItem = new(recipe.craftItem, (long)reply.successCount * recipe.craftItemValue);
        if (reply.successCount > 0)
            Deliver(player, recipe, reply);
        // Reported even if all tries failed, whereas Deliver reports Crafted for successes only.
        server.PlayerEvents.Report(player, PlayerEventKind.TriedCrafting, recipe.craftItem);
        return reply;
    }

    static eCommonResult Check(Player player, CraftRecipeTable recipe, CS_ItemCraft request, int craftsLeft)
    {
        if (request.craftCount < 1 || request.craftCount > ServerTables.Constants.CraftMaxTryCount)
            return eCommonResult.InvalidCraftCount;
        // Rejects only if no craft is left. If craftCount exceeds craftsLeft, Craft makes fewer items.
        if (craftsLeft < 1)
            return eCommonResult.CraftLimitCountOver;
        // Rejects forbidden replacement materials, for which GetRecipeList returns a shorter list.
        if (recipe.GetRecipeList(craftCount: 1, request.replaceGroupIndexList).Count < recipe.listRecipe!.Count)
            return eCommonResult.NotEnoughRecipeItem;
        // The player must be able to pay for all requested tries, even if a full backpack or the
        // limit ends them sooner.
        var result = Goods.Check(player, Price(recipe, request.craftCount, request));
        return result == eCommonResult.NotEnoughItemCount ? eCommonResult.NotEnoughRecipeItem : result;
    }

    /// <summary>
    /// Rolls one try and records it in the reply only; items and money move later. The great reward
    /// gets its own roll, and only after a success.
    /// </summary>
    void Try(Player player, CraftRecipeTable recipe, SC_ItemCraft reply)
    {
        if (server.Random.Next(Million) >= recipe.successRate)
        {
            reply.failCount++;
            return;
        }
        reply.successCount++;
        if (server.Random.Next(Million) >= recipe.greatRewardRate)
            return;
        if (ServerTables.All.loaderCraft.GetRandomGreatRewardData(recipe.greatRewardGroup) is not { } bonus)
            return;
        // Adds the bonus item with a running number as its key.
        reply.greatRewardItems.Add(reply.greatRewardItems.Count, new(bonus.itemId, bonus.itemCount));
        if (bonus.IsContentNotice())
            RareFindAnnouncer.Announce(player, eChatSubType.ItemCraftGreatReward, $"{recipe.craftItem}");
    }

    void Deliver(Player player, CraftRecipeTable recipe, SC_ItemCraft reply)
    {
        if (recipe.craftType == eCraftType.Limit)
        {
            var tally = _tallies.Find($"{recipe.craftId}") ?? new() { CraftId = recipe.craftId };
            // Must run before Until is overwritten, because MadeByAll compares the old Until with
            // the next reset. With 3 new successes, a current tally of 40 becomes 43, and an
            // expired one becomes 3.
            tally.Made = MadeByAll(recipe) + reply.successCount;
            tally.Until = NextReset(recipe);
            _tallies.Save(tally);
        }

        List<ItemIdCountPair> goods = [reply.craftItem, .. reply.greatRewardItems.Values];
        // Gives the goods after the reply, because clients must subtract the materials first.
        server.AfterReply(() => Goods.Give(player, SC_ItemObtain.eObtainType.Craft, goods));
        server.PlayerEvents.Report(player, PlayerEventKind.Crafted, recipe.craftItem, reply.successCount);
    }
}
