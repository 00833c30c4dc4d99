using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Creates and fills the stat lists of windows.</summary>
public static class StatLists
{
    /// <param name="scrollKey">key of the scroll view around the grid; null if the list does not scroll</param>
    public static UIStat MakeStatList(this UIBase owner, eCardStatType rowType, string gridKey = "obj_grid_stat", string? scrollKey = "obj_scroll_stat")
    {
        var grid = owner.GetUIEventObjectMust<Grid>(gridKey);
        var list = grid.Object.GetOrAddComponent<UIStat>();
        list.uiScroll = scrollKey is null ? null : owner.GetUIEventObject<ScrollView>(scrollKey);
        list.uiGrid = grid;
        list.cardStatType = rowType;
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
            // Adds a row for the skills. AddStatusInfo then shows the whole list.
            list.AddStatusInfo(oldSkill, newSkill);
        else
            list.MakeGrid();

        static string Skill(ItemData? row) => row is { itemSkill: > 0 } ? SkillManager.GetSkillUnitDesc(row.itemSkill) : "";
    }

    /// <summary>Shows a row for each option, with its text before and after a change.</summary>
    public static void ShowOptions(this UIStat list, int count, Func<int, string> before, Func<int, string> after) =>
        list.SetStatusList([.. Enumerable.Range(0, count).Select(i => new InventoryManager.stStatusUIData { desc1 = before(i), desc2 = after(i) })]);

    /// <summary>Shows stats, compared with <paramref name="stat2"/> if given. If <paramref name="stat1"/> is null, its values are 0.</summary>
    public static void Show(this UIStat list, Stat? stat1, Stat? stat2 = null)
    {
        list.stat1 = stat1 ?? new();
        list.stat2 = stat2;
        list.RefreshStatusInfo(isMakeGrid: true);
    }
}
