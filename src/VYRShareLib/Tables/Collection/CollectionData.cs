namespace VYRShareLib;

/// <summary>An entry of the collection book: items to get or monsters to kill, and the permanent status effect for completing it.</summary>
[TableRecord]
public partial class CollectionData
{
    [Index(0)] public virtual int id { get; set; }
    [Index(1)] public virtual eCollectionType collectionType { get; set; }
    [Index(2)] public virtual int subType { get; set; } // area, for a monster collection
    [Index(3)] public virtual int[]? collectionId { get; set; } // itemIds or characterIds of monsters
    [Index(4)] public virtual eCollectionCompleteType completeType { get; set; }
    [Index(5)] public virtual int completeValue { get; set; }
    [Index(6), RefersTo("RewardData.rewardGroupId")] public virtual int rewardId { get; set; } // 0 for none
    [Index(7), RefersTo("StatusEffect.id")] public virtual int statusEffectId { get; set; } // 0 for none
    [Index(8)] public virtual string? iconPath { get; set; }
    [Index(9), RefersTo("CollectionLocateInfo.locationID")] public virtual int locationInfoID { get; set; }

    /// <summary>The first item of an item collection, which represents the collection. Null for monster collections.</summary>
    [JsonIgnore] public ItemData? TargetItem => collectionType == eCollectionType.Item && collectionId is [var first, ..] ? DataManager.Instance.GetItemData(first) : null;

    [JsonIgnore] public StatusEffect? Bonus => statusEffectId > 0 ? DataManager.Instance.GetStatusEffect(statusEffectId) : null;

    /// <summary>Returns the quest objective that completing this collection advances. False if there is none.</summary>
    public bool GetQuestInfo(out eQuestType type, out int completeId)
    {
        type = eQuestType.None;
        completeId = 0;
        if (completeType == eCollectionCompleteType.KillMonster)
        {
            type = eQuestType.CollectionMonsterKillComplete;
            completeId = subType;
        }
        else if (completeType == eCollectionCompleteType.GetItem && collectionId is [var firstItemId, ..] && DataManager.Instance.GetItemData(firstItemId) is { } item)
        {
            type = QuestTypeOf(item);
            completeId = item.itemRank; // these quests ask for a rank of items
        }
        return type != eQuestType.None;
    }

    static eQuestType QuestTypeOf(ItemData item)
    {
        if (item.IsWeapon())
            return eQuestType.CollectionItemWeaponGetComplete;
        if (item.IsArmor())
            return eQuestType.CollectionItemArmorGetComplete;
        if (item.IsAccessory())
            return eQuestType.CollectionItemAccessoryGetComplete;
        return item.IsCostume() ? eQuestType.CollectionItemCostumeGetComplete : eQuestType.None;
    }
}
