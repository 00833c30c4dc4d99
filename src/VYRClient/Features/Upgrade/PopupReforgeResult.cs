/*
 * Shows the old item until the player confirms, and then the new item with both option lists side
 * by side. ReforgeShow stores the items and the mode, and ResetInfo starts the first phase.
 * RevealPopup then calls ShowOutcome on confirmation, and OnFirstPhaseEnd once, either straight
 * after that or when the popup closes unconfirmed.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Compares an item's options before and after a reforge, which gives new options or raises their values.</summary>
public class PopupReforgeResult : RevealPopup
{
    public enum eReforgeResultMode { None, Reforge, Enchant }

    UIStat uiStat = null!;
    Item oldItem = null!, newItem = null!;
    bool isSuccess;
    eReforgeResultMode reforgeResultMode;

    bool IsEnchant => reforgeResultMode == eReforgeResultMode.Enchant;

    public static void ReforgeShow(Item oldItem, Item newItem, bool isSuccess, eReforgeResultMode resultMode)
    {
        var popup = UIManager.Open<PopupReforgeResult>();
        if (popup == null)
            return;
        // These fields are set only after Open, so OnInit must not read them.
        popup.oldItem = oldItem;
        popup.newItem = newItem;
        popup.isSuccess = isSuccess;
        popup.reforgeResultMode = resultMode;
        // Shows the old item, because the new one could reveal the result.
        popup.ResetInfo(oldItem);
    }

    protected override void OnInit()
    {
        base.OnInit();
        uiStat = this.MakeStatList(eCardStatType.ITEM_REFORGE);
    }

    protected override void ShowOutcome()
    {
        ShowItem(newItem);
        SetVisible("obj_success", isSuccess);
        SetVisible("obj_fail", !isSuccess);
        SetVisible("obj_enchant", IsEnchant);
        SetVisible("obj_refine", !IsEnchant);
        // The titles depend only on the mode; obj_success and obj_fail carry the outcome.
        SetVisible("lbl_title_refine_success", !IsEnchant);
        SetVisible("lbl_title_enchant_success", IsEnchant);
        SetVisible("lbl_title_enchant_fail", IsEnchant);
        SetLabel("lbl_refineEnchant_before", Localization.Format("UIreforgereEnchantPresent", oldItem.reforgeEnchant));
        SetLabel("lbl_refineEnchant_after", Localization.Format("UIreforgereEnchantNext", newItem.reforgeEnchant));
        // Gets the option ids of all slots, with 0 for an empty slot.
        var before = oldItem.GetReforgeList();
        var after = newItem.GetReforgeList();
        // Passes the higher of the two ranks, so ranks 2 and 3 give 3. Each option's value grows
        // with its own item's enchant level: a base of 10 with 2 per level is 16 at level 3. An id
        // without data gives an empty text.
        uiStat.ShowOptions(Math.Max(oldItem.GetReforgeRank(), newItem.GetReforgeRank()),
            i => UpgradeTexts.Option(before[i], oldItem.reforgeEnchant), i => UpgradeTexts.Option(after[i], newItem.reforgeEnchant));
    }

    /// <summary>
    /// Also runs without ShowOutcome if the popup closes early, so it must not rely on anything set
    /// there.
    /// </summary>
    protected override void OnFirstPhaseEnd()
    {
        if (UIManager.Find<WindowReforge>() is not { } winReforge)
            return;
        winReforge.ReLoadItem(IsEnchant);
        winReforge.HideEffect();
    }
}
