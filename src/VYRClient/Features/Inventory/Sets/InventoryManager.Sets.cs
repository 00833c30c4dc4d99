using VYRShareLib;

namespace VYRClient;

// The effects of equipping several items of a set. Call RefreshSetItemEffects before you read them.
public partial class InventoryManager
{
    public const int SETITEM_GROUPID_SHARD = 100, SETITEM_GROUPID_GRADE_RARE = 150, SETITEM_GROUPID_GRADE_HERO = 200;
    public const int SETITEM_GROUPID_GRADE_LEGEND = 300, SETITEM_GROUPID_GRADE_MYTH = 400;

    /// <summary>Counts the equipped items of one set.</summary>
    public interface ISetItemChecker
    {
        /// <summary>Counts an item. False if it does not belong to the set.</summary>
        bool CheckItem(Item? item);
        void Reset();
        int GetLevel();

        /// <summary>Replaces the contents of <paramref name="infos"/> with the slots of the counted items. Does nothing for the shard set.</summary>
        void GetExtraInfo(List<int> infos);

        /// <summary>Returns the info panel's text, the number of matching items, and the required number.</summary>
        void GetDescTextForInfoPanel(out string desc, out int match_count, out int total_condtion_count);
        int GetAppliedStatusEffectID();
    }

    readonly Dictionary<int, ISetItemChecker> setItemChecker = [];

    public void Init_SetItemChecker()
    {
        if (setItemChecker.Count > 0 || !DataManager.Instance.IsDataLoaded)
            return;
        if (SetItemChecker_Shard.MakeChecker(SETITEM_GROUPID_SHARD) is { } shards)
            setItemChecker.Add(SETITEM_GROUPID_SHARD, shards);
        foreach (var group in (ReadOnlySpan<int>)[SETITEM_GROUPID_GRADE_RARE, SETITEM_GROUPID_GRADE_HERO, SETITEM_GROUPID_GRADE_LEGEND, SETITEM_GROUPID_GRADE_MYTH])
        {
            if (SetItemChecker_ItemGrade.MakeChecker(group) is { } checker)
                setItemChecker.Add(group, checker);
        }
    }

    public void RefreshSetItemEffects()
    {
        Reset_SetItemChecker();
        CheckAllSetItemConditions();
    }

    [PublicAPI] public void CheckAllSetItemEffects() => RefreshSetItemEffects();

    public void Reset_SetItemChecker()
    {
        foreach (var checker in setItemChecker.Values)
            checker.Reset();
    }

    public void CheckAllSetItemConditions()
    {
        foreach (var item in mapEquipItems.Values)
            GetChecker(item.itemData!.IsShard() ? SETITEM_GROUPID_SHARD : item.itemData.GetSetItemGroup())?.CheckItem(item);
    }

    public ISetItemChecker? GetChecker(int groupID) => setItemChecker.GetValueOrDefault(groupID);
    public int GetSetItemEffectLv(int group_id) => GetChecker(group_id)?.GetLevel() ?? 0;
    public void GetSetItemEffectExtraInfo(int group_id, List<int> infos) => GetChecker(group_id)?.GetExtraInfo(infos);
    public int GetAppliedStatusEffectID(int group_id) => GetChecker(group_id)?.GetAppliedStatusEffectID() ?? 0;

    public void GetDescTextForInfoPanel(int groupid, out string desc, out int match, out int total_condtion_count)
    {
        desc = "";
        match = 0;
        total_condtion_count = 0;
        GetChecker(groupid)?.GetDescTextForInfoPanel(out desc, out match, out total_condtion_count);
    }

    public static int GetSetGroupID_Shard() => SETITEM_GROUPID_SHARD;

    /// <summary>Returns the set group of a grade; 0 if the grade has no set.</summary>
    public static int GetSetGroupID_ItemGrade(eItemGrade grade) => grade switch
    {
        eItemGrade.Rare => SETITEM_GROUPID_GRADE_RARE,
        eItemGrade.Hero => SETITEM_GROUPID_GRADE_HERO,
        eItemGrade.Legend => SETITEM_GROUPID_GRADE_LEGEND,
        eItemGrade.Myth => SETITEM_GROUPID_GRADE_MYTH,
        _ => 0,
    };

    static List<SetItemGroupData> SetRows(int group) => DataManager.Instance.loaderItem.GetSetGroupItemListByGroupId(group) ?? [];
}
