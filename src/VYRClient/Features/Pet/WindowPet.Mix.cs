/*
 * Lets the player select pets, by hand or automatically, and has the server mix them. The
 * selection consists of materialPet, mixPetRank, mix_stack_count and isAutoRegist, and RefreshMix
 * redraws the list, the slots and the stack buttons from it. Taps add or remove single copies,
 * while OnBtnAuto and the plus and minus buttons replace the whole selection through
 * SetMaterialPet_Auto. OnBtnMix checks the selection and asks for confirmation, and OnResultPetMix
 * sends it. PetMixSuccess then plays the effect, opens PopupPetResult and clears the selection.
 */
using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

// Mixes three pets of the same grade into a new one.
public partial class WindowPet
{
    /// <summary>
    /// One mix uses 3 copies, so an automatic selection holds at most 10 * 3 = 30.
    /// </summary>
    public const int PET_MIX_COUNT = 3, STACK_COUNT_MAX = 10;

    /// <summary>
    /// Cards of the scroll list by pet id. FillList rebuilds them for the current tab.
    /// </summary>
    readonly Dictionary<int, CardPetInven> mixPetSlots = [];
    /// <summary>
    /// The slots for the selected copies, created once by Init_Mix. The index of a card is its
    /// position here, from 0 to PET_MIX_COUNT - 1.
    /// </summary>
    readonly List<CardPetInven> selectedMixPetSlots = [];

    /// <summary>Number of selected copies by pet id, in the order of the slots.</summary>
    readonly OrderedDictionary<int, int> materialPet = [];
    /// <summary>
    /// Number of mixes that an automatic selection covers, from 1 to STACK_COUNT_MAX.
    /// </summary>
    int mix_stack_count = 1;
    /// <summary>
    /// Grade of the copy added last, or None while nothing is selected. Manual selection accepts
    /// only this grade, whereas an automatic selection can span several.
    /// </summary>
    eItemGrade mixPetRank;
    /// <summary>Whether the pets to mix were selected automatically. If true, the player cannot deselect single pets.</summary>
    bool isAutoRegist;
    Coroutine? coPetMixSuccess;

    public void PetMixSuccess(List<int> petIdList)
    {
        HudUtil.Stop(ref coPetMixSuccess);
        if (Object.ActiveInHierarchy)
            coPetMixSuccess = StartCoroutine(CoPetMixSuccess(petIdList));
    }

    void Init_Mix()
    {
        SetVisible("eff_mix", false);
        for (var i = 0; i < PET_MIX_COUNT; i++)
        {
            // Keys count from 1 and indexes from 0, so the card with index 0 sits in tex_petIcon1.
            var card = CardPetInven.CreatePetCard(GetUIEventObject($"tex_petIcon{i + 1}")!.Object);
            card.index = i;
            card.EventSelect = OnSelectCard_SelectedMix;
            card.SetBg(isShow: false);
            selectedMixPetSlots.Add(card);
        }
    }

    void OnEnableUI_PetMix()
    {
        ToggleTab((int)curPetTab);
        OnChangePetTab(curPetTab, keepSelectCard: false);
    }

    void OnDisableUI_PetMix()
    {
        HudUtil.Stop(ref coPetMixSuccess);
        ClearMaterials();
    }

    /// <summary>
    /// Resets the four selection fields together, so that no grade or stack count outlives its
    /// pets. Does not redraw, so a caller whose window stays open calls RefreshMix afterwards.
    /// </summary>
    void ClearMaterials()
    {
        materialPet.Clear();
        mixPetRank = eItemGrade.None;
        mix_stack_count = 1;
        isAutoRegist = false;
    }

    bool IsMaterial_mix(int petId) => materialPet.ContainsKey(petId);
    int GetMixMaterialCount(int petId) => materialPet.GetValueOrDefault(petId);
    int GetMaterialTotalCount_mix() => materialPet.Values.Sum();

    /// <summary>
    /// Expands the counts into single copies. With pet 7 selected twice and pet 9 once, the copies
    /// are 7, 7, 9, so index 1 gives pet 7 and index 2 gives pet 9. Past the end the id is 0, which
    /// relies on no pet having that id.
    /// </summary>
    Pet? GetMaterialPet_byIndex(int index)
    {
        var copies = materialPet.SelectMany(material => Enumerable.Repeat(material.Key, material.Value));
        return Pets.GetPet(copies.ElementAtOrDefault(index));
    }

    /// <summary>
    /// A grade can be mixed if the mix table has an entry for it.
    /// </summary>
    static bool IsMixable(PetData row) => DataManager.Instance.GetPetMixData((int)row.petRank) is not null;

    bool IsCanMaterial_mix(Pet? pet, out string errMsg, bool isAuto) => InventoryManager.Passes(ReasonNotToAddMaterial(pet, isAuto), out errMsg);

    /// <param name="isAuto">true to accept any grade and number of pets, false to check both against the selected pets</param>
    string? ReasonNotToAddMaterial(Pet? pet, bool isAuto)
    {
        if (pet?.petData is not { } row)
            return "UIPetNoSummon";
        if (!IsMixable(row))
            return "UIPetNoPetMix";
        if (isAuto)
            return null;
        // While the grade is None, any mixable grade is accepted. AddMaterial_mix then sets the
        // grade that later pets have to match.
        if (mixPetRank != eItemGrade.None && mixPetRank != row.petRank)
            return "UIPetPetMixCondition1";
        // Returns an empty text if enough pets are selected, to reject the pet without a message.
        return GetMaterialTotalCount_mix() >= PET_MIX_COUNT ? "" : null;
    }

    bool IsCanMix(out string errMsg) => InventoryManager.Passes(ReasonNotToMix(), out errMsg);

    string? ReasonNotToMix()
    {
        // With an empty selection the two checks on rows find nothing to reject, and rows[0] is
        // not evaluated. The count at the end then rejects the mix.
        var rows = materialPet.Keys.Select(petId => Pets.GetPet(petId)?.petData).OfType<PetData>().ToList();
        // Requires a single grade, except for automatic selections, which can contain several mixes.
        if (!isAutoRegist && rows.Exists(row => row.petRank != rows[0].petRank))
            return "UIPetPetMixCondition2";
        if (!rows.TrueForAll(IsMixable))
            return "UIPetNoPetMix";
        return GetMaterialTotalCount_mix() < PET_MIX_COUNT ? "Ui_Pet_PetMix_NoMixText1" : null;
    }

    void MakeScrollView_mix() => FillList("obj_scroll_mix", "obj_grid_mix", mixPetSlots, RefreshSlot_mix);

    void RefreshSlot_mix(CardPetInven card, PetData _petdata)
    {
        // Has to run first, because the count and the EventSelect handler that it sets are
        // replaced below.
        RefreshSlot(card, _petdata);
        // Shows the copies that are left to select: with 5 owned and 2 selected, the card shows 3.
        // Max keeps the number at 0 if the player now owns fewer copies than are selected.
        card.SetCount(card.pet is null ? 0 : Math.Max(0, card.pet.count - GetMixMaterialCount(_petdata.id)));
        var isSelected = IsMaterial_mix(_petdata.id);
        var isRejected = card.pet is not null && !IsCanMaterial_mix(card.pet, out _, isAuto: false);
        // Once three copies are selected, each further copy is rejected, but the cards of the
        // selected pets stay bright. Pets that the player does not own are not darkened here.
        card.SetBlack(isRejected && !isSelected);
        card.EventSelect = OnSelectCard_mix;
    }

    void RefreshMix()
    {
        RefreshAllSlot_mix();
        RefreshInfo_mix();
        RefreshMixStack();
    }

    void RefreshAllSlot_mix()
    {
        foreach (var card in mixPetSlots.Values)
            RefreshSlot_mix(card, card.petdata!);
    }

    void RefreshInfo_mix()
    {
        foreach (var card in selectedMixPetSlots)
        {
            var n = card.index + 1;
            card.pet = GetMaterialPet_byIndex(card.index);
            SetLabel($"lbl_materialpet_name{n}", card.petdata is null ? "" : Localization.Get(card.petdata.name));
            SetVisible($"spr_grade{n}", card.petdata is not null);
            if (card.petdata is not null)
                SetSprite($"spr_grade{n}", PetManager.GradeSprite(card.petdata));
        }
        var isReady = IsCanMix(out _);
        SetVisible("obj_effectOn_mix", isReady);
        ShowOneOf("btn_mix", "btn_mix_disable", isReady);
    }

    void RefreshMixStack()
    {
        SetVisible("obj_stack", isAutoRegist);
        SetVisible("tex_stack_bg", isAutoRegist && mix_stack_count > 1);
        if (!isAutoRegist)
            return;
        SetLabel("lbl_mix_stack_count", Localization.Format("UIPetCount", mix_stack_count));
        // Only tests whether one more or one fewer mix is possible, without changing the
        // selection. At 10 mixes the search for 11 returns null and disables plus, and at 1 the
        // search for 0 disables minus.
        ShowOneOf("btn_mix_plus", "btn_mix_plus_disable", FindMaterialPet_Auto(mix_stack_count + 1) is not null);
        ShowOneOf("btn_mix_minus", "btn_mix_minus_disable", FindMaterialPet_Auto(mix_stack_count - 1) is not null);
    }

    void OnSelectCard_mix(UICard tapped)
    {
        var card = (CardPetInven)tapped;
        // A rejected pet shows its reason. A pet whose copies are all selected already passes this
        // check but fails the next one, so nothing is added and no message appears.
        if (!IsCanMaterial_mix(card.pet, out var errMsg, isAuto: false) || card.pet is not { } pet)
        {
            Toast.Show(errMsg);
        }
        else if (GetMixMaterialCount(pet.petId) < pet.count)
        {
            AddMaterial_mix(pet);
            RefreshMix();
            SelectedPetCard = card;
        }
        RefreshSelectedPetInfo();
    }

    void AddMaterial_mix(Pet pet)
    {
        materialPet[pet.petId] = GetMixMaterialCount(pet.petId) + 1;
        mixPetRank = pet.petData!.petRank;
    }

    void RemoveMaterial_mix(int petId)
    {
        // The pet has to be selected, otherwise the indexer throws. The entry is removed at 0,
        // because IsMaterial_mix tests only whether the key exists. Removing the last pet also
        // frees the grade.
        materialPet[petId]--;
        if (materialPet[petId] == 0)
            materialPet.Remove(petId);
        if (materialPet.Count == 0)
            mixPetRank = eItemGrade.None;
    }

    void OnSelectCard_SelectedMix(UICard card) => OnClickRemove_mix(card.index);

    void OnClickRemove_mix(int index)
    {
        if (isAutoRegist)
        {
            // Asks whether to clear the whole selection, which OnResultCancel does.
            Ask("UIPetPetMixAutoRegister", Localization.Get("UIPetPetMixResetRegister"), then: OnResultCancel);
        }
        else if (GetMaterialPet_byIndex(index) is { } pet)
        {
            RemoveMaterial_mix(pet.petId);
            RefreshMix();
        }
    }

    void OnResultCancel()
    {
        ClearMaterials();
        RefreshMix();
    }

    /// <summary>Returns three pets for each mix. Null if there are too few, or <paramref name="mixCount"/> is out of range.</summary>
    List<Pet>? FindMaterialPet_Auto(int mixCount)
    {
        if (mixCount is < 1 or > STACK_COUNT_MAX)
            return null;
        List<Pet> found = [];
        // Goes from the lowest grade upwards, so lower grades are used first, and pets above Epic
        // are not selected automatically.
        for (var tab = ePetTab.Normal; tab <= ePetTab.Epic; tab++)
        {
            // The tab of all pets searches each of these grades, another tab only its own. Each
            // grade fills what is still missing: for 2 mixes, 6 copies are needed, so if Normal
            // gives 3, Rare is asked for 3.
            if (curPetTab == ePetTab.Total || curPetTab == tab)
                found.AddRange(GetMaterialPet_Auto(mapPets[tab], mixCount * PET_MIX_COUNT - found.Count));
        }
        return CheckMaterialCount(found, mixCount) ? found : null;
    }

    static bool CheckMaterialCount(List<Pet> copies, int mixCount) => copies.Count >= mixCount * PET_MIX_COUNT;

    IEnumerable<Pet> GetMaterialPet_Auto(List<PetData> petDataList, int wanted)
    {
        // Passes isAuto: true, so that the current selection does not limit the search that is
        // about to replace it.
        var pets = petDataList.Select(row => Pets.GetPet(row.id)).Where(pet => IsCanMaterial_mix(pet, out _, isAuto: true));
        // Lists a pet once for each copy owned. Max is needed because Enumerable.Repeat throws on
        // a negative count.
        var copies = pets.SelectMany(pet => Enumerable.Repeat(pet!, Math.Max(0, pet!.count))).Take(wanted).ToList();
        // Drops the copies that do not fill a whole mix: of 5 copies, 5 % 3 = 2 are dropped and 3
        // remain. Each grade thus adds a multiple of three, so no mix has to combine two grades.
        return copies.SkipLast(copies.Count % PET_MIX_COUNT);
    }

    /// <returns>false if <paramref name="mixCount"/> mixes are not possible; the selection then stays unchanged</returns>
    bool SetMaterialPet_Auto(int mixCount)
    {
        // Searches before anything is cleared, which is what keeps the old selection if the search
        // fails.
        if (FindMaterialPet_Auto(mixCount) is not { } copies)
            return false;
        materialPet.Clear();
        // The same pet appears once per copy, and AddMaterial_mix adds 1 each time, so three
        // entries of one pet become a count of 3.
        copies.ForEach(AddMaterial_mix);
        mix_stack_count = mixCount;
        // Set before RefreshMix, because IsCanMix and RefreshMixStack read it. Without it, a
        // selection with several grades would be rejected.
        isAutoRegist = true;
        RefreshMix();
        return true;
    }

    void OnBtnAuto()
    {
        // Selects pets for as many mixes as possible.
        for (var mixCount = STACK_COUNT_MAX; mixCount > 0; mixCount--)
        {
            var isSelected = SetMaterialPet_Auto(mixCount);
            if (isSelected)
                return;
        }
        Toast.Say("UI_Pet_PetMix_AutoFailText1");
    }

    /// <summary>
    /// The result is ignored: at either limit, a click leaves the selection as it is.
    /// </summary>
    void OnBtnMixPlus() => SetMaterialPet_Auto(mix_stack_count + 1);
    void OnBtnMixMinus() => SetMaterialPet_Auto(mix_stack_count - 1);

    void OnBtnMix()
    {
        // Shows an error if too many new pets are still waiting to be kept or exchanged.
        if (WidgetHudBtn.IsPetRemixFull())
            PopUpMessageBox.Show(Localization.Get("UI_PetMixErrorPopup_Title"), Localization.Get("UI_PetMixErrorPopyp_Desc"), PopUpMessageBox.ePopupType.Ok);
        else if (IsCanMix(out var errMsg))
            Ask("UIConfirm", Localization.Format("UI_Pet_PetMix_PopupText", GetMaterialTotalCount_mix()), then: OnResultPetMix);
        else
            Toast.Show(errMsg);
    }

    /// <summary>Requests the mix that the player has confirmed.</summary>
    void OnResultPetMix()
    {
        // Prevents further input while the request is pending. CoPetMixSuccess allows clicks
        // again.
        Block(isBusy: true);
        ZonePacketHandler.SendPetMix(new(materialPet));
        // Resets isAutoRegist, so that the player can remove single pets if the server rejects the mix.
        isAutoRegist = false;
    }

    IEnumerator CoPetMixSuccess(List<int> petIdList)
    {
        SetVisible("eff_mix", true);
        yield return Waiters.Seconds(EffectSeconds);
        SetVisible("eff_mix", false);
        if (PopupPetResult.Open() is { } popup)
            popup.SetData(petIdList, _bonusPetList: null, _isSuccess: true, PopupPetResult.eResultType.Mix);
        // Clears the selection before the refresh, so that the slots are drawn empty and the cards
        // no longer subtract the copies that were mixed.
        ClearMaterials();
        RefreshMix();
        RefreshSelectedPetInfo();
        // Enables clicks in this window again. PopupPetResult enables the back key.
        BlockClicks(isBusy: false);
    }
}
