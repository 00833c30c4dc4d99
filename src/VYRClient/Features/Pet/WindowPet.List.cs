using Engine;
using VYRShareLib;

namespace VYRClient;

// The list of pets: tabs by grade, sort order and selection.
public partial class WindowPet
{
    /// <summary>Tabs of the pet list. The tab of a grade has the same value as its <see cref="eItemGrade"/>.</summary>
    public enum ePetTab { Total, Normal, Rare, Epic, Hero, Legend, Myth, _MAX }

    /// <summary>Sort orders of the pet list. Inc and Dec sort by grade, Max by id.</summary>
    public enum ePetSortType { Inc, Dec, Max }

    readonly Dictionary<ePetTab, List<PetData>> mapPets = [];
    readonly Dictionary<int, CardPetInven> petSlots = [];
    Toggle[] toggleTab = [], toggleSortTab = [];
    ePetTab curPetTab;
    ePetSortType curSortType = ePetSortType.Max;
    CardPetInven? _selectedPetCard;

    public CardPetInven? SelectedPetCard
    {
        get => _selectedPetCard;
        set
        {
            if (_selectedPetCard != null)
                _selectedPetCard.SetSelect(isSelect: false);
            _selectedPetCard = value;
            if (value != null)
                value.SetSelect(isSelect: true);
        }
    }

    public SceneObject? GetFirstCardPetInvenGameObj() => GetUIEventObjectMust<Grid>("obj_grid").ChildAt(0) is { } first ? first.Object : null;

    /// <summary>Updates the window after a pet has changed.</summary>
    public void ResetSlot(int petId)
    {
        if (Pets.GetPet(petId)?.petData is { } row)
        {
            if (curPetMode == ePetMode.Mix)
            {
                RefreshMix();
            }
            else if (petSlots.TryGetValue(petId, out var card))
            {
                RefreshSlot(card, row);
                OnSelectPetCard(SelectedPetCard); // shows the selected pet's new data
            }
        }
        RefreshInfo_awaken();
    }

    void InitPetTab()
    {
        toggleTab = [.. Enumerable.Range(0, (int)ePetTab._MAX).Select(tab => Listen($"btn_lefttab{tab + 1}", () => OnTogglePetKind((ePetTab)tab)))];
        // Despite their names, these toggles sort by grade: ascending and descending.
        toggleSortTab = [Listen("sort_all_toggle", () => OnTogglePetSort(ePetSortType.Inc)), Listen("sort_appear_toggle", () => OnTogglePetSort(ePetSortType.Dec))];
        // Creates the list of all pets, which SetPetDataList fills below.
        mapPets[ePetTab.Total] = [];
        for (var tab = ePetTab.Normal; tab < ePetTab._MAX; tab++)
            SetPetDataList(tab);

        Toggle Listen(string key, Action chosen)
        {
            OnToggleOn(key, chosen);
            return GetUIEventObjectMust<Toggle>(key);
        }
    }

    /// <summary>Adds the pets of a grade to its tab and to the tab of all pets.</summary>
    void SetPetDataList(ePetTab _tab)
    {
        // Copies the table's list, because the window sorts its own.
        mapPets[_tab] = [.. DataManager.Instance.loaderPet?.GetPetRankData((eItemGrade)_tab) ?? []];
        mapPets[ePetTab.Total].AddRange(mapPets[_tab]);
    }

    void OnTogglePetKind(ePetTab tab) => OnChangePetTab(tab, keepSelectCard: false);

    void OnTogglePetSort(ePetSortType order)
    {
        curSortType = order;
        OnChangePetTab(ePetTab.Total, keepSelectCard: true);
    }

    void ToggleTab(int index) => ShowChosen(toggleTab, index);

    /// <summary>Shows which toggle is selected. Raises no toggle events, because their handlers call this method.</summary>
    static void ShowChosen(Toggle[] toggles, int index)
    {
        for (var i = 0; i < toggles.Length; i++)
            toggles[i].Set(i == index, notify: false);
    }

    void OnChangePetTab(ePetTab _tab, bool keepSelectCard)
    {
        if (!isInit)
            return;
        curPetTab = _tab;
        var selectedId = SelectedRow?.id ?? 0;
        SetVisible("obj_sorting", _tab == ePetTab.Total);
        ShowChosen(toggleSortTab, (int)curSortType);
        mapPets[_tab].Sort(ComparePetSortFunc);
        SetVisible("btn_awakenInfo", curPetMode != ePetMode.Mix);
        if (curPetMode == ePetMode.Mix)
        {
            SelectedPetCard = null;
            MakeScrollView_mix();
            RefreshInfo_mix();
            OnBtnAwakenInfoHide();
        }
        else
        {
            MakePetScrollView(bSetDefault: selectedId == 0 || !keepSelectCard);
            if (keepSelectCard && petSlots.TryGetValue(selectedId, out var card))
                OnSelectPetCard(card);
        }
        RefreshSelectedPetInfo();
        RefreshMixStack();
    }

    /// <summary>Compares pets by the selected order. The registered pet always comes first.</summary>
    int ComparePetSortFunc(PetData a, PetData b)
    {
        var direction = curSortType switch
        {
            ePetSortType.Inc => 1,
            ePetSortType.Dec => -1,
            _ => 0,
        };
        return KeyOf(a).CompareTo(KeyOf(b));

        (bool, int, int) KeyOf(PetData row) => (row.id != RegisteredNow, (int)row.petRank * direction, row.id);
    }

    void MakePetScrollView(bool bSetDefault)
    {
        FillList("obj_scroll", "obj_grid", petSlots, RefreshSlot);
        if (bSetDefault)
            SelectDefaultPet();
    }

    void FillList(string scrollKey, string gridKey, Dictionary<int, CardPetInven> slots, Action<CardPetInven, PetData> fill)
    {
        slots.Clear();
        CardGrid.Fill(GetUIEventObjectMust<Grid>(gridKey), mapPets[curPetTab], CardPetInven.CreatePetCard, (card, row) =>
        {
            card.index = slots.Count;
            slots.Add(row.id, card);
            fill(card, row);
        });
        GetUIEventObjectMust<ScrollView>(scrollKey).ResetPosition();
    }

    void RefreshSlot(CardPetInven card, PetData _petdata)
    {
        card.Init();
        card.pet = Pets.GetPet(_petdata.id);
        card.petdata = _petdata;
        // Shows how many of this pet the player has.
        card.SetCount(CardPetInven.CountFromPet);
        card.SetGrade();
        card.SetRegist(_petdata.id == RegisteredNow);
        card.SetEquip(PetManager.IsPetEquiped(_petdata.id));
        card.SetAwaken(card.pet is { IsAwakened: true });
        card.SetCheck(curPetMode == ePetMode.Mix && IsMaterial_mix(_petdata.id));
        card.EventSelect = OnSelectPetCard;
    }

    void SelectDefaultPet()
    {
        if (mapPets[curPetTab] is [var first, ..])
            OnSelectPetCard(petSlots[first.id]);
    }

    void OnSelectPetCard(UICard? card)
    {
        OnBtnAwakenInfoHide();
        SelectedPetCard = card as CardPetInven;
        RefreshSelectedPetInfo();
        RefreshBtnState();
    }
}
