/*
 * Runs the awakening tab of the pet window. RefreshInfo_awaken redraws the tab from the selected
 * pet and the awakening stone in the inventory, and ReasonNotToAwaken decides whether the button
 * can be used. A click goes through OnBtnAwaken and a confirmation to OnResultPetAwaken, which
 * blocks input and sends the request. AwakenSuccess or AwakenFail later starts CoAwakenResult,
 * which plays the effect, opens PopupPetResult, refreshes the window and allows clicks again.
 */
using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Awakens pets, and shows the current and the maximum bonus from awakened pets.
public partial class WindowPet
{
    /// <summary>
    /// Looked up again by SetStone_awaken at each refresh of the tab. Null if the inventory has no
    /// such item.
    /// </summary>
    Item? petAwakenStone;
    /// <summary>
    /// Init_Awaken creates these lists. It has to run before the first refresh, because null! only
    /// silences the compiler and the fields start out null.
    /// </summary>
    UIStat uiStatusEffect_awaken = null!, uiStatusEffect_awaken_complite = null!, uiStatusEffect_awaken_info1 = null!, uiStatusEffect_awaken_info2 = null!;
    Coroutine? coAwakenResult;

    public void SetAwakenTab() => ChangeSideTab(ePetMode.Awaken, enter: true);

    public void AwakenSuccess(int petId) => ShowAwakening(petId, isSuccess: true);
    public void AwakenFail(int petId) => ShowAwakening(petId, isSuccess: false);

    void Init_Awaken()
    {
        uiStatusEffect_awaken = this.MakeStatList(eCardStatType.PET_AWAKEN, "obj_grid_status_awaken", "obj_scroll_status_awaken");
        uiStatusEffect_awaken.viewMode = CardStat.eViewMode.Current;
        uiStatusEffect_awaken_complite = this.MakeStatList(eCardStatType.PET_AWAKEN_RESULT, "obj_grid_awaken_complite", "obj_scroll_status_awaken_complite");
        uiStatusEffect_awaken_info1 = this.MakeStatList(eCardStatType.PET_STAT, "obj_grid_awaken_info1", "obj_scroll_awaken_info1");
        uiStatusEffect_awaken_info1.viewMode = CardStat.eViewMode.Awaken;
        uiStatusEffect_awaken_info2 = this.MakeStatList(eCardStatType.PET_STAT, "obj_grid_awaken_info2", "obj_scroll_awaken_info2");
        SetStone_awaken();
        SetVisible("eff_awaken", false);
    }

    void OnEnableUI_Awaken() => OnChangePetTab(curPetTab, keepSelectCard: false);
    void OnDisableUI_Awaken() => HudUtil.Stop(ref coAwakenResult);

    bool IsCanAwaken(out string errMsg, bool isCheckStone) => InventoryManager.Passes(ReasonNotToAwaken(isCheckStone), out errMsg);

    /// <summary>
    /// Returns the text key of the first rule that the selected pet breaks, or null if it can be
    /// awakened.
    /// </summary>
    string? ReasonNotToAwaken(bool isCheckStone)
    {
        // Has to come first: the ! operators below rely on this check having rejected a missing
        // selection.
        var reason = ReasonNotToUseSelected();
        if (reason is not null)
            return reason;
        if (!SelectedRow!.petAwakenFlag)
            return "UI_Pet_PetNoAwakenPet";
        if (SelectedPet!.IsAwakened)
            return "UI_Pet_PetAlreadyAwakenPet";
        // No stack and a stack of 0 both count as having no stone. This matters only if
        // isCheckStone is true.
        var hasStone = petAwakenStone is { count: not 0 };
        return isCheckStone && !hasStone ? "UIPetNoAwakenScroll" : null;
    }

    void RefreshInfo_awaken()
    {
        // Looks up the stone before the button is refreshed below, because IsCanAwaken reads
        // petAwakenStone.
        SetStone_awaken();
        var isAwakened = SelectedPet is { IsAwakened: true };
        SetVisible("obj_effectOn_awaken", isAwakened);
        SetVisible("obj_scroll_status_awaken_complite", isAwakened);
        // An awakened pet shows the list of its bonus, a pet that can still be awakened shows the
        // preview, and a pet that cannot be awakened shows neither. Without a selection both
        // patterns fail, so both lists are hidden.
        SetVisible("obj_scroll_status_awaken", !isAwakened && SelectedRow is { petAwakenFlag: true });
        ShowOneOf("obj_awaken_complite", "obj_beforeafter", isAwakened);
        RefreshPetAttributeInfo_awaken();
        RefreshBtnState_awaken();
    }

    void RefreshBtnState_awaken() => ShowOneOf("btn_awaken", "btn_awaken_disable", IsCanAwaken(out _, isCheckStone: true));

    void RefreshPetAttributeInfo_awaken()
    {
        // Fills both lists with the same bonus, because RefreshInfo_awaken decides which of them
        // is visible.
        var bonus = PetManager.GetAwakenBonus(SelectedRow);
        SetVisible("lbl_noAwaken", SelectedRow is { petAwakenFlag: false });
        // stat1 is null, because a pet has no awakening bonus before it is awakened.
        uiStatusEffect_awaken.Show(stat1: null, stat2: bonus);
        uiStatusEffect_awaken_complite.Show(bonus);
    }

    void SetStone_awaken()
    {
        InventoryManager.instance.GetItem(eItemType.petAwakenStone, out petAwakenStone, out _);
        RefreshStoneInfo_awaken();
    }

    void RefreshStoneInfo_awaken()
    {
        SetVisibleToggle("obj_stone", petAwakenStone is not null);
        if (petAwakenStone?.itemData is not { } row)
        {
            SetLabelFromLocalize("lbl_stoneName_off", "UIPetAwakenScroll");
            return;
        }
        SetLabel("lbl_stoneName_on", Localization.Get(row.itemName));
        SetTexture("tex_stoneIcon", ItemUtil.GetIconPath(row));
        SetLabel("lbl_stoneCount", $"{petAwakenStone.count}");
    }

    void OnBtnAwaken()
    {
        if (IsCanAwaken(out var errMsg, isCheckStone: true) && SelectedRow is { } row)
            Ask("UIConfirm", Localization.Format("UI_Pet_PetAwakenMain_Popup1", Localization.Get(row.name)), OnResultPetAwaken);
        else
            Toast.Show(errMsg);
    }

    void OnResultPetAwaken()
    {
        // Uses the selection at the time of the confirmation, not of the click, and sends nothing
        // if no pet is selected by then.
        if (SelectedPet is not { } pet)
            return;
        // Blocks input before sending, so that the player cannot request a second awakening while
        // the first is pending. CoAwakenResult allows clicks again.
        Block(isBusy: true);
        ZonePacketHandler.SendPetAwaken(pet.petId);
    }

    void ShowAwakening(int petId, bool isSuccess)
    {
        // Stops an earlier effect first, so that two results do not run at the same time. If the
        // window is inactive, no effect or popup is started.
        HudUtil.Stop(ref coAwakenResult);
        if (Object.ActiveInHierarchy)
            coAwakenResult = StartCoroutine(CoAwakenResult(petId, isSuccess));
    }

    IEnumerator CoAwakenResult(int petId, bool isSuccess)
    {
        SetVisible("eff_awaken", true);
        yield return Waiters.Seconds(EffectSeconds);
        SetVisible("eff_awaken", false);
        if (PopupPetResult.Open() is { } popup)
            popup.SetData(petId, isSuccess, PopupPetResult.eResultType.Awaken);
        // Runs after the effect, so that this refresh does not reveal the result early.
        ResetSlot(petId);
        // Enables clicks, but not the back key, which PopupPetResult enables.
        BlockClicks(isBusy: false);
    }

    /// <summary>Shows or hides the panel with the current and the maximum awakening bonus.</summary>
    void OnBtnAwakenInfo()
    {
        SetVisible("obj_awakenInfo", !GetVisible("obj_awakenInfo"));
        // Reads the visibility after the switch above, so the texts and lists are filled only when
        // the panel has just opened.
        if (!GetVisible("obj_awakenInfo"))
            return;
        SetLabel("lbl_curAwakenInfo", Localization.Format("UIPetNowAwakenEffect", Pets.GetCurAwakenCount()));
        SetLabel("lbl_totalAwakenInfo", Localization.Format("UIPetAllAwakenEffect", Pets.GetTotalAwakenCount()));
        RefreshTotalAwakenInfo();
    }

    void RefreshTotalAwakenInfo()
    {
        uiStatusEffect_awaken_info1.Show(Pets.GetCurrentAwakenStatus());
        uiStatusEffect_awaken_info2.Show(Pets.GetTotalAwakenStatus());
    }

    void OnBtnAwakenInfoHide() => SetVisible("obj_awakenInfo", false);
}
