/*
 * Keeps a table of named recipes, each of which brings a running game into the state that one
 * client request needs and returns that request without sending it. A test first enters the game,
 * because the recipes work on the player and server of the test instance; it then runs a recipe
 * and hands the request to Check, together with whether the replies get lost. Inside a recipe,
 * Stage changes the server's side directly, while Send and Pass act as the client and let time go
 * by. Two more tests play out a sale and a zone change by hand, because there the moment of the
 * loss matters.
 */
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>
/// Checks that the client has the same data as after a new login, also if replies were lost with the connection. To check each request by itself,
/// with its reply received and lost, run:
/// <c>REPLIES=all dotnet artifacts/bin/Client.Tests/debug/Client.Tests.dll -class '*LostReply*'</c>
/// </summary>
public sealed class LostReplyTests : LostReplyGame
{
    /// <summary>
    /// These numbers belong to different tables, so they can't be exchanged for one another:
    /// KeeperOfWishes is spawned, Saver is an achievementId, AxeReward is a collectionId, and the
    /// rest are handed out as items. The 1001 that some recipes pass to Hunt is unrelated to
    /// AxeReward.
    /// </summary>
    const int Scroll = 1201, ShardScroll = 1205, StoneOfTwo = 1216, Shard = 6011100, Costume = 150100, Herb = 1310, RuneStone = 1331, SkillBook = 1161,
        SkillReset = 1124, SlotTicket = 1125, WakingStone = 1132, FoxEgg = 1401, Saver = 60071, AxeReward = 1001, MythAxe = 2111600, WishMaterial = 1309, KeeperOfWishes = 2029;

    /// <summary>
    /// The keys are the names of the theory's cases, and the values are functions because a request
    /// often contains ids that exist only once its game runs. C# evaluates both arguments of After
    /// before the call, so a request is built before the lambda next to it runs. In "reset the
    /// skills", Use hands out the reset item first and only then is skill 106 learned. Where the
    /// first argument is a plain call, as in "admit an applicant", that call comes first, so Wanda
    /// is a guild mate before About looks her up.
    /// </summary>
    static readonly Dictionary<string, Func<LostReplyTests, IPacket>> Requests = new()
    {
        ["nothing"] = static _ => new CS_Ping(),
        ["nothing, after three levels"] = static game => After(() => game.Stage.Level(48), new CS_Ping()),
        ["nothing, after a gift"] = static game => After(game.Stage.Give(EpicAxe), new CS_Ping()),
        ["nothing, after a hunt"] = static game => After(() => game.Stage.Hunt(1001, 3), new CS_Ping()),
        ["nothing, after a loss"] = static game => After(() => game.Stage.Lose(Axe), new CS_Ping()),
        ["wear a weapon"] = static game => new CS_ItemEquip { item_mId = game.Stage.Give(EpicAxe)!.mId, equipType = SlotOf(EpicAxe) },
        ["wear a ring"] = static game => new CS_ItemEquip { item_mId = game.Stage.Give(Ring)!.mId, equipType = SlotOf(Ring) },
        ["take a weapon off"] = static _ => new CS_ItemEquip { equipType = SlotOf(RareAxe) },
        ["sell"] = static game => new CS_ItemSell { itemList = [Entry(game.Stage.Give(Axe))], npczId = game.Stage.Spawn(Merchant).Id },
        ["store"] = static game => new CS_ItemMoveSlot { slotTo = eInventoryType.Warehouse, itemList = [Entry(game.Stage.Give(Potion), 5)], npczId = game.Stage.Spawn(Keeper).Id },
        ["fetch from the warehouse"] = static game => new CS_ItemMoveSlot
        {
            slotTo = eInventoryType.Backpack, itemList = [Entry(game.Player.Account.Warehouse[0])], npczId = game.Stage.Spawn(Keeper).Id,
        },
        ["drink a potion"] = static game => game.Use(Potion),
        ["drink a dew"] = static game => game.Use(Dew),
        ["open a trunk"] = static game => game.Use(Trunk),
        ["open a gift"] = static game => game.Use(Gift),
        ["open a daily box"] = static game => game.Use(DailyBox),
        ["read a skill book"] = static game => game.Use(SkillBook),
        ["reset the skills"] = static game => After(() => game.Send(new CS_SkillGain { skillId = 106, skillLvl = 1 }), game.Use(SkillReset)),
        ["use a bag ticket"] = static game => game.Use(BagTicket),
        ["hatch an egg"] = static game => game.Use(FoxEgg),
        ["lock an item"] = static game => new CS_ItemLock { item_mId = game.Stage.Give(Axe)!.mId },
        ["combine stacks"] = static game =>
        {
            // Combining needs two stacks of the same item. Give provides 2 pieces, and the lines
            // below add 3 more as an Item with an mId of its own, so that the request names at
            // least two stacks.
            game.Stage.Give(Ore, 2);
            game.Stage.Run(() =>
            {
                var other = new Item { mId = game.Player.Account.NewItemId(), itemId = Ore, count = 3 };
                game.Player.Character.Backpack.Add(other);
                // The second stack was put into the server's backpack by hand, so this message has
                // to be sent by hand too. Without it the client would not know of the 3 pieces,
                // and the two sides would differ before the request under test.
                game.Player.Send(new SC_ItemObtain { items = [other], gainItems = [new(Ore, 3)] });
            });
            return new CS_ItemCombine
            {
                mapCombineItem = new() { [Ore] = [.. game.Player.Character.Backpack.Where(static stack => stack.itemId == Ore).Select(static stack => stack.mId)] },
            };
        },
        ["salvage"] = static game => new CS_ItemSalvage { itemmIdList = [game.Stage.Give(Axe)!.mId] },
        ["fill a quick slot"] = static game => new CS_QuickslotChange { slotIndex = 3, item_mId = game.Stage.Give(Potion)!.mId, itemId = Potion },
        ["buy a lost item back"] = static game => new CS_ItemRestore
        {
            itemList = [Entry(game.Player.Character.LostItems[0])], currencyType = eCurrencyType.Gold, npczId = game.Stage.Spawn(Restorer).Id,
        },
        ["extend the bag"] = static _ => new CS_BackpackExtend(),
        ["enchant what is worn"] = static game => new CS_ItemEnchant { enchantedItem_mId = game.Stage.Wear(Axe).mId, scrollItem_mId = game.Stage.Give(Scroll)!.mId },
        ["enchant what lies in the bag"] = static game => new CS_ItemEnchant { enchantedItem_mId = game.Stage.Give(Axe)!.mId, scrollItem_mId = game.Stage.Give(Scroll)!.mId },
        ["enchant a shard"] = static game => new CS_Shard_Enchant { targetShard_mId = game.Stage.Give(Shard)!.mId, scrollItem_mId = game.Stage.Give(ShardScroll)!.mId },
        ["reforge"] = static game => new CS_Item_Reforge { reforgeTargetItem_mId = game.Stage.Give(EpicAxe)!.mId, stoneItem_mId = game.Stage.Give(StoneOfTwo)!.mId },
        ["change a myth skill"] = static game => new CS_MythItem_SkillChange { item_mId = game.Stage.Give(MythAxe)!.mId },
        ["mix costumes"] = static game => new CS_CostumeMix { mixItem_mId = game.Stage.Give(Costume)!.mId, materialItem_mId = game.Stage.Give(Costume)!.mId },
        ["strengthen a costume"] = static game => new CS_CostumeEnchant { enchantItem_mId = game.Stage.Give(Costume)!.mId, materialItem_mId = game.Stage.Give(Costume)!.mId },
        ["craft"] = static game => After(game.Stage.Give(Herb, 10), new CS_ItemCraft { craftId = 1, craftCount = 1 }),
        ["craft what is limited"] = static game => After(game.Stage.Give(Herb, 50), new CS_ItemCraft { craftId = 91, craftCount = 1 }),
        ["choose a pet"] = static _ => new CS_PetRegister { petId = 2 },
        ["call a pet"] = static game => After(game.Stage.Give(1131, 3), new CS_PetSummon { petId = 3 }),
        ["mix pets"] = static _ => new CS_PetMix { mixPetDic = { [16] = 3 } },
        // The hunt uses up random numbers until the next one makes the stone succeed.
        ["awaken a pet"] = static game => After(() => game.Stage.Hunt(1001, 5), After(game.Stage.Give(WakingStone), new CS_PetAwaken { petId = 12 })),
        ["change an offered pet"] = static game => After(() => game.Stage.OfferPet(7), new CS_PetRemixChange { remixId = 1 }),
        ["take an offered pet"] = static game => After(() => game.Stage.OfferPet(7), new CS_PetRemixGain { remixId = 1 }),
        ["spend growth points"] = static _ => new CS_StatGrowPoint_Use { gpUseList = [new StatGrow { statId = (int)eStat.Str, growLv = 2 }] },
        ["take growth points back"] = static game =>
        {
            // Spends points in an earlier request, so that the reset has something to give back.
            game.Send(new CS_StatGrowPoint_Use { gpUseList = [new StatGrow { statId = (int)eStat.Str, growLv = 2 }] });
            return new CS_StatGrowPoint_Reset();
        },
        ["raise a rune"] = static game => After(game.Stage.Give(RuneStone, 10), new CS_StatRune_Use { statRuneGroupId = 1, step = 2 }),
        ["learn a skill"] = static _ => new CS_SkillGain { skillId = 106, skillLvl = 1 },
        ["change a skill slot"] = static _ => new CS_SkillSlotChange { slotId = (byte)eSkillSlot.Attack, skillId = 102 },
        ["take a quest's reward"] = static game =>
        {
            // Needs a hero who already has a quest; the index fails on an empty list. The quest is
            // finished on the server before the reward is asked for.
            var quest = game.Player.Character.Quests[0];
            game.Stage.FinishQuest(quest.questId);
            return new CS_QuestReward { questId = quest.questId };
        },
        ["give a quest up"] = static game => After(() => game.Stage.GiveQuest(20011), new CS_QuestGiveUp { questId = 20011 }),
        ["take an achievement's reward"] = static _ => new CS_AchievementReward { achievementId = Saver },
        ["take an activity's reward"] = static game => After(() => game.Stage.Run(() => game.Player.Character.Activity.score = 160), new CS_AchievementActivityReward { rank = 1 }),
        ["take a collection's reward"] = static _ => new CS_CollectionReward { collectionId = AxeReward },
        ["take a guild quest's reward"] = static game =>
        {
            var quest = ServerTables.All.loaderGuild.GetGuildQuestDataList()[0];
            // Advances the guild's first quest by its whole questCompleteValue in one step, so it
            // is complete whatever amount the table demands.
            game.Stage.Run(() => GuildQuests.Advance(game.Stage.Server.Guilds, game.Stage.Guild, quest, quest.questCompleteValue));
            return new CS_GuildQuestReward { questId = quest.questId };
        },
        ["fetch the letters' goods"] = static game => new CS_MailRecvItems { idList = game.Player.Character.Letters.ConvertAll(static letter => (long)letter.Id) },
        ["delete a letter"] = static game =>
        {
            // The new letter is appended to the list, so the index from the end finds it even if
            // the hero had other letters before.
            game.Stage.Mail(0);
            return new CS_MailDelete { deleteList = [game.Player.Character.Letters[^1].Id] };
        },
        ["buy from a merchant"] = static game =>
        {
            var merchant = game.Stage.Spawn(Merchant);
            // The merchant's own type value selects the shop, so the offer comes from the goods of
            // the NPC named in the request. The purchase is keyed by the offer's id, while the
            // pair holds the item's id and the count.
            var shop = (short)merchant.Ai.GetNpcTypeValue();
            var offer = ServerTables.All.loaderShopItem.GetShopItemDict(shop)!.Values.First();
            return new CS_ShopBuy { npczId = merchant.Id, shopGroup = shop, buyItems = { [offer.id] = new ItemIdCountPair(offer.itemID, 1) } };
        },
        ["buy pets for gems"] = static _ => new CS_BMBuy { type = 3, bmId = 302, count = 1 },
        ["buy something limited for gems"] = static _ => new CS_BMBuy { type = 1, bmId = 102, count = 1 },
        ["buy something for gold"] = static _ => new CS_BMBuy { type = 1, bmId = 104, count = 1 },
        ["offer at the auction"] = static game => game.Stage.Give(EpicAxe) is var ware ? new CS_AuctionItemSell { item_mId = ware!.mId, itemId = ware.itemId, count = 1, day = 1, price = 100 } : new(),
        ["take an offer back"] = static game =>
        {
            var ware = game.Stage.Give(EpicAxe)!;
            game.Send(new CS_AuctionItemSell { item_mId = ware.mId, itemId = ware.itemId, count = 1, day = 1, price = 100 });
            // The listing gets its id on the server, so the offer has to be sent before the
            // request to cancel it can be built. The hero's first listing is taken to be this one.
            var listing = game.Stage.Server.Market.Of(game.Player.Id)[0];
            return new CS_AuctionItemSellCancel { itemInfo = new AuctionItem { idx = listing.Id, itemId = ware.itemId, count = 1, price = 100 } };
        },
        ["collect an auction's gems"] = static game =>
        {
            var ware = game.Stage.Give(EpicAxe)!;
            game.Send(new CS_AuctionItemSell { item_mId = ware.mId, itemId = ware.itemId, count = 1, day = 1, price = 100 });
            // The sale has to happen between the offer and the request, since gems can be
            // collected only for sold goods. The listing is looked up afterwards, so it must still
            // be found under its seller once it is sold.
            game.Stage.ListingSells();
            var listing = game.Stage.Server.Market.Of(game.Player.Id)[0];
            return new CS_AuctionItemSellCalculate { auctionIdx = listing.Id, itemInfo = new AuctionItem { idx = listing.Id, itemId = ware.itemId, count = 1, price = 100 } };
        },
        ["save a place"] = static _ => new CS_FreeTeleportSave { slotmId = 1, teleportName = "Home" },
        ["rename a place"] = static game => After(() => game.Send(new CS_FreeTeleportSave { slotmId = 1, teleportName = "Home" }), new CS_FreeTeleportRename { slotmId = 1, teleportName = "Haven" }),
        ["mark a place"] = static game => After(() => game.Send(new CS_FreeTeleportSave { slotmId = 1, teleportName = "Home" }), new CS_FreeTeleportBookMark { slotmId = 1 }),
        ["forget a place"] = static game => After(() => game.Send(new CS_FreeTeleportSave { slotmId = 1, teleportName = "Home" }), new CS_FreeTeleportRemove { slotmId = 1 }),
        ["save more places"] = static game => new CS_FreeTeleportSlotExtend { useItem_mId = game.Stage.Give(SlotTicket)!.mId },
        ["ask for a friend"] = static game => new CS_FriendRequest { friendType = eFriendType.Friend, targetCharGuId = game.Stage.Bot("Willa").Player.Id },
        ["list an enemy"] = static game => new CS_FriendRequest { friendType = eFriendType.Hostile, targetCharGuId = game.Stage.Bot("Willa").Player.Id },
        ["take a friend off the list"] = static game =>
        {
            // Sends the friend request first and lets time pass, so that it has been dealt with
            // before the deletion is built.
            game.Send(new CS_FriendRequest { friendType = eFriendType.Friend, targetCharGuId = game.Stage.Bot("Willa").Player.Id });
            game.Pass(4);
            return new CS_FriendDelete { friendType = eFriendType.Friend, targetCharGuId = game.Stage.Bot("Willa").Player.Id, targetDelete = true, targetName = "Willa" };
        },
        ["accept a friend"] = static game =>
        {
            // The reply needs a request to answer, so the bot has to ask first.
            game.Stage.BotBefriends("Willa");
            return new CS_FriendReply { friendType = eFriendType.Friend, targetCharGuId = game.Stage.Bot("Willa").Player.Id, accept = true };
        },
        ["invite to a party"] = static game => After(() => game.Send(new CS_PartyCreate()), new CS_PartyInvite { inviteeName = "Willa" }),
        ["found a party"] = static _ => new CS_PartyCreate(),
        ["leave a party"] = static game => After(() => game.Stage.Companion("Willa"), new CS_PartyLeave()),
        ["share a party's spoils otherwise"] = static game =>
            After(() => game.Stage.Companion("Willa"), new CS_PartyCommand { cmdType = ePartyCommandType.PartyTypeChange, itemDistribution = ePartyItemDistribution.Free }),
        ["send a companion away"] = static game => After(() => game.Stage.Companion("Willa"), new CS_PartyCommand { cmdType = ePartyCommandType.KickMember, targetName = "Willa" }),
        ["write the guild's notice"] = static _ => new CS_GuildCommand { command = eGuildCommand.Notice, args = "Welcome" },
        ["choose the guild's emblem"] = static _ => new CS_GuildCommand { command = eGuildCommand.EmblemChoice, arg1 = 2 },
        ["dissolve the guild"] = static game => After(() => game.Send(game.About("Mina", eGuildCommand.BanishMember)), new CS_GuildCommand { command = eGuildCommand.Dissolution }),
        ["attend the guild"] = static _ => new CS_GuildCommand { command = eGuildCommand.Attend },
        ["found a guild"] = static _ => new CS_GuildCreate { newGuildName = "Elms", emblemId = 1 },
        ["ask to join a guild"] = static _ => new CS_GuildJoin { guildName = "Starfall" },
        ["raise a guild mate"] = static game => game.About("Mina", eGuildCommand.AppointManager),
        ["send a guild mate away"] = static game => game.About("Mina", eGuildCommand.BanishMember),
        ["spare the guild in fights"] = static _ => new CS_BattleOption { pkOption = ePKOption.Guild },
        ["hide the helmet"] = static _ => new CS_EquipItem_Visibility { equipVisibility = (short)eEquipVisibilityFlag.Costume },
        ["buy time in a dungeon"] = static game => After(() => game.Stage.DungeonTimeLeft(2, 0), new CS_Zone_TimeLimit_Buy { timeGroupId = 2 }),
        ["atone"] = static game =>
        {
            // The request has no fields set, so its outcome rests on what is prepared here: the
            // hero's infamy, the tickets and the spawned NPC.
            game.Stage.SetInfamy(100);
            game.Stage.SetTickets(3);
            game.Stage.Spawn(2019);
            return new CS_ChaoRecovery();
        },
        ["wish"] = static game =>
        {
            // Provides both materials, 30 of one and 20 of the other, and the keeper. The request
            // doesn't carry the keeper's id, unlike a sale, where npczId names the merchant, so a
            // missing keeper would not show in the packet itself.
            game.Stage.Give(WishMaterial, 30);
            game.Stage.Give(1324, 20);
            game.Stage.Spawn(KeeperOfWishes);
            return new CS_WishEventCraft { wishId = 4, craftCount = 1 };
        },
        ["take a wish's reward"] = static game =>
        {
            // Prepares ten failed wishes for the same wishId that the request below names; the two
            // numbers have to stay equal.
            game.Stage.FailWishes(4, 10);
            game.Stage.Spawn(KeeperOfWishes);
            return new CS_WishEventReward { wishId = 4 };
        },
        ["accept a quest from a board"] = static game =>
        {
            // The cast throws if the row is not a zone quest. The request takes its quest id from
            // the row's defaultId, not from the 20011 used for the lookup, and the NPC from
            // acceptNpc.
            var row = (ZoneQuestData)ServerTables.All.GetQuestData(20011)!;
            // Drops the zone quests that the hero already has, so that none of them can get in the
            // way of the one accepted here.
            game.Stage.Run(() => game.Player.Character.Quests.RemoveAll(static quest => quest.GetQuestCategory() == eQuestCategory.Zone));
            return new CS_QuestAdd { questId = row.defaultId, characterzId = game.Stage.Spawn(row.acceptNpc).Id };
        },
        ["bid for the castle"] = static game => After(() => game.Stage.SiegePhase("bidding"), new CS_SiegeBidding { castleId = 1, gold = 20_000 }),
        ["change the castle's tax"] = static game => After(() => game.Stage.GrantCastle("Oaks", 100_000, 500), new CS_CastleChangeTax { castleId = 1, rate = 3 }),
        ["change the manor's tax"] = static game => After(() => game.Stage.GrantManor("Oaks", 100_000, 30), new CS_Manor_Tax_Rate { manorId = 1, taxRate = 7 }),
        ["buy at the auction"] = static game =>
        {
            // Puts the goods straight on the market instead of letting another player offer them.
            // The listing carries the hero's own ServerGroupId and opens at the server's current
            // time, so it is on sale at once and for a day. Item, count and price in the request
            // repeat those of the listing.
            var ware = game.Stage.Run(() => game.Stage.Server.Market.Add(new Listing
            {
                ServerGroupId = game.Player.ServerGroupId, ItemForSale = ItemStacks.Of(EpicAxe, 1), Price = 100, Opens = game.Now, Expires = game.Now.AddDays(1),
            }));
            return new CS_AuctionItemBuy { itemInfo = { idx = ware.Id, itemId = EpicAxe, count = 1, price = 100 } };
        },
        ["sell to another player"] = static game => game.Trade(new CS_ItemTrade_Over { tradeType = eItemTradeType.Seller, tradeItem = new() { item_mId = game.Stage.Give(EpicAxe)!.mId, count = 1 } }),
        ["buy from another player"] = static game => game.Trade(new CS_ItemTrade_Over { tradeType = eItemTradeType.Buyer, tradeCash = 60 }),
        ["redeem a coupon"] = static game => new CS_Zone_Use_Coupon { couponNum = game.Servers.Options.Coupons[0].Code },
        ["open a letter"] = static game => new CS_MailRecv { id = game.Player.Character.Letters[^1].Id },
        ["join a party that invites"] = static game => After(() => game.Stage.BotInvites("Willa"), new CS_PartyInviteReply { inviterName = "Willa" }),
        ["join a guild that invites"] = static game => After(() => game.Stage.GuildInvites("Starfall"), new CS_GuildJoin { guildName = "Starfall", isInvited = true }),
        ["admit an applicant"] = static game => After(game.Stage.GuildMate("Wanda", (int)eGuildMemberPosition.WaitingJoin), game.About("Wanda", eGuildCommand.PermitJoin)),
        ["ally with a guild that asks"] = static game => After(() => game.Stage.GuildAsksAlliance("Starfall"),
            game.About("Starfall", eGuildCommand.GuildRelationAllianceAck, eGuildRelationType.Alliance)),
        ["leave an alliance"] = static game => After(() => game.Stage.AllyWith("Starfall"), game.About("Starfall", eGuildCommand.GuildRelationRemove, eGuildRelationType.Alliance)),
        ["declare a guild hostile"] = static game => game.About("Starfall", eGuildCommand.GuildRelationHostile, eGuildRelationType.Hostile),
        ["end a quest by a talk"] = static game =>
        {
            // Searches the table for a quest that ends with a talk instead of relying on a fixed
            // id. Its completeId must be above 0, because it is spawned below as the NPC to talk
            // to; First throws if no row fits.
            var talk = ServerTables.All.loaderQuest.GetQuestDatas().First(static row => row is EpicQuestData { questType: eQuestType.NpcInteraction, completeId: > 0 });
            game.Stage.GiveQuest(talk.questId);
            return new CS_QuestComplete { questId = talk.questId, characterzId = game.Stage.Spawn(talk.completeId).Id };
        },
        ["change the shares of a manor's tax"] = static game => After(() => game.Stage.GrantManor("Oaks", 100_000, 30), new CS_Manor_Tax_DistributionRate
        {
            manorId = 1, taxRateList = [new() { position = eGuildMemberPosition.Master, rate = 40 }, new() { position = eGuildMemberPosition.Member, rate = 60 }],
        }),
        ["pay a manor's tax out"] = static game =>
        {
            // Three steps that build on each other: the guild gets the manor, the shares are set,
            // and only then can the tax be divided. The master's rate of 100 gives out the whole
            // sum, just as 40 and 60 do in the recipe before.
            game.Stage.GrantManor("Oaks", 100_000, 30);
            game.Send(new CS_Manor_Tax_DistributionRate { manorId = 1, taxRateList = [new() { position = eGuildMemberPosition.Master, rate = 100 }] });
            return new CS_Manor_Tax_Divide { manorId = 1 };
        },
        ["share the castle's tax with allies"] = static game => After(() => game.GrantCastle(), new CS_SiegeGuildAllianceDistApply { eType = eSiegeDistType.Dist_Uniform }),
        ["pay the castle's tax out"] = static game =>
        {
            // The way of sharing with allies is settled in a request of its own before the payout
            // is asked for, and both use Dist_Uniform.
            game.GrantCastle();
            game.Send(new CS_SiegeGuildAllianceDistApply { eType = eSiegeDistType.Dist_Uniform });
            return new CS_SiegeGuildDistApply { distType = eSiegeDistType.Dist_Uniform };
        },
        ["buy from the castle's shop"] = static game => After(() => game.GrantCastle(), new CS_SiegeRewardShopBuy { castleId = 1, siegeRewardShopId = 1, count = 1 }),
        ["throw a coin into the fountain"] = static game => After(() => game.Stage.NextCoinWins("Item"),
            new CS_FountainGetReward { fountainType = eFountainType.Gold, requestType = eFountainRequestType.CoinThrow }),
        ["take a fountain's blessing"] = static _ => new CS_FountainGetReward { fountainType = eFountainType.Gold, requestType = eFountainRequestType.Bless },
    };

    /// <summary>Members of SC_Character_Select that none of the requests changes. Quests come in another message.</summary>
    static readonly string[] Fixed = ["result", "charGuId", "allianceId", "channelIdToEnter", "questList", "characterConfigDic", "userState", "myServerGroupId"];

    /// <summary>Requests that together change every other member of SC_Character_Select.</summary>
    static readonly string[] OfEachKind =
    [
        "wear a weapon", "enchant what lies in the bag", "extend the bag", "fill a quick slot", "hatch an egg", "learn a skill", "change a skill slot", "spend growth points",
        "raise a rune", "take an achievement's reward", "take a collection's reward", "buy time in a dungeon", "buy something limited for gems", "spare the guild in fights",
        "buy a lost item back",
    ];

    /// <summary>
    /// Hands the theory names instead of finished packets, because the cases are listed before any
    /// game exists in which a request could be built.
    /// </summary>
    public static TheoryData<string, bool> Chosen() => Choose(Requests.Keys, ("buy a lost item back", false));

    /// <summary>
    /// Sends many requests in one game, which is quicker than a game for each, and also proves that
    /// together they touch the whole of the login data.
    /// </summary>
    [Fact]
    public void Lost_replies_leave_the_client_with_the_same_data_as_a_new_login()
    {
        EnterRich();
        // Has to be taken before Check, since it is the state with which the later one is
        // compared.
        var before = Told;
        // The list is filled completely before Check is called, so the preparations of all these
        // recipes are done before the first of their requests goes out. A recipe added to
        // OfEachKind must therefore not spoil what another one has prepared.
        Check(areRepliesLost: true, [.. OfEachKind.Select(name => Requests[name](this))]);
        // Guards the test itself: a member that is the same before and after was not exercised,
        // and is accepted only if Fixed names it. A new member of SC_Character_Select fails here
        // until a request in OfEachKind changes it or it is added to Fixed. The opposite case, a
        // member of Fixed that does change, goes unnoticed.
        Assert.Empty(ClientState.Alike(before, Told).Except(Fixed));
    }

    [Theory, MemberData(nameof(Chosen))]
    public void Each_request_leaves_the_client_with_the_same_data_as_a_new_login(string request, bool isAnswerLost)
    {
        // These three requests need a hero without a guild, while the other guild requests need
        // one who has it. The names are compared as text, so a key renamed in Requests has to be
        // renamed here as well.
        EnterRich(isInGuild: request is not ("found a guild" or "ask to join a guild" or "join a guild that invites"));
        Check(isAnswerLost, Requests[request](this));
    }

    /// <summary>
    /// The alarm is state of the client alone, so it is checked directly through AlarmManager.
    /// </summary>
    [Fact]
    public void A_sold_item_leaves_no_alarm_even_if_the_reply_was_lost()
    {
        EnterGrownTo(10);
        // Building the request already hands out the axe, which raises the alarm; the sale itself
        // is sent further down.
        var sale = new CS_ItemSell { itemList = [Entry(Stage.Give(EpicAxe))], npczId = Stage.Spawn(Merchant).Id };
        Pass(1);
        // Makes sure that the alarm was on, as otherwise the last check would pass without proving
        // anything.
        Assert.True(AlarmManager.instance.HasAlarm(AlarmManager.eAlarmType.ItemGain));
        // Only the sale falls into the mute phase. The pipe is opened again before the line is
        // cut, so that the reconnect gets its replies and the client can learn from them that the
        // axe is gone.
        Pipe.IsMute = true;
        Send(sale);
        Pipe.IsMute = false;
        CutLine();
        Assert.False(AlarmManager.instance.HasAlarm(AlarmManager.eAlarmType.ItemGain));
    }

    [Fact]
    public void Items_received_during_a_zone_change_are_shown_after_a_reconnect()
    {
        EnterRich();
        // Makes the pipe go deaf at a set packet of the zone change instead of after some time, so
        // the gap is hit in each run. It must be set before the journey starts.
        Pipe.DeafFrom = typeof(CS_ZoneMySpawnInfo);
        Stage.Run(() => Stage.Server.Travel.To(Player, Place.AtSpawner(Meadow)));
        Until(() => Pipe.IsDeaf);
        // Gems, an item and a pet are given while the pipe is deaf, so three kinds of gain have to
        // be made up for after the reconnect.
        Stage.Give(Gems, 70);
        Stage.Give(EpicAxe);
        Stage.GivePet(1);
        // The cut comes while the pipe is still deaf, so what was given can't slip through late.
        // Hearing is restored before the box is confirmed, because the way back into the game
        // needs the connection.
        Pipe.Cut();
        Pipe.IsDeaf = false;
        Click("box_ok");
        Until(() => Stage.IsPlaying);
        // The ping changes nothing itself, so a difference found here stems from the zone change.
        Check(areRepliesLost: false, new CS_Ping());
    }

    static eEquipSlot SlotOf(int itemId) => ServerTables.All.GetItemData(itemId)!.equipSlot;

    DateTime Now => Servers.Clock.LocalNow;

    /// <summary>
    /// For commands about another guild: the relation travels in arg1 and the guild's id in arg2.
    /// The guild is looked up by name within the hero's server group and must already exist, also
    /// in recipes whose lambda only later makes it an ally or lets it ask.
    /// </summary>
    CS_GuildCommand About(string guild, eGuildCommand command, eGuildRelationType relation) =>
        new() { command = command, arg1 = (int)relation, arg2 = Stage.Server.Guilds.Find(Player.ServerGroupId, guild)!.Id };

    /// <summary>
    /// For commands about a guild mate, who is named twice, by name and by id. The id comes from
    /// the bot of that name.
    /// </summary>
    CS_GuildCommand About(string mate, eGuildCommand command) => new() { command = command, targetCharName = mate, targetCharGuId = Stage.Bot(mate).Player.Id };

    /// <summary>
    /// The alliance is made first, so that there is an ally with whom the castle's tax can be
    /// shared.
    /// </summary>
    void GrantCastle()
    {
        Stage.AllyWith("Starfall");
        Stage.GrantCastle("Oaks", 100_000, 500);
    }

    /// <summary>Trades until only the hero's <see cref="CS_ItemTrade_Apply"/> is missing, and returns it unsent.</summary>
    CS_ItemTrade_Apply Trade(CS_ItemTrade_Over offer)
    {
        GameConfig.Edition = eEdition.Age18;
        var partner = Stage.Bot("Tamsin", 1, 30);
        IPacket[] steps = [new CS_ItemTrade_Req { reqName = "Tamsin", charGuId = partner.Player.Id }, offer, new CS_ItemTrade_Lock { isLock = true }];
        // Request, offer and lock build on each other, so time passes after each to let both sides
        // take it in before the next one is sent.
        foreach (var step in steps)
        {
            Send(step);
            Pass(2);
        }
        // The partner confirms first. That leaves the hero's confirmation as the last one missing,
        // so the goods change hands through the very request under test.
        Stage.Run(() => partner.SendRequest(new CS_ItemTrade_Apply()));
        Pass(1);
        return new();
    }

    /// <summary>
    /// Hands out the item as a side effect, so a call prepares the game even before the packet is
    /// sent. The request names that one item by its mId and uses a single piece.
    /// </summary>
    CS_ItemUse Use(int itemId) => new() { useItem_mId = Stage.Give(itemId)!.mId, useItemCount = 1 };
}
