/*
 * Fills the texts and icons of both skills as soon as the popup opens, so confirming only switches
 * the phase and turns on eff_success. The window behind is reloaded in OnFirstPhaseEnd, which
 * RevealPopup calls once, on confirmation or at the latest on closing.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows a myth weapon's new skill beside the old one, after the player has revealed it.</summary>
public class PopupSkillChangeResult : RevealPopup
{
    Item _weapon = null!;

    /// <summary>Opens the popup with the weapon's new skill still hidden.</summary>
    public static void EnchantShow(Item oldItem, Item newItem)
    {
        if (UIManager.Open<PopupSkillChangeResult>() is not { } popup)
            return;
        popup.SetVisible("eff_success", false);
        popup.ResetInfo(newItem);
        popup.ShowSkill(oldItem, "before");
        popup.ShowSkill(newItem, "after");
        // Must be set before the popup is confirmed or closed, because OnFirstPhaseEnd reads its
        // mId.
        popup._weapon = newItem;
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        // Unlocks the back key.
        UIManager.Instance.LockStack(isLocked: false);
    }

    protected override void ShowOutcome() => SetVisible("eff_success", true);

    protected override void OnFirstPhaseEnd()
    {
        if (UIManager.Find<WindowSkillChange>() is not { } window)
            return;
        window.ReLoadItem(_weapon.mId);
        window.HideEffect();
    }

    /// <summary>
    /// The side, "before" or "after", completes the object names, as in lbl_enchant_before.
    /// </summary>
    void ShowSkill(Item item, string side)
    {
        var row = item.GetItemData();
        var skill = item.mythOpt;
        var name = "";
        var details = "";
        // Without item data or a myth option, both texts stay empty, which clears what an earlier
        // item left in the labels.
        if (row is not null && skill is not null)
        {
            name = ItemUtil.GetMythGradeItemTooltipMain(row.itemSkill, skill, skipLineBreak: true);
            details = ItemUtil.GetMythGradeItemTooltipSub(row.itemSkill, skill);
        }
        SetLabel($"lbl_enchant_{side}", name);
        SetLabel($"lbl_enchantInfo_{side}", details);
        var icon = row is null ? null : ItemUtil.GetMythSkillIconPath(row, skill);
        // Hides the icon if there is no path, because the texture is then not replaced.
        SetVisible($"tex_skillIcon_{side}", !string.IsNullOrEmpty(icon));
        if (!string.IsNullOrEmpty(icon))
            SetTexture($"tex_skillIcon_{side}", icon);
    }
}
