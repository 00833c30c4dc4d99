using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The comparisons that the upgrade windows and their result popups share.</summary>
public static class UpgradeTexts
{
    /// <summary>A reforge option's stat and its value at that step; empty for an empty slot.</summary>
    public static string Option(int optionId, int step) => DataManager.Instance.GetReforgeGroupData(optionId) is { } row
        ? $"{CharacterUtil.GetStatName((eStat)row.statId)} {CharacterUtil.GetStatValue((eStat)row.statId, row.value + step * row.enchantValue)}"
        : "";

    public static string Level(ItemData? row) => row is null ? "" : $"[+{row.enchantNum}]";

    /// <summary>The list in the template's "obj_scroll_stat".</summary>
    public static UIStat MakeStatList(this UIBase owner, eCardStatType rows, string gridKey = "obj_grid_stat", string? scrollKey = "obj_scroll_stat")
    {
        var grid = owner.GetUIEventObjectMust<Grid>(gridKey);
        var list = grid.Object.GetOrAddComponent<UIStat>();
        (list.uiScroll, list.uiGrid, list.cardStatType) = (scrollKey is null ? null : owner.GetUIEventObject<ScrollView>(scrollKey), grid, rows);
        return list;
    }

    public static void Compare(this UIStat list, ItemData? before, ItemData? after)
    {
        (list.stat1, list.stat2, list.itemCategory) = (before?.GetStat() ?? new(), after?.GetStat() ?? new(), (after ?? before)?.ItemCategory ?? 0);
        list.RefreshStatusInfo(false);
        var (oldSkill, newSkill) = (Skill(before), Skill(after));
        if (oldSkill.Length + newSkill.Length > 0)
            list.AddStatusInfo(oldSkill, newSkill);
        else
            list.MakeGrid();

        static string Skill(ItemData? row) => row is { itemSkill: > 0 } ? SkillManager.GetSkillUnitDesc(row.itemSkill) ?? "" : "";
    }

    /// <summary>One row for each option: as it is, and as it will be.</summary>
    public static void ShowOptions(this UIStat list, int count, Func<int, string> before, Func<int, string> after) =>
        list.SetStatusList([.. Enumerable.Range(0, count).Select(i => new InventoryManager.stStatusUIData { desc1 = before(i), desc2 = after(i) })]);
}
