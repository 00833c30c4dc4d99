/*
 * Drives the pet window, whose three side tabs share one card selection. OnInit must come first,
 * because it builds the preview and the stat lists that later refreshes fill. Opening the window
 * runs OnEnableUI, which opens the side menu and picks Basic; the menu calls back OnTabSide, which
 * leaves the old tab, switches the visible objects and starts the new page. RefreshSelectedPetInfo
 * then fills the details from the selected card. Clicks arrive in OnUIEvent and mostly become
 * server requests, so the window changes again only when the reply calls Refresh or another of its
 * public methods.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Lists all kinds of pets, owned or not, to summon, mix or awaken them.</summary>
public partial class WindowPet : UIWindow
{
    /// <summary>
    /// The values double as tab indexes of the side menu and as row indexes of Modes, so a new mode
    /// needs a row at the same position.
    /// </summary>
    public enum ePetMode { Basic, Mix, Awaken }

    public const string BtnRegisterOffUIEventKey = "btn_register_off", ButtonSummonUIObjectKey = "btn_summon";

    const float EffectSeconds = 2.5f;

    static readonly (string Tab, string Title, eWebGuideType Guide, string Placement)[] Modes =
    [
        ("UI_Pet_MainTap_Pet", "UI_Pet_MainTitle", eWebGuideType.Pet, ThirdPartySymbols._PLACE_EnterPet),
        ("UI_Pet_MainTap_PetMix", "UI_Pet_PetMix_MainTile", eWebGuideType.PetMix, ThirdPartySymbols._PLACE_EnterPetSynthesis),
        ("UI_Pet_MainTap_Awaken", "UI_Pet_PetAwakeMaintile", eWebGuideType.Pet, ThirdPartySymbols._PLACE_EnterPetAwaken),
    ];

    /// <summary>
    /// Null until SetMenuTab runs, and again if the menu cannot be opened, so ChangeSideTab checks
    /// it first.
    /// </summary>
    PopupMenuSide? popupMenuSide;
    PetPreview preview = null!;
    UIStat uiStatusEffect_basic1 = null!, uiStatusEffect_basic2 = null!;
    /// <summary>
    /// Names the tab being left until OnTabSide has run that tab's clean-up, then the new one.
    /// </summary>
    ePetMode curPetMode;
    /// <summary>Whether OnInit has finished. Until then, the toggles do not fill the list.</summary>
    bool isInit;

    static PetManager Pets => PetManager.instance;
    /// <summary>
    /// Needs a current character: the ! only silences the compiler, so a null one throws here. An
    /// id of 0 means that no pet is registered.
    /// </summary>
    static int RegisteredNow => AccountInfo.Instance.GetCurrentCharaceter()!.registeredPetId;

    /// <summary>
    /// Null in two cases: no card is selected, or the card shows a kind of pet that the player does
    /// not own. SelectedRow tells them apart, because it comes from the card's table data.
    /// </summary>
    Pet? SelectedPet => SelectedPetCard == null ? null : SelectedPetCard.pet;
    PetData? SelectedRow => SelectedPetCard == null ? null : SelectedPetCard.petdata;

    public void Show3DModel(bool bShow)
    {
        SetVisible("obj_3dmodel", bShow);
        if (bShow)
            preview.PlayIdle();
    }

    /// <summary>Enables the window's input again, after the server has returned an error.</summary>
    public void UnLockBlock() => Block(isBusy: false);

    public override void Refresh()
    {
        // A hidden window can skip this, because OnEnableUI fills the page anew at the next
        // opening.
        if (Object.ActiveInHierarchy)
            OnChangePetTab(curPetTab, keepSelectCard: true);
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        curSortType = ePetSortType.Inc;
        UIManager.Instance.AllHide(UIType.Popup, fromUI: this);
        SetMenuTab();
        // Must come before ChangeSideTab: while obj_block is visible, OnTabSide refuses to change
        // the tab and the page would stay unfilled.
        foreach (var key in (string[])["obj_awakenInfo", "obj_simpleInfo", "obj_PetInfo", "obj_block"])
            SetVisible(key, false);
        ChangeSideTab(ePetMode.Basic, enter: true);
    }

    public override void OnDisableUI()
    {
        // While the program quits, skips the clean-up, which reaches into other windows and
        // managers.
        if (FrameLoop.IsQuitting)
            return;
        SelectedPetCard = null;
        UIManager.Hide<PopupMenuSide>();
        SetVisible("eff_awaken", false);
        SetVisible("eff_mix", false);
        // The stack lock belongs to UIManager and outlives this window, so closing during a
        // pending request must release it.
        Block(isBusy: false);
        ClearMaterials();
        foreach (var type in (eQuestType[])[eQuestType.PetMix, eQuestType.PetAwakenTryCount, eQuestType.PetAwakenSuccess])
            // Shows the achievements that waited until the window closed.
            ChatManager.Instance.PopAchievement(type);
    }

    public override void Delete() => preview.Clear();

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        // Block sets this stack lock, so clicks are dropped here while a request is pending.
        if (type != UIEventType.Click || UIManager.Instance.IsLockStack())
            return;
        switch (key)
        {
            // The greyed button runs the same handler, which checks again and tells the player why
            // a summon is not possible.
            case ButtonSummonUIObjectKey or "btn_summon_disable": OnBtnSummon(); break;
            // Clears the pet's registration, despite the button's name.
            case "btn_register_on": OnBtnRegister(isCheck: false); break;
            case BtnRegisterOffUIEventKey: OnBtnRegister(isCheck: true); break;
            case "btn_awakenInfo": OnBtnAwakenInfo(); break;
            case "btn_awaken" or "btn_awaken_disable": OnBtnAwaken(); break;
            case "btn_mix" or "btn_mix_disable": OnBtnMix(); break;
            case "btn_auto": OnBtnAuto(); break;
            case "btn_mix_plus": OnBtnMixPlus(); break;
            case "btn_mix_minus": OnBtnMixMinus(); break;
            case "btn_probabilityinfo_awaken": ProbabilityInfo.ShowProbabilityInfo(eProbabilityInfoType.PetAwaken); break;
            case "btn_probabilityinfo_mix": ProbabilityInfo.ShowProbabilityInfo(eProbabilityInfoType.PetMix); break;
            // A click anywhere else closes the panel with the awakening bonuses.
            default: OnBtnAwakenInfoHide(); break;
        }
    }

    protected override void OnInit()
    {
        IsCanBackBtn = true;
        // Keeps the selection when the back key closes a popup above this window.
        isCallShowForNextUIWhenProcessBackBtn = false;
        preview = this.MakePetPreview();
        InitPetTab();
        Init_Basic();
        Init_Awaken();
        Init_Mix();
        SetVisible("btn_register_on", false);
        isInit = true;
    }

    protected virtual void SetMenuTab()
    {
        popupMenuSide = UIManager.Open<PopupMenuSide>();
        if (popupMenuSide == null)
            return;
        // Labels follow the order of Modes, so the index passed to OnTabSide can be cast to
        // ePetMode.
        popupMenuSide.SetTab(Array.ConvertAll(Modes, mode => Localization.Get(mode.Tab)!), uiNames: null, OnTabSide);
    }

    /// <param name="enter">true to open the tab's page, false only to highlight the tab</param>
    void ChangeSideTab(ePetMode mode, bool enter)
    {
        // Does not open the page itself: the menu does so by calling OnTabSide, and only if enter
        // is true.
        if (popupMenuSide != null)
            popupMenuSide.ChangeToggle((int)mode, isForce: true, callback: enter);
    }

    void OnTabSide(int index)
    {
        // Keeps the current tab while obj_block is visible, because obj_block does not cover the side bar.
        if (GetVisible("obj_block"))
        {
            // The menu has already highlighted the clicked tab, so this moves the highlight back.
            // With enter: true, the blocked OnTabSide would be called again and again.
            ChangeSideTab(curPetMode, enter: false);
            return;
        }
        // Cleans up before curPetMode changes. Going from Mix to Awaken, index 2 arrives while
        // curPetMode is still Mix: OnDisableUI_PetMix runs, row 2 gives title and guide, the mix
        // objects are hidden and OnEnableUI_Awaken runs. Basic has nothing to clean up.
        if (curPetMode == ePetMode.Awaken)
            OnDisableUI_Awaken();
        else if (curPetMode == ePetMode.Mix)
            OnDisableUI_PetMix();
        curPetMode = (ePetMode)index;
        PopupTopbar.SetTopBar(Localization.Get(Modes[index].Title)!, ID, showMenuTab: false, Modes[index].Guide, flushMemory: false, deleteOwner: true);
        SetVisible("obj_basic_l", curPetMode == ePetMode.Basic);
        SetVisible("obj_mix_l", curPetMode == ePetMode.Mix);
        SetVisible("obj_mix_r", curPetMode == ePetMode.Mix);
        SetVisible("obj_awaken_l", curPetMode == ePetMode.Awaken);
        // Hides the awakening panel until the player selects an owned pet.
        SetVisible("obj_awaken_r", false);
        SetVisible("obj_scroll", curPetMode != ePetMode.Mix);
        SetVisible("obj_3dModelView", curPetMode != ePetMode.Mix);
        switch (curPetMode)
        {
            case ePetMode.Mix: OnEnableUI_PetMix(); break;
            case ePetMode.Awaken: OnEnableUI_Awaken(); break;
            default: OnEnableUI_PetBasic(); break;
        }
        PlatformManager.Instance.CallPlacement(Modes[index].Placement);
    }

    void Init_Basic()
    {
        uiStatusEffect_basic1 = this.MakeStatList(eCardStatType.PET_STAT, "obj_grid_status_basic1", "obj_scroll_status_basic1");
        uiStatusEffect_basic2 = this.MakeStatList(eCardStatType.PET_STAT, "obj_grid_status_basic2", "obj_scroll_status_basic2");
    }

    void OnEnableUI_PetBasic() => OnChangePetTab(curPetTab, keepSelectCard: false);

    /// <summary>
    /// Fills the panels that the tabs share, then those of the current tab. Without a selection the
    /// shared panels are only hidden and keep their old content.
    /// </summary>
    void RefreshSelectedPetInfo()
    {
        SetVisible("obj_PetInfo", SelectedRow is not null);
        SetVisible("obj_simpleInfo", SelectedRow is not null);
        if (SelectedRow is { } row)
            ShowPet(row, SelectedPet);
        if (curPetMode == ePetMode.Basic)
            RefreshAttributeInfo_basic();
        else if (curPetMode == ePetMode.Awaken)
            RefreshInfo_awaken();
    }

    /// <summary>
    /// A pet of null means a kind not owned: it still gets name, icon and model, but a count of 0,
    /// the plain name and a disabled registration box.
    /// </summary>
    void ShowPet(PetData row, Pet? pet)
    {
        foreach (var key in (string[])["lbl_petName", "lbl_simplePetName"])
        {
            // Each name has two labels, such as lbl_petName and lbl_petName2. Both get the text,
            // and only the second is shown for an awakened pet.
            var awakenedKey = key + "2";
            this.SetPetName(key, row);
            this.SetPetName(awakenedKey, row);
            ShowOneOf(awakenedKey, key, pet is { IsAwakened: true });
        }
        SetSpriteTint("spr_petNameBg", ItemUtil.GetItemGradeToColor_Bg(row.petRank));
        preview.CreatePetModel(row.id);
        SetLabel("lbl_simplePetCount", $"{pet?.count ?? 0}");
        SetTexture("tex_petIcon_basic", PetManager.GetPetIcon(row));
        // The "on" button appears for the registered pet, and clicking it clears the registration;
        // other pets get the "off" button, which registers them.
        ShowOneOf("btn_register_on", BtnRegisterOffUIEventKey, pet is not null && pet.petId == RegisteredNow);
        ShowOneOf("obj_register_checkbox", "obj_register_checkbox_disable", pet is not null);
    }

    void RefreshAttributeInfo_basic()
    {
        if (SelectedRow is not { } row)
            return;
        SetVisible("obj_awaken_info", row.petAwakenFlag);
        // A row without a matching status effect passes null to Show instead of failing.
        uiStatusEffect_basic1.Show(DataManager.Instance.GetStatusEffect(row.summonStatusEffect)?.stat);
        uiStatusEffect_basic2.Show(PetManager.GetAwakenBonus(row));
    }

    void RefreshBtnState()
    {
        // Uses the same check as OnBtnSummon, so the button's look and the result of a click
        // agree.
        ShowOneOf(ButtonSummonUIObjectKey, "btn_summon_disable", IsCanSummon(out _));
        SetVisible("obj_awaken_r", SelectedPet is not null);
    }

    /// <summary>
    /// A reason of null means no obstacle, and the first reason found wins. For a pet not owned,
    /// with no stones in the bag, the message is UIPetNoActivation, not UIPetNoScroll.
    /// </summary>
    bool IsCanSummon(out string errMsg) => InventoryManager.Passes(ReasonNotToUseSelected() ?? ReasonNotToUseStone(), out errMsg);

    string? ReasonNotToUseSelected()
    {
        if (SelectedPetCard == null)
            return "UIPetSelect";
        return SelectedPet is null ? "UIPetNoActivation" : null;
    }

    static string? ReasonNotToUseStone()
    {
        InventoryManager.instance.GetItem_ByItemType(eItemType.petSummonStone, out var stones);
        if (stones.Count == 0)
            return "UIPetNoScroll";
        // Reads the cool time of the first stack, which the check for an empty list above makes
        // possible.
        return stones[0].IsCoolTimeEndForUI() ? null : "UIPetNoScrollCoolTime";
    }

    void OnBtnSummon()
    {
        // Only sends the request. The window stays open until Process_SC_PET_SUMMON hides it.
        if (IsCanSummon(out var errMsg) && SelectedPet is { } pet)
            ZonePacketHandler.SendPetSummon(pet.petId);
        else
            Toast.Show(errMsg);
    }

    /// <summary>
    /// Registers the selected pet if isCheck is true, otherwise clears the registration by sending
    /// id 0. The buttons change only after the reply has updated registeredPetId.
    /// </summary>
    void OnBtnRegister(bool isCheck)
    {
        if (!isCheck)
        {
            ZonePacketHandler.SendPetRegister(petId: 0);
        }
        else if (SelectedPet is { } pet)
        {
            ZonePacketHandler.SendPetRegister(pet.petId);
            // Clears the selection. Once the server has registered the pet, Refresh selects it again.
            SelectedPetCard = null;
        }
    }

    /// <summary>Asks the player to confirm an action. Ignores the answer if the window has closed.</summary>
    void Ask(string titleKey, string? question, Action then) => ConfirmDialog.Ask(titleKey, question, () =>
    {
        // Checked when the player answers, not when the question appears, because the window may
        // close in between.
        if (this != null && IsActiveAndEnabled)
            then();
    });

    void ShowOneOf(string first, string second, bool isFirst)
    {
        SetVisible(first, isFirst);
        SetVisible(second, !isFirst);
    }

    /// <summary>Blocks or enables clicks and the back key.</summary>
    void Block(bool isBusy)
    {
        BlockClicks(isBusy);
        UIManager.Instance.LockStack(isBusy);
    }

    /// <summary>
    /// Leaves the back key working, unlike Block. OnTabSide reads the same object, so this also
    /// holds the current tab.
    /// </summary>
    void BlockClicks(bool isBusy) => SetVisible("obj_block", isBusy);
}
