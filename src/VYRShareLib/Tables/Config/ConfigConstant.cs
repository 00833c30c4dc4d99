/*
 * Holds one set of game-wide values and the small rules that read them: which enchants are
 * announced, what bonus a party gets and which currencies must exist. LoaderConfigConstant reads
 * the object from the table file and at once calls CreateDefaultConfigConstant to save seven
 * values that depend on the kind of server. Later it passes either that copy or the customized set
 * to SetCustomizedConfigConstant, which writes into this same object. Those seven values can
 * therefore change after loading, while the methods here leave the others as they were read.
 */
namespace VYRShareLib;

/// <summary>Constants of the whole game: currencies, prices, limits, times and rates.</summary>
[TableRecord]
public class ConfigConstant
{
    /// <summary>
    /// The Index numbers have gaps, for example from 6 to 10 and from 69 to 77, so the number of a
    /// property cannot be worked out from its position in the class.
    /// </summary>
    [Index(1)] public virtual int killPoint { get; set; }
    [Index(2)] public virtual int subTargetDestroyPoint { get; set; }
    [Index(3)] public virtual int mainTargetDestroyPoint { get; set; }
    [Index(4)] public virtual int deathPoint { get; set; }
    /// <summary>
    /// A byte, so no level above 255 can be set without changing the type.
    /// </summary>
    [Index(5)] public virtual byte maxLevel { get; set; }
    [Index(6)] public virtual short maxSpeed { get; set; }
    /// <summary>
    /// This id and the others returned by GetCurrencyItemId must each name an existing item. The
    /// type of that item must also lead back to the same id through Currency.Of, or
    /// LoaderConfigConstant.CheckCurrencyItem adds an error message. A second item of the gold type
    /// would fail here, because only the currency item itself passes.
    /// </summary>
    [Index(10), RefersTo("ItemData.itemId")] public virtual int goldItemId { get; set; }
    [Index(11), RefersTo("ItemData.itemId")] public virtual int cashItemId { get; set; }
    [Index(12), RefersTo("ItemData.itemId")] public virtual int expItemId { get; set; }
    [Index(13), RefersTo("ItemData.itemId")] public virtual int mileageItemId { get; set; }
    [Index(14), RefersTo("ItemData.itemId")] public virtual int tutorialTicketItemId { get; set; }
    [Index(15), RefersTo("ItemData.itemId")] public virtual int raidPointItemId { get; set; }
    /// <summary>
    /// GetCurrencyItemId does not return this id, nor those of the contribute, achievement point
    /// and manor delivery items, so CheckCurrencyItem does not report a wrong value in them.
    /// </summary>
    [Index(16), RefersTo("ItemData.itemId")] public virtual int growItemId { get; set; }
    [Index(17), RefersTo("ItemData.itemId")] public virtual int contributeItemId { get; set; }
    [Index(18), RefersTo("ItemData.itemId")] public virtual int achievementPointItemId { get; set; }
    [Index(19), RefersTo("ItemData.itemId")] public virtual int skillPointItemId { get; set; }
    [Index(20), RefersTo("ItemData.itemId")] public virtual int manorDeliveryItemId { get; set; }
    [Index(25)] public virtual short restExpPopupMinute { get; set; }
    [Index(26)] public virtual short restExpMaxMinute { get; set; }
    [Index(27)] public virtual int restItemMaxCount { get; set; }
    [Index(28)] public virtual float restExpFormulaValue { get; set; }
    [Index(29)] public virtual byte bagSpaceExtend { get; set; }
    [Index(30)] public virtual int bagSpaceExtendValue { get; set; } // increase of the price with each extension
    /// <summary>
    /// GetPartyBonusExp picks this and the next two by the exact number of members. A bonus for
    /// five members needs both a new property and a new case there.
    /// </summary>
    [Index(31)] public virtual short partyExp2 { get; set; }
    [Index(32)] public virtual short partyExp3 { get; set; }
    [Index(33)] public virtual short partyExp4 { get; set; }
    [Index(34)] public virtual int achievementRankingMaxCount { get; set; }
    [Index(35)] public virtual int guildRankMaxCount { get; set; }
    [Index(36)] public virtual short HPRegenTimeInterval { get; set; } // milliseconds
    [Index(37)] public virtual short areaHpRegenAmount { get; set; }
    [Index(38)] public virtual short craftWaitingSeconds { get; set; } // delay before the client sends the request
    [Index(39)] public virtual int pkDropRate { get; set; }
    [Index(40)] public virtual int pkDropItemRank { get; set; }
    [Index(41), RefersTo("QuestData.questId")] public virtual int tutorialQuestId { get; set; }
    [Index(52)] public virtual int maxReceiveItemMail { get; set; } // mails whose items one request can take, 0 without limit
    [Index(53), RefersTo("ZoneSettingData.zoneId")] public virtual int newCharacterStartZoneID { get; set; }
    [Index(54)] public virtual int latiumCarrierRate { get; set; }
    [Index(55)] public virtual int craftMaxCount { get; set; }
    [Index(56), RefersTo("ItemData.itemId")] public virtual int IndulgenceItemId { get; set; }
    [Index(57)] public virtual int lenaBlessMaxStack { get; set; } // seconds
    [Index(58)] public virtual int getChaoticPoint { get; set; }
    [Index(59)] public virtual int chaoticPointGold { get; set; } // gold for each chao point removed
    [Index(60)] public virtual int chaoticPointMax { get; set; }
    [Index(61)] public virtual int statGrowPointResetGold { get; set; }
    [Index(62)] public virtual int rankingResetDayOfWeek { get; set; }
    [Index(63)] public virtual int chatLimitCount { get; set; }
    [Index(64)] public virtual int chatLimitTime { get; set; } // seconds
    [Index(65)] public virtual int chatLimitPenaltyTime { get; set; } // seconds
    [Index(66)] public virtual int chatLimitLevel { get; set; } // lowest character level for the world channel
    [Index(67)] public virtual int maxGuildLevel { get; set; }
    /// <summary>
    /// GetLostRestorePrice divides the gold price by this, cuts off the fraction and adds 1. At
    /// 300, a price of 1000 becomes 3 and then 4 cash, and a price of 600 becomes 2 and then 3. A
    /// value of 0 skips the division, so the price in gold is taken as the price in cash.
    /// </summary>
    [Index(68)] public virtual int cashRestore { get; set; } // gold that equals one cash
    [Index(69)] public virtual int waitTimeForPartyInvite { get; set; }
    [Index(77)] public virtual int autoPlayRideDistance { get; set; } // metres from which auto play mounts the horse
    [Index(78)] public virtual int questBattleSearchRadius { get; set; }
    [Index(79)] public virtual int filterDistTargetCandidate { get; set; }
    [Index(80)] public virtual int filterAngleTargetCandidate { get; set; }
    [Index(81)] public virtual int filterDistManualNormalAttack { get; set; }
    [Index(82)] public virtual int filterPCAngleManualNormalAttack { get; set; }
    [Index(83)] public virtual int filterCameraAngleManualNormalAttack { get; set; }
    [Index(84)] public virtual int warehousingGold { get; set; } // gold for each stored stack
    [Index(85)] public virtual int maxAttendanceEventCount { get; set; }
    [Index(86)] public virtual int autoSearchRadius1 { get; set; }
    [Index(87)] public virtual int autoSearchRadius2 { get; set; }
    [Index(88)] public virtual int autoSearchRadius3 { get; set; }
    [Index(89)] public virtual int getSpecialAllItemRank { get; set; } // found items above this grade are announced
    [Index(90)] public virtual int getCraftSpecialItemRank { get; set; }
    [Index(91)] public virtual int getBoxSpecialItemRank { get; set; }
    [Index(92)] public virtual int getMonsterDropSpecialItemRank { get; set; }
    [Index(93)] public virtual int getSpecialPetRank { get; set; } // pets of this grade or higher are announced
    /// <summary>
    /// Forms a pair with the enchant level below it, as do the armor, accessory and shard values
    /// that follow. IsSpecialEnchant requires both limits of a pair to be reached, and a value
    /// equal to the limit counts.
    /// </summary>
    [Index(94)] public virtual int enchantSpecialWeaponItemRank { get; set; }
    [Index(95)] public virtual int enchantSpecialWeaponEnchantNum { get; set; }
    [Index(96)] public virtual int enchantSpecialArmorItemRank { get; set; }
    [Index(97)] public virtual int enchantSpecialArmorEnchantNum { get; set; }
    [Index(98)] public virtual int enchantSpecialAccessoryItemRank { get; set; }
    [Index(99)] public virtual int enchantSpecialAccessoryEnchantNum { get; set; }
    [Index(100)] public virtual int enchantSpecialShardItemRank { get; set; }
    [Index(101)] public virtual int enchantSpecialShardEnchantNum { get; set; }
    [Index(104), RefersTo("ItemData.itemId")] public virtual int limitItemDropAEventGiveItemId { get; set; }
    [Index(105), RefersTo("ItemData.itemId")] public virtual int limitItemDropBEventGiveItemId { get; set; }
    [Index(106)] public virtual int maxFollowDistance { get; set; }
    [Index(107)] public virtual int AttackerMiniHPinfoView { get; set; } // in 1/10000 s
    [Index(108)] public virtual int AttackerMiniHPinfoViewCount { get; set; }
    [Index(109)] public virtual int tradeMinCashAmount { get; set; }
    [Index(110)] public virtual int tradeCommissionRate { get; set; } // percent
    [Index(111)] public virtual int enchantShardShow { get; set; } // highest enchant level at which a shard cannot break
    [Index(112)] public virtual int maxBlackListCount { get; set; }
    [Index(113)] public virtual int ridiculeCash { get; set; }
    [Index(114)] public virtual int revengeCash { get; set; }
    [Index(115)] public virtual int Tradeunlocklevel { get; set; }
    [Index(116)] public virtual int maxAroundFriendCount { get; set; }
    [Index(117)] public virtual int maxReforgeEnchatStep { get; set; }
    [Index(118)] public virtual int maxGuildViceMasterCount { get; set; }
    [Index(119)] public virtual int maxGuildManagerCount { get; set; }
    [Index(120)] public virtual int chatLimitLevel_Trade { get; set; }
    [Index(121)] public virtual int autoSearchValue { get; set; }
    [Index(122)] public virtual long guildRaidEnterContribute { get; set; }
    [Index(123)] public virtual short guildRaidTicketCount { get; set; }
    [Index(124)] public virtual int maxGuildAllianceCount { get; set; }
    [Index(125)] public virtual int maxGuildHostileCount { get; set; }
    /// <summary>
    /// First of the seven values, down to expRestoreCount, that SetCustomizedConfigConstant
    /// replaces for the kind of server. Read them from this object when they are needed, since a
    /// value remembered from before the replacement may no longer apply.
    /// </summary>
    [Index(126)] public virtual int monsterExpIncreaseRate { get; set; } // percent
    [Index(127)] public virtual int zoneQuestExpIncreaseRate { get; set; } // percent
    [Index(128)] public virtual int dropRateIncreaseRate { get; set; }
    [Index(129)] public virtual int deathPenaltyExpRate { get; set; }
    [Index(130)] public virtual int deathPenaltyDebuff { get; set; }
    /// <summary>
    /// At 2500, GetLostRestorePrice turns a gold price of 1000 into 250. The division drops
    /// fractions, so a price of 3 would become 0 and is raised to the minimum of 1. Any value below
    /// 1 counts as not set and leaves the whole price, so experience cannot be made free with 0.
    /// Prices of lost items ignore this value.
    /// </summary>
    [Index(131)] public virtual int expRestoreCost { get; set; } // in 1/10000 of the price, 0 for the whole price
    [Index(132)] public virtual short expRestoreCount { get; set; }
    [Index(133)] public virtual short bagExtendTicketCount { get; set; } // slots
    [Index(134)] public virtual int maxMailReceiverPerOnce { get; set; }
    [Index(135)] public virtual int defaultMailExpireTime { get; set; } // hours
    [Index(136)] public virtual int characterRankingRemoveDay { get; set; }
    [Index(137)] public virtual int maxPetRemixCount { get; set; }
    [Index(138)] public virtual int petRemixExpireTime { get; set; } // minutes
    [Index(139), RefersTo("ItemData.itemId")] public virtual int WorldBossRevivalCashType { get; set; } // itemId of a currency
    [Index(140)] public virtual long WorldBossRevivalCashValue { get; set; }
    [Index(141)] public virtual int WorldBossAutoLogOut { get; set; } // seconds for which the result is shown
    [Index(142)] public virtual int WorldBossJoinLevel { get; set; }
    [Index(143)] public virtual int brokenItemRestoreRank { get; set; }
    [Index(144)] public virtual int brokenItemRestoreWeaponEnchantNum { get; set; }
    [Index(145)] public virtual int brokenItemRestoreArmorEnchantNum { get; set; }
    [Index(146)] public virtual int brokenItemRestoreAccessoryEnchantNum { get; set; }
    [Index(147)] public virtual int brokenItemRestoreShardEnchantNum { get; set; }
    [Index(148)] public virtual int GuildTeleportCost { get; set; } // gold, multiplied by the sum of both members' levels
    [Index(149)] public virtual int GuildTeleportCoolTime { get; set; }
    [Index(150)] public virtual long mythSkillChangePrice { get; set; }
    [Index(151)] public virtual int CraftMaxTryCount { get; set; } // limit of items in one request, 0 for none
    /// <summary>
    /// Costume limits for IsSpecialEnchant, used as a pair like those of weapons and armor although
    /// they are declared apart from them.
    /// </summary>
    [Index(152)] public virtual int enchantSpecialCostumeRank { get; set; }
    [Index(153)] public virtual int enchantSpecialCostumeEnchantNum { get; set; }
    [Index(154)] public virtual int costumeEnchantMaxNum { get; set; }
    [Index(155)] public virtual int costumeMixSpecialCostumeRank { get; set; }
    [Index(156)] public virtual int wishSpecialItemRank { get; set; }
    [Index(157)] public virtual int MaxShardEnchantStep { get; set; }
    [Index(158)] public virtual int MaxAccEnchantStep { get; set; }
    [Index(159)] public virtual int MaxItemEnchantStep { get; set; }

    /// <summary>Whether an item's enchant level is high enough to be announced to everyone.</summary>
    public bool IsSpecialEnchant(ItemData row)
    {
        // The first kind that matches decides the result. A weapon that misses the weapon limits
        // returns false at once and is not measured against the limits of another kind, so the
        // order of these tests matters only for an item that counts as two kinds.
        if (row.IsWeapon())
            return Reaches(enchantSpecialWeaponItemRank, enchantSpecialWeaponEnchantNum);
        if (row.IsArmor())
            return Reaches(enchantSpecialArmorItemRank, enchantSpecialArmorEnchantNum);
        if (row.IsAccessory())
            return Reaches(enchantSpecialAccessoryItemRank, enchantSpecialAccessoryEnchantNum);
        if (row.IsShard())
            return Reaches(enchantSpecialShardItemRank, enchantSpecialShardEnchantNum);
        // Costumes come last, and an item of none of the five kinds ends here with false, whatever
        // its grade and enchant level.
        return row.IsCostume() && Reaches(enchantSpecialCostumeRank, enchantSpecialCostumeEnchantNum);

        // With limits of grade 4 and level 7, an item of grade 4 at level 7 passes, while grade 5
        // at level 6 fails because a higher grade does not make up for a missing level. Limits of
        // 0 let through any item of the kind whose grade and level are not negative.
        bool Reaches(int rank, int level) => row.itemRank >= rank && row.enchantNum >= level;
    }

    /// <summary>Returns the experience bonus of a party. Only parties of 2 to 4 members have one.</summary>
    public short GetPartyBonusExp(int memberCount) => memberCount switch
    {
        2 => partyExp2,
        3 => partyExp3,
        4 => partyExp4,
        _ => 0,
    };

    /// <summary>Returns the itemIds of the currencies that must exist.</summary>
    public IEnumerable<int> GetCurrencyItemId()
    {
        // The ids are produced one by one while the caller loops, so each is read from its
        // property at that moment. An id of 0 is not skipped: CheckCurrencyItem looks it up like
        // any other and reports it if no such item exists. A new currency must be added here to be
        // included in that check.
        yield return goldItemId;
        yield return cashItemId;
        yield return expItemId;
        yield return raidPointItemId;
        yield return skillPointItemId;
        yield return mileageItemId;
        yield return tutorialTicketItemId;
    }

    /// <summary>Overrides the server-specific constants.</summary>
    public void SetCustomizedConfigConstant(CustomizedConfigConstant config)
    {
        // Copies all seven values without testing them, so a 0 in the given set replaces the
        // current value and does not mean "keep". A property added to CustomizedConfigConstant
        // also needs a line here and one in CreateDefaultConfigConstant, or servers would keep the
        // value of the previous set.
        monsterExpIncreaseRate = config.monsterExpIncreaseRate;
        zoneQuestExpIncreaseRate = config.zoneQuestExpIncreaseRate;
        dropRateIncreaseRate = config.dropRateIncreaseRate;
        deathPenaltyExpRate = config.deathPenaltyExpRate;
        deathPenaltyDebuff = config.deathPenaltyDebuff;
        expRestoreCost = config.expRestoreCost;
        expRestoreCount = config.expRestoreCount;
    }

    /// <summary>
    /// Saves the current seven values in a new object. They are plain numbers, so later overrides
    /// of this object do not reach the copy. It must be called before the first override, as
    /// LoaderConfigConstant.Read does; called afterwards, it would save the overridden values as
    /// the defaults, and normal servers could not get theirs back.
    /// </summary>
    public CustomizedConfigConstant CreateDefaultConfigConstant() => new()
    {
        monsterExpIncreaseRate = monsterExpIncreaseRate,
        zoneQuestExpIncreaseRate = zoneQuestExpIncreaseRate,
        dropRateIncreaseRate = dropRateIncreaseRate,
        deathPenaltyExpRate = deathPenaltyExpRate,
        deathPenaltyDebuff = deathPenaltyDebuff,
        expRestoreCost = expRestoreCost,
        expRestoreCount = expRestoreCount,
    };
}
