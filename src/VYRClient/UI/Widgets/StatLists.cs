using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Makes and fills the lists of stats that windows have.</summary>
public static class StatLists
{
    /// <summary>The list in the template's "obj_scroll_stat".</summary>
    public static UIStat MakeStatList(this UIBase owner, eCardStatType rows, string gridKey = "obj_grid_stat", string? scrollKey = "obj_scroll_stat")
    {
        var grid = owner.GetUIEventObjectMust<Grid>(gridKey);
        var list = grid.Object.GetOrAddComponent<UIStat>();
        list.uiScroll = scrollKey is null ? null : owner.GetUIEventObject<ScrollView>(scrollKey);
        list.uiGrid = grid;
        list.cardStatType = rows;
        return list;
    }

    public static void Compare(this UIStat list, ItemData? before, ItemData? after)
    {
        list.stat1 = before?.GetStat() ?? new();
        list.stat2 = after?.GetStat() ?? new();
        list.itemCategory = (after ?? before)?.ItemCategory ?? 0;
        list.RefreshStatusInfo(isMakeGrid: false);
        var oldSkill = Skill(before);
        var newSkill = Skill(after);
        if (oldSkill.Length + newSkill.Length > 0)
            list.AddStatusInfo(oldSkill, newSkill);
        else
            list.MakeGrid();

        static string Skill(ItemData? row) => row is { itemSkill: > 0 } ? SkillManager.GetSkillUnitDesc(row.itemSkill) ?? "" : "";
    }

    /// <summary>One row for each option: as it is, and as it will be.</summary>
    public static void ShowOptions(this UIStat list, int count, Func<int, string> before, Func<int, string> after) =>
        list.SetStatusList([.. Enumerable.Range(0, count).Select(i => new InventoryManager.stStatusUIData { desc1 = before(i), desc2 = after(i) })]);

    /// <summary>Without stats the list is empty.</summary>
    public static void Show(this UIStat list, Stat? stat1, Stat? stat2 = null)
    {
        list.stat1 = stat1 ?? new();
        list.stat2 = stat2;
        list.RefreshStatusInfo(isMakeGrid: true);
    }
}
