/*
 * Checks the wire codec against bytes written out by hand, so a mistake made alike in the encoder
 * and the decoder still shows. Bodies pairs objects with their canonical bytes and is tested in
 * both directions. Two further tests feed the decoder bytes that the encoder would not produce:
 * some must come back in canonical form, others must be refused. The encoding and comparing is
 * done by the Wire helper, and Share and Cleared build objects for Bodies.
 */
using VYRShareLib;

namespace VYRShareLibTests.Protocol;

/// <summary>Tests the exact bytes of messages and records of guilds, quests, shops, trades, sieges, events and the like.</summary>
public class FeatureBodiesTests
{
    /// <summary>
    /// A negative number is extended to 64 bits and sent seven bits at a time, low bits first. Nine
    /// bytes FF carry 63 one bits, each with the mark that another byte follows, and the final 01
    /// carries the last bit. This is why a member holding -1 takes ten bytes after its tag, even if
    /// it is an enum or a short.
    /// </summary>
    const string MinusOne = "FF FF FF FF FF FF FF FF FF 01";
    /// <summary>
    /// Stands after the tag of a date that the test leaves unset. The first byte is the length of
    /// the four that follow, so with its tag such a date takes six bytes. In SC_GuildList the
    /// nested record has two of them, which gives its length 0C, or 12. A date is therefore sent
    /// even when nobody has set it, unlike a number that is 0.
    /// </summary>
    const string NoDate = "04 08 01 10 0F";

    /// <summary>Objects, each with its encoded bytes.</summary>
    public static IEnumerable<TheoryDataRow<object, string>> Bodies =>
    [
        new(new CS_GuildCommand { command = eGuildCommand.GuildRelationAllianceReq, args = "abc", arg1 = 1, arg2 = 5 }, "08 65 22 03 61 62 63 28 01 30 05"),
        new(new CS_GuildCommand { command = eGuildCommand._MAX_GUILD_CHEAT_CMD, args = "", arg1 = -1 }, $"08 F1 07 22 00 28 {MinusOne}"),
        new(new SC_GuildList(), $"22 00 32 0C 4A {NoDate} 52 {NoDate}"),
        new(new GuildRelation { relationType = 5 }, $"48 05 A2 01 {NoDate}"), // relationType is a short, so any number is valid

        new(new Achievement { achievementId = 5, questId = 10 }, "C2 3E 02 08 05 08 0A"),
        new(new Achievement(), "C2 3E 00"),
        new(new Quest { state = -1 }, $"20 {MinusOne}"),
        new(new Collection(), $"22 {NoDate} 2A {NoDate}"),
        new(new CS_QuestComplete { questId = 7 }, "08 07 18 00 18 00 18 00"),
        new(new SC_AchievementReward { achievementId = 5, nextAchievement = new() { achievementId = 6, questId = 6 }, achievementActivity = new() { score = 30, getReward = 1 } },
            "10 05 1A 07 C2 3E 02 08 06 08 06 22 04 08 1E 10 01"),

        new(new CS_ShopBuy { buyItems = { [0] = null!, [3] = new(100, 2) } }, "12 02 08 00 12 08 08 03 12 04 08 64 10 02"),
        new(new CS_BMBuy(), "22 00"),
        new(new SC_ShopItemList(), $"1A {NoDate}"),
        new(new SC_FountainGetReward(), "32 00"),
        new(new CS_Zone_Use_CouponTaiwan { couponNum = "", os_sys = 1 }, "0A 00 10 01"),
        new(new SC_Zone_Use_CouponTaiwan { rewardItemInfoList = { new() { item_id = "7", item_count = 3 } } }, "22 05 0A 01 37 10 03"),

        new(new AuctionItem { auctionState = 145 }, $"32 {NoDate} 3A {NoDate} 40 91 01"),
        new(new CS_AuctionDetailList { itemId = 5, pageNum = 1, sortType = eAuctionSortType.Increase, reforgeRankList = { 0, 3 }, reforgeEnchantList = { 2 } },
            "18 05 28 01 30 01 38 00 38 03 40 02"),
        new(new CS_AuctionItemSellCalculate { auctionIdx = -1 }, $"08 {MinusOne} 12 0C 32 {NoDate} 3A {NoDate}"),
        new(new SC_AuctionItemSellHistory { result = eCommonResult.InvalidAuctionIdx }, "08 F8 F1 FF FF FF FF FF FF FF 01"),

        new(new MailHeader { idx = 5, mailType = 9, title = "", reforgeId10 = 1 }, $"08 05 18 09 32 00 3A {NoDate} 42 {NoDate} B0 01 01"),
        new(new CS_MailSend { receiverCharNameList = { "Ann", "Bo" }, title = "Hi", message = "" }, "0A 03 41 6E 6E 0A 02 42 6F 12 02 48 69 1A 00"),
        new(new SC_MailSend { failedCharNameList = { "Bo" }, failedResultList = { eCommonResult.Success, eCommonResult.NoCharacterWithName } },
            "2A 02 42 6F 30 00 30 DF FF FF FF FF FF FF FF FF 01"),
        new(new CS_MailRecvItems { idList = { 5, 0 } }, "08 05 08 00"),
        new(new SC_MailRecvItems { idList = { 7 }, mailItemPairs = { new(1001, 3) } }, "10 07 1A 05 08 E9 07 10 03"),

        new(new CS_ItemTrade_Ack { reqName = "abc", charGuId = 5, bAck = true }, "0A 03 61 62 63 10 05 18 01"),
        new(new CS_ItemTrade_Over { reqName = "ab", charGuId = 1, tradeType = eItemTradeType.Seller, tradeItem = new() { item_mId = 7, itemId = 1001, count = 2 } },
            "0A 02 61 62 10 01 18 01 22 07 08 07 10 E9 07 18 02"),
        new(new SC_ItemTrade_Over { reqName = "ab", tradeType = eItemTradeType.Buyer, tradeCash = 500 }, "12 02 61 62 20 02 30 F4 03"),
        new(new SC_ItemTrade_Lock { reqName = "abc", charGuId = 5, tradeType = eItemTradeType.Seller }, "12 03 61 62 63 18 05 20 01"),
        new(new SC_ItemTrade_Apply { tradeType = eItemTradeType.Seller }, "10 01"),
        new(new CS_ItemTrade_Cancel { reqName = "abc", charGuId = 1, tradeType = eItemTradeType.Seller, cancleType = eItemTradeCancleType.TimeOut }, "0A 03 61 62 63 10 01 18 01 20 02"),
        new(new SC_ItemTrade_Cancel { result = eCommonResult.CanNotAgeLimit }, "08 EB ED FF FF FF FF FF FF FF 01"),

        new(new SC_BattlePoint { remainTargetCount = 5 }, "30 05"),
        new(new SC_BattleCommand { taretZid = -1 }, $"18 {MinusOne}"),
        new(new SC_ZoneScore(), "10 00 10 00 10 00 10 00 10 00 10 00 10 00 10 00 10 00"),
        new(new SC_ZoneScore { scoreArray = [], objectHP = { [3] = 0 } }, "1A 04 08 03 10 00"),
        new(new BossPosition(), "1A 00"),
        new(new SC_WorldBossRaidResult { isClear = true }, "10 01"),
        new(Cleared(), "0A 00 1A 00"),
        new(new SC_ZoneColosseumInfo(), "12 00"),
        new(new SC_ZoneColosseumNotify { colosseumState = eZoneState.Fail, remainTimeSec = 1.5 }, $"08 {MinusOne} 31 00 00 00 00 00 00 F8 3F"),

        new(new SC_CastleChangeTax { castleId = 1, preRate = 3, rate = 5 }, "08 01 10 03 18 05"),
        new(new SC_CastleOwnerPosition { zId = 5, pos = new() { X = 1000 } }, "10 05 1A 03 08 E8 07"),
        new(new SC_SiegeBidRanking { biddingInfoDic = { [3] = [new() { guildId = 5, gold = 1000 }] }, bidTypeDic = { [3] = eSiegeBidType.Normal } },
            "0A 09 08 03 12 05 08 05 20 E8 07 12 04 08 03 10 00"),
        new(new SC_SiegeBidRanking { biddingInfoDic = { [3] = null! } }, "0A 02 08 03"),
        new(new SC_SiegeGuildList { siegeEnterGuildListDic = { [1] = [new() { masterGuild = 5, teamType = eSiegeTeamType.OffenseTeam, teamName = eSiegeWarfareTeamName.ATeam }] } },
            "1A 0A 08 01 12 06 08 05 20 01 28 01"),
        new(new CS_SiegeFactionChange(), ""),
        new(new CS_SiegeFactionChange { castleId = 5, lstOurFaction = new() { [1001] = true, [1002] = false } }, "08 05 12 05 08 E9 07 10 01 12 05 08 EA 07 10 00"),
        new(new SC_SiegeFactionInfo(), "1A 00"),
        new(new CS_SiegeGuildDistApply { guildId = 5, distType = eSiegeDistType.None }, $"08 05 10 {MinusOne}"),
        new(new SC_SiegeWarfareResult { resultList = { new() { rank = 1, guildId = 0 } } }, "1A 02 70 01"),
        new(new SC_SiegeRewardShopBuy { castleId = 1, siegeRewardShopId = 3, buyItem = new(100, 10), items = { new() { siegeRewardShopId = 3, itemId = 100, buyCount = 2 } } },
            "10 01 18 03 22 04 08 64 10 0A 2A 06 08 03 10 64 18 02"),

        new(new CS_Manor_Tax_DistributionRate { manorId = 1, taxRateList = { Share(eGuildMemberPosition.Master, 40), Share(eGuildMemberPosition.Manager, 60) } }, "08 01 12 04 08 01 10 28 12 04 08 04 10 3C"),
        new(new ManorScrambleGuild { manorTake = true, teamId = 1 }, "48 01 50 01"),
        new(new PKRecord(), $"12 {NoDate}"),

        new(new CS_PetMix { mixPetDic = { [150] = 2, [151] = 0 } }, "0A 05 08 96 01 10 02 0A 05 08 97 01 10 00"),
        new(new SC_PetAdd { petDic = { [150] = new() { petId = 150, count = 1 }, [0] = null! } }, "0A 0A 08 96 01 12 05 08 96 01 18 01 0A 02 08 00"),
        new(new SC_CostumeMix { result = eCommonResult.CostumeMixFail, mixItem_mId = 1001, resultItemId = 2, materialItem_mId = 3 }, "08 AA FC FF FF FF FF FF FF FF 01 10 E9 07 18 02 20 03"),
        new(new SC_CostumeEnchant { result = eCommonResult.EnchantFail, enchantItem_mId = 1001, resultItemId = 2, materialItem_mId = 3 }, "08 E3 FE FF FF FF FF FF FF FF 01 10 E9 07 18 03 20 02"),

        new(new SC_WebEventConnectList { step = 3, rewardValue = 5, dailyPlayTimeSec = 3600 }, "10 03 18 05 20 90 1C"),
        new(new SC_WebEventConnectReward { rewardValue = 5, dailyPlayTimeSec = 3600 }, "10 90 1C 18 05"),
        new(new SC_WebEventAttenanceReward { eventType = eEventType.AttendanceSequentiallyComebackEvent, rewardValue = 7, attendanceSequentiallyState = eUserAttendanceState.Comeback }, "10 D8 08 18 07 20 02"),
        new(new SC_WebEventCouponReward { changeItems = { new(7, 3) }, stepCondition = 1, rewardValue = 1, eventType = eEventType.CouponExchange, reqStep = 1, eventCouponCount_1 = 2 },
            "12 04 08 07 10 03 18 01 20 01 28 EC 07 30 01 38 02"),
        new(new SC_WebEventLevelupList { stepCondition = 7, rewardValue = 5 }, "10 07 18 05"),
        new(new SC_WebEventLevelReward { stepCondition = 7, rewardValue = 5 }, "10 05 18 07"),
        new(new SC_ZoneEventList { serverEventRewardDataList = { new() { parentsEventId = 5, identifier = "", eventRewardType = 200, eventRewardValue = 10 } }, zoneBuffMaxLevelDic = { [eEventType.Zone_LevelBuff_1] = 30 } },
            "12 09 18 05 22 00 28 C8 01 30 0A 1A 05 08 B9 17 10 1E"),
        new(new GlobalEventInfo { eventDataInfo = new() { hour = 20, dayOfWeek = 127 } }, $"1A {NoDate} 22 {NoDate} 3A 0A 18 14 38 7F 42 {NoDate}"),
        new(new SC_WebEventInfo
            {
                webEventInfoList = { new() { eventType = eEventType.ItemRestoreEvent } },
                webEndUserEventList = { new() { eventType = eEventType.BingoEvent, stepCondition = 7, rewardValue = 3, reserveFieldValue = 5 } },
                attendanceSequentiallyState = eUserAttendanceState.Newbie,
                attendanceAccumulateState = eUserAttendanceState.Comeback,
            },
            $"12 0F 08 F8 0A 12 {NoDate} 1A {NoDate} 1A 09 08 94 0A 10 07 18 03 20 05 20 01 28 02"),
        new(new OnTimeEventInfoForPacket { guid = "", repeatWeekly = eDayofWeek.None }, $"0A 00 12 {NoDate} 1A {NoDate} 20 {MinusOne} 2A {NoDate} 32 {NoDate}"),
        new(new SC_WebEventAttenance7daysList { rewardValue = 3, stepCondition = 7, step = 3 }, "10 03 18 07 20 03"),
        new(new SC_WishEventReward(), "12 00"),
        new(new SC_WishEventCraft { wishId = 5, successCount = 1, failCount = 2, craftItem = new(100, 1), recipeItemList = { new(9, 3) }, failRewardItem = new(200, 2) },
            "10 05 18 01 20 02 2A 04 08 64 10 01 32 04 08 09 10 03 3A 05 08 C8 01 10 02"),

        new(new SC_MigrationInfo { serverInfoList = { new() }, disableConditionList = { eMigrationCondition.Guild } }, "1A 00 20 00"),
        new(new CS_GMCommand(), "32 00"),
        new(new SC_GMCommand { command = eGMCmdType.ServerCommand681 }, "10 A9 05 3A 00"),
        new(new SC_DbgStat { statDict = { [eStat.None] = 0 } }, "0A 04 08 00 10 00"),
        new(new SC_DebugCharacterStat(), ""),
        new(new CS_GameConfigUpdate { characterConfigDic = { ["a"] = "False" } }, "12 0A 0A 01 61 12 05 46 61 6C 73 65"),
        new(new SC_ControlMessage { controlCode = SC_ControlMessage.Restart }, "08 FF FF 03"),
    ];

    /// <summary>
    /// A tag is the member's number times 8 plus the kind of value: 0 for a number, 1 for eight
    /// bytes, 2 for a length and content. In CS_ShopBuy, 12 is field 2 with a length; the entry 12
    /// 02 08 00 has key 0 and no value, because the value is null, and 12 08 08 03 12 04 08 64 10
    /// 02 has key 3 and the item (100, 2). Large numbers need longer tags: C2 3E in Achievement is
    /// 66 + 62 * 128 = 8002, or field 1000 with a length, which holds the members of the derived
    /// class.
    /// </summary>
    [Theory, MemberData(nameof(Bodies))]
    public void Messages_are_encoded_to_exact_bytes_and_decoded_from_them(object value, string body)
    {
        // A plain member that is 0 is left out, but a 0 in a list or a dictionary entry is sent,
        // as the number of items would change otherwise. So idList = { 5, 0 } gives 08 05 08 00.
        // An empty string is sent with length 0, as in 22 00 for args.
        Assert.Equal(body, Wire.Hex(Wire.Encode(value)));
        // Decodes the expected text and not the encoder's output, so this half does not depend on
        // the encoder. The bytes do not say which class they belong to, so the type is taken from
        // the object.
        Wire.AssertSame(value, Wire.Decode(value.GetType(), Wire.Bytes(body)), value.GetType().Name);
    }

    /// <summary>
    /// Each row has the received bytes and what encoding the decoded object gives. In the first, 12
    /// 02 07 09 is a packed list of 7 and 9, 08 00 sets a number to 0 and 10 05 adds a 5 to the
    /// list; the zero is then not sent and the items get a tag each. In the SC_SiegeBidRanking row
    /// the key 3 stands between two items of its list, so the decoder must collect an entry's parts
    /// in any order; the encoder puts the key first. The set in SC_MigrationInfo keeps 1 before 0,
    /// as received.
    /// </summary>
    [Theory]
    [InlineData(typeof(SC_MailDelete), "12 02 07 09 08 00 10 05", "10 07 10 09 10 05")] // a packed list and a single item are merged into one list
    [InlineData(typeof(SC_DebugCharacterStat), "10 01 10 02 12 03 03 04 05", "10 01 10 02 10 03 10 04 10 05")]
    [InlineData(typeof(SC_MigrationInfo), "20 01 22 02 00 01", "20 01 20 00")] // a set drops duplicates
    [InlineData(typeof(CS_ItemTrade_Over), "22 02 08 07 22 02 18 02", "22 04 08 07 18 02")] // a record split between two fields is merged into one
    [InlineData(typeof(SC_SiegeBidRanking), "0A 0A 12 02 08 05 08 03 12 02 08 06", "0A 0A 08 03 12 02 08 05 12 02 08 06")]
    [InlineData(typeof(SC_SiegeFactionChange), "1A 00", "1A 04 08 00 10 00")] // a missing dictionary key and value are encoded as 0
    [InlineData(typeof(SC_ZoneEventList), "1A 00", "1A 04 08 00 10 00")]
    [InlineData(typeof(CS_QuestComplete), "18 05 18 00 18 00", "18 00 18 00 18 00 18 05 18 00 18 00")] // decoded numbers are appended to the array's three initial zeros
    public void Non_canonical_bodies_are_decoded_and_encoded_in_canonical_form(Type type, string body, string same) =>
        Assert.Equal(same, Wire.Hex(Wire.Encode(Wire.Decode(type, Wire.Bytes(body)))));

    /// <summary>
    /// Numbers that do not fit are refused, not cut off. AC 02 is 44 + 2 * 128 = 300, which a cast
    /// to byte would turn into 44, and C0 B8 02 is 64 + 56 * 128 + 2 * 16384 = 40000, above the
    /// 32767 of a short. In the rows with a duplicate key, 0A 02 08 03 is valid by itself, as
    /// Bodies shows; the second entry with key 3 makes the body invalid. Assert.Throws accepts
    /// exactly this exception type, so another exception from the decoder fails the row.
    /// </summary>
    [Theory]
    [InlineData(typeof(CS_GuildCommand), "08 14")] // invalid: an undeclared enum value
    [InlineData(typeof(ManorTaxDistribution), "08 03")]
    [InlineData(typeof(Collection), "18 04")]
    [InlineData(typeof(TradeItem), "88 01 08")]
    [InlineData(typeof(OnTimeEventInfoForPacket), "20 07")]
    [InlineData(typeof(CS_WebEventCouponList), "08 F8 07")]
    [InlineData(typeof(SC_SiegeMessageNotifyCmd), "08 01")]
    [InlineData(typeof(SC_ErrorMessage), "08 F5 FF FF FF FF FF FF FF FF 01")]
    [InlineData(typeof(SC_AchievementInfo), "12 02 08 0A")] // invalid: a plain Quest in achievementList
    [InlineData(typeof(UserCharacter_Alliance), "08 AC 02")] // invalid: 300, too large for a byte
    [InlineData(typeof(EventDataInfo), "38 C0 B8 02")] // invalid: 40000, too large for a short
    [InlineData(typeof(SC_SiegeBidRanking), "0A 02 08 03 0A 02 08 03")] // invalid: a duplicate dictionary key
    [InlineData(typeof(SC_PetAdd), "0A 02 08 03 0A 02 08 03")]
    public void Invalid_bodies_throw_a_WireFormatException(Type type, string body) =>
        Assert.Throws<WireFormatException>(() => Wire.Decode(type, Wire.Bytes(body)));

    /// <summary>
    /// Makes one item of taxRateList. Share(eGuildMemberPosition.Master, 40) is sent as 12 04 08 01
    /// 10 28: the list's tag, the length 4, position 1 and rate 0x28 = 40.
    /// </summary>
    static ManorTaxDistribution Share(eGuildMemberPosition position, short rate) => new() { position = position, rate = rate };

    /// <summary>
    /// Called while Bodies is being built, so a failed assertion in here breaks the test data and
    /// not a single row.
    /// </summary>
    static WorldBossRaidResult Cleared()
    {
        // The numbers are all different and none is 0, so a clone that skips or swaps members does
        // not equal the original, and a number that Clear leaves alone shows up in the bytes.
        var result = new WorldBossRaidResult { charName = "A", charId = 1, guildName = "B", guildEmblem = 2, level = 3, totalPoint = 4, deathCount = 5, rank = 6, zId = 7 };
        // Has to come before Clear, since a comparison of emptied objects would prove little.
        Wire.AssertSame(result, result.Clone(), "clone");
        // Bodies expects 0A 00 1A 00 afterwards: the two names are sent as empty strings, so they
        // are not null, and the numbers are 0 and left out.
        result.Clear();
        return result;
    }
}
