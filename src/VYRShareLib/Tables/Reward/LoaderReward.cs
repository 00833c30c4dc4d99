namespace VYRShareLib;

/// <summary>The rewards of quests, dungeons and events, in groups. Some are for certain classes only.</summary>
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

    /// <summary>Returns the values of <see cref="RewardData.rewardClass"/> that include the given class.</summary>
    public List<eCharacterClassType> GetCheckCharacterClassType(eCharacterClassType characterClass) => GetClassMarks(characterClass);

    /// <summary>Returns the rewards of the group for the class. A group without any rewards gives a single null, which callers must skip.</summary>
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
    [PublicAPI]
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

    /// <summary>Returns the first reward if it is an item.</summary>
    public Item? GetRewardItem(int rewardGroupId, eCharacterClassType characterClass) =>
        GetRewardFirst(rewardGroupId, characterClass) is { rewardType: eRewardType.Item } row ? new Item { itemId = row.rewardId, count = row.rewardCount } : null;

    public RewardData[] GetRewardArray(int rewardGroupId, eCharacterClassType characterClass) => [.. GetReward(rewardGroupId, characterClass).OfType<RewardData>()];

    public RewardData[] GetRewardArraybyType(int rewardGroupId, eCharacterClassType myClass, eRewardType rewardType) =>
        [.. GetReward(rewardGroupId, myClass).OfType<RewardData>().Where(row => row.rewardType == rewardType)];

    /// <summary>Whether <paramref name="itemType"/> is __Money__ and the item is money.</summary>
    public bool IsIncludeType(ItemData? itemData, eItemType itemType) =>
        itemType == eItemType.__Money__ && itemData?.IsMoney() == true;

    /// <summary>Returns the items of the group with their counts: only money if <paramref name="baseItem"/> is true, else all others.</summary>
    public ItemData?[] GetRewardItemArraybyType(int rewardGroupId, out int[] countArray, eCharacterClassType myClass, eItemType itemType, bool baseItem)
    {
        var rows = ItemRows(rewardGroupId, myClass).Where(row => IsIncludeType(row.Item, itemType) == baseItem).ToArray();
        countArray = [.. rows.Select(row => row.Row.rewardCount)];
        return [.. rows.Select(row => row.Item)];
    }

    [PublicAPI] public int GetGold(int rewardGroupId, eCharacterClassType myClass) => FindCount(rewardGroupId, myClass, eItemType.gold);
    [PublicAPI] public int GetExp(int rewardGroupId, eCharacterClassType myClass) => FindCount(rewardGroupId, myClass, eItemType.exp);

    int FindCount(int rewardGroupId, eCharacterClassType myClass, eItemType itemType) =>
        ItemRows(rewardGroupId, myClass).FirstOrDefault(row => row.Item?.itemType == itemType).Row?.rewardCount ?? 0;

    /// <summary>Returns the number of rewards that go into the bag.</summary>
    /// <param name="currencyItem">without effect: currencies never count</param>
    [PublicAPI]
    public int GetRewardGroupItemCount(int rewardGroupId, eCharacterClassType characterClass, bool currencyItem) =>
        ItemRows(rewardGroupId, characterClass).Count(row => IsBagItem(row.Item));

    /// <summary>Returns the bag slots that the group may need if it is given <paramref name="rewardGroupCount"/> times.</summary>
    /// <param name="currencyItem">without effect: currencies never count</param>
    [PublicAPI]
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
        // An upper bound: counts one slot too many if the last stack is full.
        return item.maxStack == 0 ? 1 : count / item.maxStack + 1;
    }

    static bool IsBagItem(ItemData? item) => item != null && !DataManager.Instance.loaderConstatant.CheckCurrencyItemType(item);

    /// <summary>Returns the rewards with their items. Leaves out buffs, skills and awakenings, whose rewardId is not an item.</summary>
    IEnumerable<(RewardData Row, ItemData? Item)> ItemRows(int rewardGroupId, eCharacterClassType characterClass) =>
        GetReward(rewardGroupId, characterClass).OfType<RewardData>()
            .Where(row => row.rewardType is not (eRewardType.Buff or eRewardType.Skill or eRewardType.CharacterAwaken))
            .Select(row => (row, GetItemData_inner(row.rewardId)));

    public List<WorldBossReward>? GetWorldBossRewardCondition(int groupId) => _worldBossRewardDict?.GetValueOrDefault(groupId);
    public List<WorldBossRewardGroup>? GetWorldBossRewardGroup(int groupId) => _worldBossRewardGroupDict?.GetValueOrDefault(groupId);
}
