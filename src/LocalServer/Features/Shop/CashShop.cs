/*
 * Lists the products that a player may see and carries out purchases. Buy runs the checks that can
 * refuse a purchase, then Charge takes the price and records it, and Deliver hands out the goods.
 * What is on offer depends on the account's audience, which is updated when a character is
 * selected, and on the server group and sale period. Purchase limits and cool-downs are read from
 * a ledger of the account or the character, as the product demands.
 */
using VYRShareLib;

namespace LocalServer;

/// <summary>Sells the products of the cash shop for gems, gold or mileage.</summary>
static class CashShop
{
    /// <summary>Product id of the free pet that players get in the tutorial.</summary>
    public const int TutorialProduct = 300;
    const int MaxCount = 999;

    static readonly TimeSpan AudienceDuration = TimeSpan.FromDays(7), LongAbsence = TimeSpan.FromDays(14);

    static LoaderBMData Catalogue => ServerTables.All.loaderBMData;

    public static void Register(GameServer server)
    {
        // List relies on a known type, so an unknown one is refused here.
        server.InZone<CS_BMItemList, SC_BMItemList>((player, request) => Catalogue.GetBMTypeData(request.type) is null
            ? new() { result = eCommonResult.InvalidBMBuyItems }
            : new() { type = request.type, userState = player.Account.Audience, serverGroupId = player.ServerGroupId, items = List(player, request.type) });
        server.InZone<CS_BMBuy, SC_BMBuy>(Buy);
        server.Selecting += (player, reply) => reply.userState = UpdateAudience(player);
    }

    /// <summary>Returns an error if the player may not buy the product. Ignores the player's money and backpack space.</summary>
    public static eCommonResult Check(Player player, BMData? product, int count)
    {
        var now = player.Server.Clock.LocalNow;
        if (product is null || !IsOffered(player, product) || !IsNextOfGroup(player, product))
            return eCommonResult.InvalidBMProduct;
        if (!product.IsNowOpen(now))
            return eCommonResult.BMNotBuyPeriod;
        // Products with a cool-down and those that are unboxed at once are sold one at a time;
        // others in counts from 1 to 999.
        var isSingle = product.buyCoolDown > 0 || product.obtainType == eBMObtainType.ItemUnboxing;
        if (count < 1 || count > (isSingle ? 1 : MaxCount))
            return eCommonResult.InvalidBMBuyItems;
        if (player.Character.Info.level < product.buyLimitLevel)
            return eCommonResult.BMLowLimitLevel;
        // A limit of 0 means no limit. With a limit of 5 and 3 already bought, a count of 2 passes
        // and 3 is refused.
        if (product.buyLimitCount > 0 && Bought(player, product) + count > product.buyLimitCount)
            return eCommonResult.BMBuyCountOver;
        // The product can be bought again at the very moment the cool-down ends.
        return LastBought(player, product).AddSeconds(product.buyCoolDown) > now ? eCommonResult.BMBuyCoolDown : eCommonResult.Success;
    }

    /// <summary>Takes the price, gives the mileage and records the purchase. The caller delivers the goods.</summary>
    public static eCommonResult Charge(Player player, BMData product, int count)
    {
        // The cast keeps the product from overflowing an int: 3,000,000 * 999 is 2,997,000,000. If
        // the payment fails, nothing is recorded or given. Limits are not checked here, so Check
        // must come first.
        var lack = Goods.Pay(player, product.currencyType, (long)product.currencyAmount * count);
        if (lack != eCommonResult.Success)
            return lack;
        // Adds to what Bought still counts, not to the stored number, so purchases that a reset
        // has cleared do not come back.
        Ledger(player, product)[product.id] = new(Bought(player, product) + count, player.Server.Clock.LocalNow);
        if (product.mileage > 0)
            Goods.Give(player, SC_ItemObtain.eObtainType.BM, ServerTables.Constants.mileageItemId, (long)product.mileage * count);
        player.Save();
        return eCommonResult.Success;
    }

    static SC_BMBuy Buy(Player player, CS_BMBuy request)
    {
        var product = Catalogue.GetBMData(request.type, request.bmId);
        // Check does not look at the obtain type, so products that cannot be bought this way are
        // refused here.
        if (product is null or { obtainType: eBMObtainType.Migration or eBMObtainType.None })
            return new() { result = eCommonResult.InvalidBMProduct };
        var refusal = Check(player, product, request.count);
        if (refusal != eCommonResult.Success)
            return new() { result = refusal };
        // Amounts are per purchase: 10 items bought 3 times make 30. The same lists serve the
        // space check, the delivery and the answer to the client. The client's tutorial flag
        // counts only for TutorialProduct.
        var reply = new SC_BMBuy
        {
            type = product.type,
            bmId = product.id,
            obtainType = product.obtainType,
            isTutorial = request.isTutorial && product.id == TutorialProduct,
            buyItemList = [new(product.itemId, (long)product.itemCount * request.count)],
            buyBonusItemList = product.bonusItemId == 0 ? [] : [new(product.bonusItemId, (long)product.bonusItemCount * request.count)],
        };
        // Only goods that go straight to the backpack need space; mailed ones do not. This and the
        // next check must precede Charge, because nothing below gives the price back.
        if (product.obtainType == eBMObtainType.Inventory && !Goods.Fits(player, reply.buyItemList.Concat(reply.buyBonusItemList)))
            return new() { result = eCommonResult.NotEnoughSpaceBackpack };
        var boxCheck = product.obtainType == eBMObtainType.ItemUnboxing ? PetBoxes.Check(player) : eCommonResult.Success;
        if (boxCheck != eCommonResult.Success)
            return new() { result = boxCheck };
        var lack = Charge(player, product, request.count);
        if (lack != eCommonResult.Success)
            return new() { result = lack };
        Deliver(player, product, reply);
        player.Server.PlayerEvents.Report(player, reply.isTutorial ? PlayerEventKind.BoughtInTutorial : PlayerEventKind.BoughtProduct, product.id, request.count);
        // Built after Charge, so that the client sees the new purchase count and date.
        reply.items = List(player, product.type);
        return reply;
    }

    static void Deliver(Player player, BMData product, SC_BMBuy bought)
    {
        switch (bought.obtainType)
        {
            case eBMObtainType.Inventory:
                Goods.Give(player, SC_ItemObtain.eObtainType.BM, bought.buyItemList.Concat(bought.buyBonusItemList));
                break;
            case eBMObtainType.Mail:
                // The bonus goes into a mail of its own, which is left out if there is no bonus.
                MailSender.Send(player.Server, player.Character, eMailSubType.BM, ItemStacks.Of(bought.buyItemList));
                if (bought.buyBonusItemList.Count > 0)
                    MailSender.Send(player.Server, player.Character, eMailSubType.BMBonus, ItemStacks.Of(bought.buyBonusItemList));
                break;
            case eBMObtainType.ItemUnboxing:
                PetBoxes.Open(player, product, bought);
                break;
        }
    }

    /// <summary>Updates <see cref="Account.Audience"/>. Call it only for <see cref="SC_Character_Select"/>, so that client and server offer the same products.</summary>
    static eUserAttendanceState UpdateAudience(Player player)
    {
        var account = player.Account;
        var now = player.Server.Clock.LocalNow;
        // An account without a visit has the default date, which lies far more than 14 days back,
        // so it enters this branch and becomes new. One that was away for 14 days becomes
        // returning. Either lasts 7 days from now.
        if (now - account.LastVisit >= LongAbsence)
        {
            account.Audience = account.LastVisit == default ? eUserAttendanceState.Newbie : eUserAttendanceState.Comeback;
            account.AudienceUntil = now + AudienceDuration;
        }
        else if (player.Server.Clock.CheckSavedTime(account.AudienceUntil, AudienceDuration) <= now)
        {
            account.Audience = eUserAttendanceState.Normal;
        }
        // Must come last, because both tests above need the previous visit.
        account.LastVisit = now;
        return account.Audience;
    }

    /// <summary>
    /// Includes products that are sold out for the player or whose turn in the group has not come;
    /// Check refuses those on purchase. The type must exist: Register tests it, and Buy has already
    /// found a product of it.
    /// </summary>
    static List<BMItem> List(Player player, int type) =>
    [
        .. Catalogue.GetBMItemDict(type)!.Values.Where(product => IsOffered(player, product) && product.IsNowOpen(player.Server.Clock.LocalNow))
            .Select(product => new BMItem { type = type, bmId = product.id, itemId = product.itemId, buyCount = Bought(player, product),
                buyDate = LastBought(player, product) }),
    ];

    static bool IsOffered(Player player, BMData product) =>
        product.productShow != 0 && product.CheckTargetUser(player.Account.Audience) && product.CheckTargetServerGroupId(player.ServerGroupId);

    /// <summary>Whether the player has reached the purchase limit of all earlier products in the group. Ignores products that he cannot buy now.</summary>
    static bool IsNextOfGroup(Player player, BMData product)
    {
        // The order of the group's list sets the order of purchase. If A and B have a limit of 1
        // and precede C, C can be bought once A and B are; if A is not on sale, B alone is enough.
        // Steps without a limit never block, as no count is below 0. A product without a group
        // list has nothing before it.
        var earlier = (Catalogue.GetBMGroupList(product.groupId) ?? []).TakeWhile(step => step != product);
        return !earlier.Any(CanBeBought);

        bool CanBeBought(BMData step) =>
            IsOffered(player, step) && step.IsNowOpen(player.Server.Clock.LocalNow) && Bought(player, step) < step.buyLimitCount;
    }

    /// <summary>
    /// Reading and recording both go through here, so a product's limit is shared by the account's
    /// characters or kept per character, depending on belong.
    /// </summary>
    static Dictionary<int, Purchases> Ledger(Player player, BMData product) =>
        product.belong == eBelongType.Account ? player.Account.BoughtProducts : player.Character.BoughtProducts;

    static Purchases History(Player player, BMData product) => Ledger(player, product).GetValueOrDefault(product.id, Purchases.None);

    static DateTime LastBought(Player player, BMData product) => player.Server.Clock.CheckSavedTime(History(player, product).Last);

    static int Bought(Player player, BMData product)
    {
        var today = ServerTables.All.loaderEvent.GetLastServerEventTime(eEventType.ShopReset, player.Server.Clock.LocalNow);
        // Adding 7 keeps the remainder from being negative. For a reset on Monday (1), Wednesday
        // (3) gives (3 - 1 + 7) % 7 = 2 days, and Sunday (0) gives 6.
        var daysSinceReset = (today.DayOfWeek - product.resetDayOfWeek + 7) % 7;
        var week = today.AddDays(-daysSinceReset);
        // Passes the start of the shop's day, of the product's week and of its sale, from which
        // buyLimitReset selects what still counts. The day starts at the last ShopReset, not
        // necessarily at midnight.
        return History(player, product).Within(product.buyLimitReset, today, week, product.startDateTime);
    }
}
