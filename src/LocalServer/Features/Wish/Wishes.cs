/*
 * Runs the wishing tree's three requests, each of which requires the player to be near the tree. A
 * character has one WishEvent record for each wish: its wishCount holds the failures since the
 * last reward, and its rewardCount the rewards won or claimed. Try raises wishCount with each
 * failure and resets it on a win. Once wishCount reaches the wish's own wishCount, Try refuses
 * further attempts and Claim hands out the reward instead.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Handles the wishing tree: each try costs materials and may win the reward. Enough failures earn it, too.</summary>
static class Wishes
{
    /// <summary>
    /// Success rates are in millionths: 250,000 means 25 percent.
    /// </summary>
    const int Million = 1_000_000;

    public static void Register(GameServer server)
    {
        server.InZone<CS_WishEventInfo, SC_WishEventInfo>((player, _) => List(player));
        server.InZone<CS_WishEventCraft, SC_WishEventCraft>(Try);
        server.InZone<CS_WishEventReward, SC_WishEventReward>(Claim);
    }

    static SC_WishEventInfo List(Player player)
    {
        if (!IsAtTree(player))
            return new() { result = eCommonResult.InvalidObject };
        return new() { list = ServerTables.All.GetWishDataList().ConvertAll(wish => RecordOf(player, wish)) };
    }

    static bool IsAtTree(Player player) => player.Zone.Actors.Exists(actor => actor.Ai.GetNpcType() == eNPCType.ChristmasTreeNPC && player.Actor.Reaches(actor));

    /// <summary>
    /// Creates and stores the record on first use, so callers can change the returned object
    /// directly and the change stays with the character.
    /// </summary>
    static WishEvent RecordOf(Player player, WishData wish)
    {
        var records = player.Character.Wishes;
        if (records.Find(known => known.id == wish.id) is { } known)
            return known;
        var record = new WishEvent { id = wish.id };
        records.Add(record);
        return record;
    }

    /// <summary>
    /// A rewardCount of 0 in the table means that the reward has no limit.
    /// </summary>
    static bool IsAtLimit(WishData wish, WishEvent record) => wish.rewardCount != 0 && record.rewardCount >= wish.rewardCount;

    /// <summary>
    /// Pairs item ids with counts by position. A missing list counts as empty, and Zip ignores
    /// surplus entries of the longer list. The counts are multiplied as long, so large numbers of
    /// tries don't overflow.
    /// </summary>
    static List<ItemIdCountPair> Materials(WishData wish, long tries) =>
        [.. (wish.recipeId ?? []).Zip(wish.recipeValue ?? [], (itemId, count) => new ItemIdCountPair(itemId, count * tries))];

    static SC_WishEventCraft Try(Player player, CS_WishEventCraft request)
    {
        if (!IsAtTree(player))
            return new() { result = eCommonResult.NPCUnavailableDistance, wishId = request.wishId };
        if (ServerTables.All.GetWishData(request.wishId) is not { } wish || request.craftCount < 1)
            return new() { result = eCommonResult.InvalidEventData };
        var record = RecordOf(player, wish);
        if (IsAtLimit(wish, record))
            return new() { result = eCommonResult.MaxWishRewardCount, wishId = wish.id };
        // If 10 failures earn the reward and 7 are recorded, at most 3 tries are accepted. At 10,
        // even a single try is refused, and the player has to claim first.
        if (request.craftCount > wish.wishCount - record.wishCount)
            return new() { result = eCommonResult.MaxWishCount, wishId = wish.id };
        // Checks one try up front, so that a player without materials gets the specific error
        // instead of a reply with no tries.
        var result = Goods.Check(player, Materials(wish, tries: 1));
        if (result != eCommonResult.Success)
            return new() { result = result, wishId = wish.id };

        var failures = 0;
        var hasWon = false;
        // Stops at the first win, when the requested tries are used up, or when the materials
        // don't cover another try. Nothing is taken inside the loop.
        while (!hasWon && failures < request.craftCount)
        {
            // Checks the materials before each try, because clients also count locked materials.
            var hasMaterials = Goods.Check(player, Materials(wish, failures + 1)) == eCommonResult.Success;
            if (!hasMaterials)
                break;
            // Next returns 0 to 999,999, so a rate of 0 never wins and a rate of 1,000,000 always
            // does.
            hasWon = player.Server.Random.Next(Million) < wish.successRate;
            if (!hasWon)
                failures++;
        }
        // failCount also contains the failures of earlier requests.
        var reply = new SC_WishEventCraft { wishId = wish.id, successCount = hasWon ? 1 : 0, failCount = record.wishCount + failures };
        // Charges just the tries that were made: three failures and then a win cost four sets. The
        // loop has already checked this amount, hence MustSucceed.
        Goods.TakeForReply(player, Materials(wish, failures + reply.successCount), out reply.recipeItemList).MustSucceed();
        record.wishCount = hasWon ? 0 : reply.failCount;
        record.rewardCount += reply.successCount;
        if (hasWon)
        {
            player.UnannouncedFinds[eContentType.WishEvent] = new(eChatSubType.WishEventCraft, $"{wish.successItemId}");
            reply.craftItem = Give(player, wish.successItemId, wish.successItemValue);
        }
        // The cast comes before the multiplication, so the product is computed as long. Failures
        // before a win in the same request are compensated, too.
        if (failures > 0 && wish.failItemId != 0)
            reply.failRewardItem = Give(player, wish.failItemId, (long)wish.failItemValue * failures);
        player.Save();
        return reply;
    }

    static SC_WishEventReward Claim(Player player, CS_WishEventReward request)
    {
        if (!IsAtTree(player))
            return new() { result = eCommonResult.NPCUnavailableDistance };
        if (ServerTables.All.GetWishData(request.wishId) is not { } wish)
            return new() { result = eCommonResult.InvalidEventData };
        var record = RecordOf(player, wish);
        if (IsAtLimit(wish, record))
            return new() { result = eCommonResult.MaxWishRewardCount };
        // Claim needs the full number of failures, and takes no materials, because Try has already
        // charged for them.
        if (record.wishCount < wish.wishCount)
            return new() { result = eCommonResult.NotEnoughWishCount };
        record.wishCount = 0;
        record.rewardCount++;
        Give(player, wish.successItemId, wish.successItemValue);
        RareFindAnnouncer.Announce(player, eChatSubType.WishEventReward, $"{wish.successItemId}");
        return new() { wishEvent = record };
    }

    static ItemIdCountPair Give(Player player, int itemId, long count)
    {
        Goods.Give(player, SC_ItemObtain.eObtainType.WishEventCraft, itemId, count);
        return new ItemIdCountPair(itemId, count);
    }
}
