namespace VYRShareLib;

/// <summary>What quests, dungeons and events give: numbered groups of rewards, some for certain classes only.</summary>
[TableRecord]
public partial class LoaderReward : BaseLoader
{
    MultiMap<RewardData> _rewardDataMap = new();

    [Index(0)] public virtual Dictionary<int, List<RewardData>>? rewardSerialized { get; set; }
    [Index(1)] public virtual Dictionary<int, List<WorldBossReward>>? _worldBossRewardDict { get; set; }
    [Index(2)] public virtual Dictionary<int, List<WorldBossRewardGroup>>? _worldBossRewardGroupDict { get; set; }

    public override void Read(string dataFilePath)
    {
        _rewardDataMap = ConvertToMultiMap(GetDataGroups(dataFilePath + "/GameData/Reward.json", "RewardData", (RewardData row) => row.rewardGroupId));
        var bosses = dataFilePath + "/GameData/WorldBossReward.json";
        _worldBossRewardDict = GetDataGroups(bosses, "WorldBossReward", (WorldBossReward row) => row.Group, optional: true);
        _worldBossRewardGroupDict = GetDataGroups(bosses, "WorldBossRewardGroup", (WorldBossRewardGroup row) => row.WorldBossRewardGroupID, optional: true);
    }

    public override void OnMultiMapSerialize() => rewardSerialized = _rewardDataMap.GetMapDict();

    public override void OnMultiMapDeserialize()
    {
        _rewardDataMap = ConvertToMultiMap(rewardSerialized);
        rewardSerialized = null;
    }

    /// <summary>The marks of rewards that a class receives.</summary>
    public List<eCharacterClassType> GetCheckCharacterClassType(eCharacterClassType characterClass) => GetClassMarks(characterClass);

    /// <summary>The rewards of the group for the class. A group without any rewards gives a single null.</summary>
    public IEnumerable<RewardData?> GetReward(int rewardGroupId, eCharacterClassType characterClass)
    {
        if (!_rewardDataMap.ContainsKey(rewardGroupId))
        {
            yield return null;
            yield break;
        }
        var classes = GetCheckCharacterClassType(characterClass);
        foreach (var row in _rewardDataMap[rewardGroupId])
        {
            if (classes.Contains(row.rewardClass))
                yield return row;
        }
    }

    /// <summary>Adds the gold of the group to the sum and its other items to the list.</summary>
    public void GetReward(int rewardGroupId, eCharacterClassType charClass, ref long rewardGold, ref List<ItemIdCountPair> reward)
    {
        var goldItemId = DataManager.Instance.GetConfigConstatant().goldItemId;
        foreach (var row in GetRewardArraybyType(rewardGroupId, charClass, eRewardType.Item))
        {
            if (row.rewardId == goldItemId)
                rewardGold += row.rewardCount;
            else
                reward.Add(row.GetItemIdCountPair());
        }
    }

    public RewardData? GetRewardFirst(int rewardGroupId, eCharacterClassType characterClass) => GetReward(rewardGroupId, characterClass).FirstOrDefault();

    /// <summary>The first reward, when it is an item.</summary>
    public Item? GetRewardItem(int rewardGroupId, eCharacterClassType characterClass) =>
        GetRewardFirst(rewardGroupId, characterClass) is { rewardType: eRewardType.Item } row ? new Item { itemId = row.rewardId, count = row.rewardCount } : null;

    public RewardData[] GetRewardArray(int rewardGroupId, eCharacterClassType characterClass) => [.. GetReward(rewardGroupId, characterClass).OfType<RewardData>()];

    public RewardData[] GetRewardArraybyType(int rewardGroupId, eCharacterClassType myClass, eRewardType rewardType) =>
        [.. GetReward(rewardGroupId, myClass).OfType<RewardData>().Where(row => row.rewardType == rewardType)];

    /// <summary>Whether money was asked for and the item is some.</summary>
    public bool IsIncludeType(ItemData? itemData, eItemType itemType) =>
        itemType == eItemType.__Money__ && itemData?.IsMoney() == true;

    /// <summary>The items of the group with their counts: only the money when baseItem is set, else only the rest.</summary>
    public ItemData?[] GetRewardItemArraybyType(int rewardGroupId, out int[] countArray, eCharacterClassType myClass, eItemType itemType, bool baseItem)
    {
        var rows = ItemRows(rewardGroupId, myClass).Where(row => IsIncludeType(row.Item, itemType) == baseItem).ToArray();
        countArray = [.. rows.Select(row => row.Row.rewardCount)];
        return [.. rows.Select(row => row.Item)];
    }

    public int GetGold(int rewardGroupId, eCharacterClassType myClass) => FindCount(rewardGroupId, myClass, eItemType.gold);
    public int GetExp(int rewardGroupId, eCharacterClassType myClass) => FindCount(rewardGroupId, myClass, eItemType.exp);

    int FindCount(int rewardGroupId, eCharacterClassType myClass, eItemType itemType) =>
        ItemRows(rewardGroupId, myClass).FirstOrDefault(row => row.Item?.itemType == itemType).Row?.rewardCount ?? 0;

    /// <summary>The number of rewards that go into the bag.</summary>
    /// <param name="currencyItem">without effect: currencies never count</param>
    public int GetRewardGroupItemCount(int rewardGroupId, eCharacterClassType characterClass, bool currencyItem) =>
        ItemRows(rewardGroupId, characterClass).Count(row => IsBagItem(row.Item));

    /// <summary>How many slots of the bag the group may need when it is given so many times.</summary>
    public long GetRewardGroupItemRequiredSpace(int rewardGroupId, eCharacterClassType characterClass, long rewardGroupCount, bool currencyItem)
    {
        long slots = 0;
        foreach (var (row, item) in ItemRows(rewardGroupId, characterClass))
        {
            if (!IsBagItem(item))
                continue;
            slots += SlotsFor(item!, rewardGroupCount * row.rewardCount);
        }
        return slots;
    }

    static long SlotsFor(ItemData item, long count)
    {
        if (item.stackType != eItemStackType.Stackable)
            return count;
        // A full stack counts one more: the server asks for the same.
        return item.maxStack == 0 ? 1 : count / item.maxStack + 1;
    }

    static bool IsBagItem(ItemData? item) => item != null && !DataManager.Instance.loaderConstatant.CheckCurrencyItemType(item);

    /// <summary>The rewards with their items. The numbers of buffs, skills and awakenings are no items.</summary>
    IEnumerable<(RewardData Row, ItemData? Item)> ItemRows(int rewardGroupId, eCharacterClassType characterClass) =>
        GetReward(rewardGroupId, characterClass).OfType<RewardData>()
            .Where(row => row.rewardType is not (eRewardType.Buff or eRewardType.Skill or eRewardType.CharacterAwaken))
            .Select(row => (row, GetItemData_inner(row.rewardId)));

    public List<WorldBossReward>? GetWorldBossRewardCondition(int groupId) => _worldBossRewardDict?.GetValueOrDefault(groupId);
    public List<WorldBossRewardGroup>? GetWorldBossRewardGroup(int groupId) => _worldBossRewardGroupDict?.GetValueOrDefault(groupId);
}
