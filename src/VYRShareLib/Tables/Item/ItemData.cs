namespace VYRShareLib;

/// <summary>One kind of item: what it is, who may use it, what it costs and which tables it belongs to.</summary>
[TableRecord]
public partial class ItemData
{
    [Index(1)] public virtual int itemId { get; set; }
    [Index(2), TextKey] public virtual string? itemName { get; set; }
    [Index(3)] public virtual eItemType itemType { get; set; }
    [Index(4)] public virtual short itemLevel { get; set; } // character level needed to use it
    [Index(5)] public virtual short itemRank { get; set; } // an eItemGrade
    [Index(6)] public virtual int itemSkill { get; set; } // a skill unit; for myth items a group of skills
    [Index(7)] public virtual eItemStackType stackType { get; set; }
    [Index(8)] public virtual long maxStack { get; set; } // 0 for items that do not stack
    [Index(9)] public virtual eItemUseType useType { get; set; }
    [Index(10)] public virtual int useDelay { get; set; } // milliseconds
    [Index(11)] public virtual short useDelayGroup { get; set; } // items with the same value above 0 share the delay
    [Index(12)] public virtual eEquipSlot equipSlot { get; set; }
    [Index(13)] public virtual eEquipHand equipHand { get; set; }
    [Index(14)] public virtual short equipClassType { get; set; } // bits of classes, 255 for all
    [Index(15)] public virtual byte useBulletCount { get; set; } // bullets a shot takes while this is the main weapon
    [Index(16)] public virtual int expGroup { get; set; }
    [Index(17), RefersTo("SetItemGroupData.setItemGroup")] public virtual int setItemGroup { get; set; }
    [Index(18)] public virtual int mixGroup { get; set; }
    [Index(19)] public virtual bool isEnchantable { get; set; }
    [Index(20), RefersTo("EnchantRateData.enchantRateGroup")] public virtual int enchantRateGroup { get; set; }
    [Index(21)] public virtual eItemBless isBlessed { get; set; } // for enchant scrolls
    [Index(22)] public virtual short enchantNum { get; set; } // the enchant level that this row stands for
    [Index(23)] public virtual int enchantGroup { get; set; } // rows with the same value are one item at its different enchant levels
    [Index(24), RefersTo("RaceEffectGroup.raceEffectGroupId")] public virtual int raceEffectGroup { get; set; }
    [Index(25)] public virtual bool isPeriod { get; set; }
    [Index(26)] public virtual int periodValue { get; set; }
    [Index(27)] public virtual byte isMoveType { get; set; } // bit 0 allows transfers within the account, bit 1 to other players
    [Index(28)] public virtual byte notSell { get; set; } // 1 cannot be sold to shops
    [Index(29)] public virtual int defaultPrice { get; set; }
    [Index(30)] public virtual bool itemPkDrop { get; set; }
    [Index(31)] public virtual int restorePrice { get; set; }
    [Index(32)] public virtual int salvagePrice { get; set; }
    [Index(33), RefersTo("SalvageData.salvageGroup")] public virtual int salvageGroup { get; set; }
    [Index(34)] public virtual bool isReforge { get; set; }
    [Index(35), RefersTo("ReforgeGroupData.reforgeGroupId")] public virtual int reforgeGroupId { get; set; }
    [Index(36)] public virtual int itemGroup { get; set; }
    [Index(37)] public virtual byte isQuickSlotUse { get; set; } // 1 can be put into quick slots
    [Index(38)] public virtual byte isAutoUse { get; set; } // 1 can be used automatically
    [Index(39), RefersTo("PetData.id")] public virtual int petId { get; set; }
    [Index(40)] public virtual int etcValue { get; set; } // depends on itemType; 1 marks an extended weapon
    [Index(41), RefersTo("ModelDataBase.modelId")] public virtual int modelId { get; set; }
    [Index(42)] public virtual string? prefab { get; set; }
    [Index(43), TextKey] public virtual string? description { get; set; }
    [Index(44), RefersTo("EffectData.id")] public virtual int effectId { get; set; }
    [Index(45), RefersTo("EffectData.id")] public virtual int useEffectId { get; set; }
    [Index(46)] public virtual string? icon { get; set; }
    [Index(47)] public virtual bool getPopup { get; set; }
    [Index(48), RefersTo("EffectData.id")] public virtual int dropEffect { get; set; }
    [Index(49), RefersTo("ItemGetInfoData.itemGetInfoGroupId")] public virtual int itemGetInfoGroup { get; set; }
    [Index(50)] public virtual int ItemCategory { get; set; }
    [Index(51)] public virtual int cashPrice { get; set; } // shown beside the price unless 0
    [Index(52)] public virtual ItemBattleStat? battleStat { get; set; }
    [Index(53)] public virtual DateTime validDate { get; set; } // no date means always valid
    [Index(54)] public virtual int durationTime { get; set; } // seconds from when it is obtained, 0 without end
    [Index(55)] public virtual int maxLv { get; set; }

    static readonly Stat defaultStat = new();
    Stat? _stat;

    /// <summary>Returns the gold that merchants pay for the given number of pieces.</summary>
    public long GetSellPrice(long count = 1) => defaultPrice * count;

    public bool IsWeapon() => itemType is >= eItemType.__Weapon__ and < eItemType.__Weapon_MAX__;
    [PublicAPI] public bool IsTwoHandWeapon() => itemType is > eItemType.__TwoHandWeapon__ and < eItemType.__TwoHandWeapon_MAX__;
    public bool IsArmor() => itemType is >= eItemType.__Defense__ and < eItemType.__Defense_MAX__;
    public bool IsAccessory() => itemType is >= eItemType.__Accessory__ and < eItemType.__Accessory_MAX__;
    public bool IsRide() => itemType == eItemType.ride;
    public bool IsCostume() => itemType == eItemType.costume;
    public bool IsShard() => itemType is >= eItemType.__Shard__ and < eItemType.__Shard_MAX__;
    public bool IsConsumeItem() => itemType is >= eItemType.__Consume__ and < eItemType.__Consume_MAX__;
    public bool IsMoney() => itemType is > eItemType.__Money__ and < eItemType.__Money_MAX__;
    [PublicAPI] public bool IsMaterial() => itemType is > eItemType.__Material__ and < eItemType.__Material_MAX__;
    public bool IsHealingPotion() => itemType == eItemType.HealingPotion;
    [PublicAPI] public bool IsBuff() => itemType == eItemType.buff;
    [PublicAPI] public bool IsRena() => IsBuff() && itemSkill is 30 or 31;
    public bool IsPackage() => itemType == eItemType.package;
    public bool IsRaceDmgBullet() => itemType == eItemType.raceDmg;
    [PublicAPI] public bool IsTeleportScroll() => itemType == eItemType.teleportScroll;
    public bool IsGamble() => itemType == eItemType.gamble;
    public bool IsBackpackExtend() => itemType == eItemType.backpackExtend;
    [PublicAPI] public bool IsIndulgence() => itemType == eItemType.Indulgence;
    [PublicAPI] public bool IsMoveSpeed() => itemType == eItemType.moveSpeed;
    [PublicAPI] public bool IsAttackSpeed() => itemType == eItemType.attackSpeed;
    public bool IsBonusPackage() => itemType == eItemType.bonusPackage;
    public bool IsGold() => itemType == eItemType.gold;
    public bool IsCash() => itemType == eItemType.cash;
    [PublicAPI] public bool IsMileage() => itemType == eItemType.mileage;
    public bool IsExp() => itemType == eItemType.exp;
    [PublicAPI] public bool IsTutorialTicket() => itemType == eItemType.tutorialTicket;
    [PublicAPI] public bool IsRaidPoint() => itemType == eItemType.raidPoint;
    [PublicAPI] public bool IsContribute() => itemType == eItemType.contributePoint;
    [PublicAPI] public bool IsManorDelivery() => itemType == eItemType.manorDelivery;
    public bool IsItemEnchantScroll() => itemType is eItemType.weaponEnchantScroll or eItemType.armourEnchantScroll or eItemType.accessoryEnchantScroll;
    public bool IsShardEnchantScroll() => itemType == eItemType.shardEnchantScroll;
    public bool IsReforgeStone() => itemType == eItemType.reforgeStone;
    [PublicAPI] public bool IsRetreatStone() => itemType == eItemType.retreatStone;
    public bool IsRevivalScroll() => itemType == eItemType.revivalScroll;
    [PublicAPI] public bool IsZoneMoveScroll() => itemType == eItemType.zoneMoveScroll;
    [PublicAPI] public bool IsShardRankUp() => itemType == eItemType.shardRankUpStone;
    public bool IsCraftItem() => itemType == eItemType.craftItem;
    public bool IsNameTicket() => itemType == eItemType.normalItem && IsUseItem();
    public bool IsReforgeEnchantScroll() => itemType == eItemType.reforgeEnchant;

    public bool IsScrollItem() => itemType is eItemType.teleportScroll or eItemType.zoneMoveScroll or eItemType.shardRankUpStone
        or (>= eItemType.weaponEnchantScroll and <= eItemType.protectEnchantstone)
        or eItemType.petSummonStone or eItemType.petAwakenStone or eItemType.reforgeEnchant;

    /// <summary>Whether the item counts as a consumable, such as a potion, scroll, stone or package.</summary>
    [PublicAPI]
    public bool IsPotionAndScroll() => itemType is eItemType.HealingPotion or eItemType.buff or eItemType.package or eItemType.raceDmg
        or eItemType.teleportScroll or eItemType.teleportSlotExtend or eItemType.moveSpeed or eItemType.attackSpeed
        or eItemType.weaponEnchantScroll or eItemType.armourEnchantScroll or eItemType.accessoryEnchantScroll or eItemType.shardEnchantScroll
        or eItemType.AncientTabletStudyStone or eItemType.reforgeStone or eItemType.unreforgeStone or eItemType.protectEnchantstone
        or eItemType.retreatStone or eItemType.revivalScroll or eItemType.zoneMoveScroll or eItemType.shardRankUpStone or eItemType.reforgeEnchant;

    public bool IsEquip() => equipSlot is > eEquipSlot.None and < eEquipSlot.MaxItemEquip;

    /// <summary>Whether the item can be locked, as all equipment can.</summary>
    public bool IsLock() => IsEquip();

    public bool IsTwoHanded() => equipSlot == eEquipSlot.WeaponTwo;
    public bool IsRightHand() => equipHand == eEquipHand.Right;
    public bool IsDualWeapon() => equipHand == eEquipHand.Dual;
    public bool IsExtendWeapon() => equipHand != eEquipHand.None && etcValue == 1;
    [PublicAPI] public bool IsUseOtherHands() => false;
    public bool IsUseItem() => useType == eItemUseType.Self;
    public bool isDelayGroup => useDelayGroup > 0;
    public bool IsBlessedEnchantScroll() => isBlessed == eItemBless.Bless;
    public bool IsCursedEnchantScroll() => isBlessed == eItemBless.Cursed;
    public bool IsProtectedEnchantScroll() => isBlessed == eItemBless.Indestructible;
    [PublicAPI] public bool IsPKDrop() => itemPkDrop;

    /// <summary>Whether the item is bound to its character.</summary>
    public bool isBelong => isMoveType == 0;

    /// <summary>Whether the item can be transferred to other characters of the account.</summary>
    public bool isAccount => (isMoveType & 1) != 0;

    /// <summary>Whether the item can be transferred to other players.</summary>
    public bool isTrade => (isMoveType & 2) != 0;

    public bool isAll => (isMoveType & 3) == 3;
    public bool IsQuickSlotUse() => isQuickSlotUse == 1;
    public bool IsQuickSlotAutoUse() => isAutoUse == 1;
    public bool HasGetInfo() => itemGetInfoGroup != 0;
    public bool IsSetItem() => setItemGroup > 0;
    public bool IsReforgeable() => isReforge && reforgeGroupId != 0;
    public bool IsSalvageable() => salvageGroup != 0 && stackType == eItemStackType.NotStackable;

    /// <summary>Whether <see cref="validDate"/> is set. Files without the member give 1970-01-01, which counts as not set.</summary>
    public bool IsValidDateSet() => validDate != default && validDate != DateTime.UnixEpoch;

    public bool IsDurationTimeSet() => durationTime != 0;
    public bool IsMythGrade() => itemRank == (int)eItemGrade.Myth;
    public bool IsMythGradeWeapon() => IsMythGrade() && IsWeapon();

    /// <summary>Whether an item is of myth grade. False for unknown ids.</summary>
    public static bool IsMythGrade(int itemId) => DataManager.Instance.GetItemData(itemId)?.IsMythGrade() == true;

    public eShardType GetShardType() => equipSlot is >= eEquipSlot.FireShard and <= eEquipSlot.GrowShard
        ? eShardType.Fire + (equipSlot - eEquipSlot.FireShard)
        : eShardType.None;

    /// <summary>The most items that one slot of a bag holds.</summary>
    public long MostInStack => stackType == eItemStackType.NotStackable ? 1 : Math.Max(1, maxStack);

    /// <summary>Whether new items join an existing stack. Items with a lifetime of their own do not.</summary>
    public bool JoinsStacks => stackType == eItemStackType.Stackable && !isPeriod && durationTime == 0;

    /// <summary>Returns the delay in seconds.</summary>
    public float GetUseDelay() => useDelay * 0.001f;

    [PublicAPI] public short GetUseDelayGroup() => useDelayGroup;
    [PublicAPI] public ItemUseDelayData GetUseDealyInfo() => new() { delayGroup = useDelayGroup, delayTime = GetUseDelay() };
    public int GetSetItemGroup() => setItemGroup;
    public void SetPrefab() => prefab = "";

    /// <summary>Returns the stats that the item gives to its wearer. The object is shared: never change it.</summary>
    public Stat GetStat()
    {
        if (_stat != null)
            return _stat;
        if (battleStat == null)
            return defaultStat;
        var stat = new Stat();
        InitStat(ref stat, battleStat);
        _stat = stat;
        return stat;
    }

    public int GetStat(eStat type) => GetStat().GetStat(type);

    /// <summary>Returns the middle of the weapon's damage range.</summary>
    public int GetDmgAvr()
    {
        var stat = GetStat();
        return stat.GetStat(eStat.Dmg) + (stat.GetStat(eStat.DmgMin) + stat.GetStat(eStat.DmgMax)) / 2;
    }

    public void InitStat(ref Stat stat, ItemBattleStat battle)
    {
        stat.SetStat(eStat.Str, battle.STR);
        stat.SetStat(eStat.Dex, battle.DEX);
        stat.SetStat(eStat.Con, battle.CON);
        stat.SetStat(eStat.Int, battle.INT);
        stat.SetStat(eStat.Luk, battle.LUK);
        stat.SetStat(eStat.HitRate, battle.hitRate);
        stat.SetStat(eStat.CriRate, battle.criRate);
        stat.SetStat(eStat.CriDodRate, battle.criDodRate);
        stat.SetStat(eStat.DodRate, battle.dodRate);
        stat.SetStat(eStat.hDodRate, battle.hDodRate);
        stat.SetStat(eStat.Dmg, battle.dmg);
        stat.SetStat(eStat.DmgMin, battle.dmgMin);
        stat.SetStat(eStat.DmgMax, battle.dmgMax);
        stat.SetStat(eStat.CriDmg, battle.criDmg);
        stat.SetStat(eStat.PVPDmg, battle.pvpDmg);
        stat.SetStat(eStat.ArmorPierceDmg, battle.armorPierceDmg);
        stat.SetStat(eStat.Def, battle.def);
        stat.SetStat(eStat.CriDef, battle.criDef);
        stat.SetStat(eStat.hDef, battle.hDef);
        stat.SetStat(eStat.PVPDef, battle.pvpDef);
        stat.SetStat(eStat.MoveSpeedPer, battle.moveSpeedPer);
        stat.SetStat(eStat.ShockDmg, battle.shockDmg);
        stat.SetStat(eStat.ShockDef, battle.shockDef);
        stat.SetStat(eStat.ReduceDmg, battle.reduceDmg);
        stat.SetStat(eStat.ReduceSkillDmg, battle.reduceSkillDmg);
        stat.SetStat(eStat.HpMax, battle.maxHp);
        stat.SetStat(eStat.HPRegen, battle.HPRegen);
        stat.SetStat(eStat.ImmuneBleed, battle.immuneBleed);
        stat.SetStat(eStat.ImmunePoison, battle.immunePoison);
        stat.SetStat(eStat.ImmuneBurn, battle.immuneBurn);
        stat.SetStat(eStat.ImmuneStun, battle.immuneStun);
        stat.SetStat(eStat.ImmuneHold, battle.immuneHold);
        stat.SetStat(eStat.DecreaseBleed, battle.decreaseBleed);
        stat.SetStat(eStat.DecreasePoison, battle.decreasePoison);
        stat.SetStat(eStat.DecreaseBurn, battle.decreaseBurn);
        stat.SetStat(eStat.DecreaseStun, battle.decreaseStun);
        stat.SetStat(eStat.DecreaseHold, battle.decreaseHold);
        stat.SetStat(eStat.AtkRange, battle.attackRange);
        stat.SetStat(eStat.AtkSpeedPer, battle.attSpd);
        stat.SetStat(eStat.DropRateBonusPer, battle.dropRateBonusPer);
        stat.SetStat(eStat.ExpBonusPer, battle.expBonusPer);
        stat.SetStat(eStat.GoldBonusPer, battle.goldBonusPer);
        stat.SetStat(eStat.PotionRegen, battle.potionRegen);
        stat.SetStat(eStat.PotionRegenPer, battle.potionRegenPer);
        // Race effects have stats of their own, which are not among those above.
        if (raceEffectGroup != 0)
            foreach (var effect in DataManager.Instance.loaderItem.GetRaceEffectGroup(raceEffectGroup) ?? [])
                stat.SetStat(effect.statType, effect.statValue);
    }
}
