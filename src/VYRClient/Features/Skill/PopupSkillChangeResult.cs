/*
 * Presents a changed skill in two steps. EnchantShow opens the popup, fills both sides while the
 * result is still hidden, and has the skill change window reload the item. Confirming, by button
 * or back, switches the phase to Result; OK or another back then deletes the popup. The window's
 * effect is ended along the way, at most once per EnchantShow.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows the new skill of a myth weapon beside its old one, once the player has asked to see it.</summary>
public class PopupSkillChangeResult : UIPopup2
{
    public enum Phase { First, Result }

    CardItem cardItem = null!;
    Phase phase;
    bool _isEffectHidden;

    /// <summary>
    /// Looked up on each use and null if no such window is found, so callers must check it.
    /// </summary>
    static WindowSkillChange? winSkillChange => UIManager.Instance.GetUI(UIName.WINDOW_SKILL_CHANGE) as WindowSkillChange;

    public static void EnchantShow(Item oldItem, Item newItem)
    {
        if (UIManager.Instance.ShowUI<PopupSkillChangeResult>(UIName.POPUP_SKILL_CHANGE_RESULT) is not { } popup)
            return;
        // Lets HideWindowEffect act again if this instance has been shown before.
        popup._isEffectHidden = false;
        popup.SetPhase(Phase.First);
        popup.cardItem.ShowItem(newItem);
        popup.SetLabel("lbl_itemName", ItemUtil.GetItemName(newItem));
        popup.ShowSkill(oldItem, "before");
        popup.ShowSkill(newItem, "after");
        if (winSkillChange is { } window)
            window.ReLoadItem(newItem.mId);
    }

    public override void Hide()
    {
        base.Hide();
        HideWindowEffect();
    }

    /// <summary>
    /// Stays empty because the items reach only EnchantShow and are not kept for redrawing.
    /// </summary>
    public override void Refresh() { }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        UIManager.Instance.LockStack(false);
    }

    public override void OnStackBackBtn(ref bool isPopStack)
    {
        // Back is handled here: in First it only reveals the result, and in Result it closes the
        // popup.
        isPopStack = false;
        if (phase == Phase.First)
            OnBtnConfirm();
        else
            UIManager.Instance.DeleteUI(ID);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_ok")
            UIManager.Instance.DeleteUI(ID);
        else if (type == UIEventType.Click && key is "btn_confirm" or "btn_confirm2")
            OnBtnConfirm();
    }

    protected override void OnInit()
    {
        IsCanBackBtn = true;
        cardItem = CardItem.CreateItemCard(GetUIEventObject("obj_cardItem")!.Object)!;
    }

    void OnBtnConfirm()
    {
        SetPhase(Phase.Result);
        HideWindowEffect();
    }

    void SetPhase(Phase next)
    {
        phase = next;
        SetVisible("obj_confirm", phase == Phase.First);
        SetVisible("obj_result", phase == Phase.Result);
        SetVisible("eff_success", phase == Phase.Result);
    }

    /// <summary>
    /// The side completes the widget names, so "after" fills lbl_enchant_after. Without a table row
    /// or skill the texts are cleared, and without an icon path the icon is hidden.
    /// </summary>
    void ShowSkill(Item item, string side)
    {
        var (row, skill) = (item.GetItemData(), item.mythOpt);
        var icon = row is null ? null : ItemUtil.GetMythSkillIconPath(row, skill);
        SetLabel($"lbl_enchant_{side}", row is null || skill is null ? "" : ItemUtil.GetMythGradeItemTooltipMain(row.itemSkill, skill, true));
        SetLabel($"lbl_enchantInfo_{side}", row is null || skill is null ? "" : ItemUtil.GetMythGradeItemTooltipSub(row.itemSkill, skill));
        SetVisible($"tex_skillIcon_{side}", !string.IsNullOrEmpty(icon));
        if (!string.IsNullOrEmpty(icon))
            SetTexture($"tex_skillIcon_{side}", icon);
    }

    /// <summary>
    /// Reached from both confirming and Hide; the flag is set even if no window was found, so later
    /// calls do nothing.
    /// </summary>
    void HideWindowEffect()
    {
        if (!_isEffectHidden && winSkillChange is { } window)
            window.HideEffect();
        _isEffectHidden = true;
    }
}
