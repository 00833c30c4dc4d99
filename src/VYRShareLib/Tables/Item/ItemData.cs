namespace VYRShareLib;

/// <summary>One kind of item: what it is, who may use it, what it costs and which tables it belongs to.</summary>
[TableRecord]
public partial class ItemData
{
    [Index(1)] public virtual int itemId { get; set; }
    [Index(2)] [TextKey] public virtual string? itemName { get; set; }
    [Index(3)] public virtual eItemType itemType { get; set; }
    [Index(4)] public virtual short itemLevel { get; set; } // character level needed to use it
    [Index(5)] public virtual short itemRank { get; set; } // an eItemGrade
    [Index(6)] public virtual int itemSkill { get; set; } // skill unit; for the myth grade the group of its skills
    [Index(7)] public virtual eItemStackType stackType { get; set; }
    [Index(8)] public virtual long maxStack { get; set; } // 0 for items that do not stack
    [Index(9)] public virtual eItemUseType useType { get; set; }
    [Index(10)] public virtual int useDelay { get; set; } // milliseconds
    [Index(11)] public virtual short useDelayGroup { get; set; } // above 0 shares the delay with the group
    [Index(12)] public virtual eEquipSlot equipSlot { get; set; }
    [Index(13)] public virtual eEquipHand equipHand { get; set; }
    [Index(14)] public virtual short equipClassType { get; set; } // bits of classes, 255 for all
    [Index(15)] public virtual byte useBulletCount { get; set; } // bullets a shot takes while this is the main weapon
    [Index(16)] public virtual int expGroup { get; set; }
    [Index(17)] public virtual int setItemGroup { get; set; }
    [Index(18)] public virtual int mixGroup { get; set; }
    [Index(19)] public virtual bool isEnchantable { get; set; }
    [Index(20)] public virtual int enchantRateGroup { get; set; }
    [Index(21)] public virtual eItemBless isBlessed { get; set; } // for enchant scrolls
    [Index(22)] public virtual short enchantNum { get; set; } // the enchant level that this row stands for
    [Index(23)] public virtual int enchantGroup { get; set; } // the same for one item at all its enchant levels
    [Index(24)] public virtual int raceEffectGroup { get; set; }
    [Index(25)] public virtual bool isPeriod { get; set; }
    [Index(26)] public virtual int periodValue { get; set; }
    [Index(27)] public virtual byte isMoveType { get; set; } // bit 0 may go to the account, bit 1 to others
    [Index(28)] public virtual byte notSell { get; set; } // 1 is never bought by shops
    [Index(29)] public virtual int defaultPrice { get; set; }
    [Index(30)] public virtual bool itemPkDrop { get; set; }
    [Index(31)] public virtual int restorePrice { get; set; }
    [Index(32)] public virtual int salvagePrice { get; set; }
    [Index(33)] public virtual int salvageGroup { get; set; }
    [Index(34)] public virtual bool isReforge { get; set; }
    [Index(35)] public virtual int reforgeGroupId { get; set; }
    [Index(36)] public virtual int itemGroup { get; set; }
    [Index(37)] public virtual byte isQuickSlotUse { get; set; } // 1 may go there
    [Index(38)] public virtual byte isAutoUse { get; set; } // 1 may be used by itself
    [Index(39)] public virtual int petId { get; set; }
    [Index(40)] public virtual int etcValue { get; set; } // depends on the kind; 1 on a weapon makes it an extended one
    [Index(41)] public virtual int modelId { get; set; }
    [Index(42)] public virtual string? prefab { get; set; }
    [Index(43)] [TextKey] public virtual string? description { get; set; }
    [Index(44)] public virtual int effectId { get; set; }
    [Index(45)] public virtual int useEffectId { get; set; }
    [Index(46)] public virtual string? icon { get; set; }
    [Index(47)] public virtual bool getPopup { get; set; }
    [Index(48)] public virtual int dropEffect { get; set; }
    [Index(49)] public virtual int itemGetInfoGroup { get; set; }
    [Index(50)] public virtual int ItemCategory { get; set; }
    [Index(51)] public virtual int cashPrice { get; set; } // shown beside the price unless 0
    [Index(52)] public virtual ItemBattleStat? battleStat { get; set; }
    [Index(53)] public virtual DateTime validDate { get; set; } // no date means always
    [Index(54)] public virtual int durationTime { get; set; } // seconds from when it is obtained, 0 without end
    [Index(55)] public virtual int maxLv { get; set; }

    /// <summary>May go to other players.</summary>
    public bool isTrade => (isMoveType & 2) != 0;

    public bool IsMythGrade() => itemRank == (int)eItemGrade.Myth;
}
