using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Crafts items. Shows categories in the side bar, their recipes by sub-type, and the selected recipe.</summary>
public partial class WindowCraft : UIWindow
{
    public const string BtnCanCountRightUIEventKey = "btn_canCountRight", BtnCraftUIEventKey = "btn_craft";
    const string CostTypeGoldIconUIEventKey = "spr_cost1", CostTypeDiaIconUIEventKey = "spr_cost2";
    const int RowsInView = 7;

    readonly List<ListCardCraft> _listCardCraftContainer = [];
    readonly HashSet<int> _openSubTypes = [];

    /// <summary>Recipes that could be crafted when the window was opened, for the badges.</summary>
    List<CraftRecipeTable> cached_CraftList = [];
    PopupMenuSide popupMenuSide = null!;
    CraftPosition uiPosition;
    ListCardCraft? _targetCardItemTutorialCraft, _targetSubTypeCardItemTutorialCraft;
    bool _isOnTutorial;

    /// <summary>Whether unfolding a sub-type selects the recipe at uiPosition.listNumber. If false, selects the sub-type's first recipe.</summary>
    bool directShow = true;

    static CraftCategoryType[] Categories => DataManager.Instance.loaderCraft?.GetShownCraftType() ?? [];
    IEnumerable<ListCardCraft> Rows => _listCardCraftContainer.Where(row => row.Object.Active);

    public bool GetCanCraftByType(int type) => cached_CraftList.Exists(recipe => recipe.type == type);
    public bool GetCanCraftBySubType(int subType) => cached_CraftList.Exists(recipe => recipe.subType == subType);
    public bool GetCanCraftByCraftId(int craftId) => cached_CraftList.Exists(recipe => recipe.craftId == craftId);
    [PublicAPI] public List<CraftRecipeTable> GetCanCraftList() => cached_CraftList;
    [PublicAPI] public void SelectSubTypeCard() => OnSelectLevel2Card(GetListCardCraftBtn(uiPosition.subType, listNumber: 0));
    [PublicAPI] public void SelectNumberCard(int switchingSubType) => OnSelectLevel3Card(GetListCardCraftBtn(switchingSubType, uiPosition.listNumber));

    public ListCardCraft? GetTargetCardItemTutorialCraft() => _targetCardItemTutorialCraft;
    public ListCardCraft? GetTargetSubtypeCardItemTutorialCraft() => _targetSubTypeCardItemTutorialCraft;

    public void SetTutorialEnd()
    {
        _isOnTutorial = false;
        _targetCardItemTutorialCraft = null;
        _targetSubTypeCardItemTutorialCraft = null;
    }

    /// <summary>Refreshes the materials after the player has got items. Keeps the selected count.</summary>
    public void OnItemObtain()
    {
        foreach (var card in Materials)
            card.Reset(card.index, card.itemData, card.needCount, card.recipeReplaceGroupID); // counts the owned items again
        RefreshCraftButton();
        RefreshBadge();
    }

    /// <summary>Selects the recipe of an item, and scrolls to its row, which the tutorial points to.</summary>
    public void SetTutorialProductionDrawing(int itemID)
    {
        if (ItemUtil.GetCraftRecipeByItemId(itemID) is not { } recipe)
            return;
        InitCraftUI(CraftPosition.Of(recipe), materialReplacements: []);
        // Set after InitCraftUI, which would otherwise start with a count of 0.
        _isOnTutorial = true;
        var index = _listCardCraftContainer.FindIndex(row => row.Data.recipe == recipe); // InitCraftUI has listed the recipe
        _targetCardItemTutorialCraft = _listCardCraftContainer[index];
        GetUIEventObjectMust<ScrollView>("scroll_tab").SetBeginGridCellForShow(index);
    }

    public void SetTutorialProductionDrawingSelectSubType(CraftRecipeTable craftRecipeTable)
    {
        InitCraftUI(new(craftRecipeTable.type, subType: 0, listNumber: 0), materialReplacements: []);
        _isOnTutorial = true;
        _targetSubTypeCardItemTutorialCraft = Rows.FirstOrDefault(row => row.Data.sub.subType == craftRecipeTable.subType);
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        UIManager.Instance.AllHide(UIType.Popup, this);
        _isOnTutorial = false;
        cached_CraftList = MakeCanCraftList();
        PopupTopbar.SetTopBar(Localization.Get("UICraft")!, ID, showMenuTab: false, eWebGuideType.Craft, flushMemory: true, deleteOwner: false);
        ShowRun(isRunning: false);
        SetMenuSide();
        SetVisible("btn_back", false);
        PlatformManager.Instance.CallPlacement(ThirdPartySymbols._PLACE_EnterCraft); // may show an advertisement
    }

    public override void OnDisableUI()
    {
        base.OnDisableUI();
        run = eRun.None;
        if (FrameLoop.IsQuitting)
            return;
        if (popupMenuSide != null)
            popupMenuSide.HideUI();
        PopupInventory.HideTooltips();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        if (key is BtnCraftUIEventKey or "btn_craft_disable")
            OnBtnCraft(isButtonEnabled: key == BtnCraftUIEventKey);
        else if (key == "btn_back")
            OnBtnBackRecipe();
        else if (!Crafting && currentCraftTable is not null)
            OnBtnCount(key);
    }

    protected override void OnInit()
    {
        IsCanBackBtn = true;
        currentRecipeItem = CardItem.CreateItemCard(GetUIEventObject("spr_icon")!.Object)!;
        // Requests the warehouse's items, because the window shows how many materials are there.
        ZonePacketHandler.SendGetWareHouseList();
    }

    static List<CraftRecipeTable> MakeCanCraftList() => ItemCraftManager.Instance.listAllCraft.FindAll(recipe => !ItemCraftManager.isLackMoney(recipe)
        && recipe.listRecipe!.TrueForAll(material => InventoryManager.instance.GetItemHaveCount_byItemId(material.itemId) >= material.count));

    static int GetMenuSideTabIndexFromCraftCategoryType(int type) => Array.FindIndex(Categories, category => category.type == type);

    void SetMenuSide()
    {
        popupMenuSide = UIManager.Open<PopupMenuSide>()!;
        popupMenuSide.SetTab(Array.ConvertAll(Categories, category => Localization.Get(category.typeLocalKey)!), uiNames: null, OnTab);
        // Opens the first tab, through OnTab.
        popupMenuSide.ChangeToggle(0);
        RefreshBadge();
    }

    void OnTab(int index)
    {
        if (RefuseWhileCrafting())
            MarkShownTab();
        else
            ShowCategory(Categories[index].type, materialReplacements: []);
    }

    /// <summary>Marks the tab of the category in <see cref="uiPosition"/>, without opening it.</summary>
    void MarkShownTab() => popupMenuSide.ChangeToggle(GetMenuSideTabIndexFromCraftCategoryType(uiPosition.type), callback: false);

    /// <summary>Selects the recipe at a position, and unfolds only its sub-type in the list.</summary>
    void InitCraftUI(CraftPosition position, Dictionary<int, ItemCraftManager.ReplaceStuffItemInfo> materialReplacements)
    {
        uiPosition = position;
        directShow = true; // makes ShowCategory select the recipe at this position, not the sub-type's first one
        MarkShownTab();
        ShowCategory(position.type, materialReplacements);
        directShow = false;
    }

    /// <summary>Shows the recipes of a category, with only the sub-type in uiPosition unfolded.</summary>
    void ShowCategory(int type, Dictionary<int, ItemCraftManager.ReplaceStuffItemInfo> materialReplacements)
    {
        uiPosition = uiPosition with { type = type };
        _openSubTypes.Clear();
        ShowRecipe(recipe: null);
        ToggleSubType(uiPosition.subType, materialReplacements); // unfolds it, and shows one of its recipes with these materials
        GetUIEventObjectMust<ScrollView>("scroll_tab").ResetPosition();
        PopupInventory.HideTooltips();
    }

    /// <summary>Folds or unfolds a sub-type. Unfolding it also selects one of its recipes.</summary>
    void ToggleSubType(int subType, Dictionary<int, ItemCraftManager.ReplaceStuffItemInfo> materialReplacements)
    {
        if (!_openSubTypes.Remove(subType))
        {
            _openSubTypes.Add(subType);
            // Selects the recipe at uiPosition if directShow is true. Otherwise, selects the sub-type's first recipe.
            var listNumber = directShow ? uiPosition.listNumber : 1;
            if (DataManager.Instance.GetCraftRecipe(uiPosition.type, subType, listNumber) is { } recipe)
                SetCurrentRecipe(recipe, materialReplacements);
        }
        CreateUICard(); // refreshes the rows of the list
    }

    /// <param name="listNumber">number of the recipe in its sub-type, or 0 for the row of the sub-type itself</param>
    ListCardCraft? GetListCardCraftBtn(int subType, int listNumber) =>
        Rows.FirstOrDefault(row => row.Data.sub.subType == subType && (row.Data.recipe?.listNumber ?? 0) == listNumber);

    /// <summary>Folds or unfolds a sub-type when its row is clicked.</summary>
    void OnSelectLevel2Card(UICard? card)
    {
        if (card is ListCardCraft row && !RefuseWhileCrafting())
            ToggleSubType(row.Data.sub.subType, materialReplacements: []);
    }

    /// <summary>Shows a recipe when its row is clicked.</summary>
    void OnSelectLevel3Card(UICard? card)
    {
        if (card is not ListCardCraft { Data.recipe: { } recipe } || RefuseWhileCrafting())
            return;
        SetCurrentRecipe(recipe, materialReplacements: []);
        CreateUICard(); // refreshes the rows of the list, to mark the selected one
    }

    List<CraftData> CreateCraftData()
    {
        List<CraftData> rows = [];
        foreach (var sub in DataManager.Instance.GetCraftSubType(uiPosition.type).OrderBy(sub => sub.subType))
        {
            rows.Add(new(sub, recipe: null));
            if (_openSubTypes.Contains(sub.subType))
                rows.AddRange(DataManager.Instance.GetCraftRecipe(sub.type, sub.subType)
                    .OrderBy(recipe => recipe.listNumber).Select(recipe => new CraftData(sub, recipe)));
        }
        return rows;
    }

    void CreateUICard()
    {
        var listCraftData = CreateCraftData();
        CardGrid.Fill(GetUIEventObjectMust<Grid>("grid_level2"), _listCardCraftContainer, listCraftData, (card, row) =>
        {
            var isSubType = row.recipe is null;
            var isChosen = isSubType ? row.sub.subType == currentCraftTable?.subType : row.recipe == currentCraftTable;
            card.EventSelect = isSubType ? OnSelectLevel2Card : OnSelectLevel3Card;
            card.SetData(row, _openSubTypes.Contains(row.sub.subType), isChosen);
            card.RefreshBadges(this);
        });
        // Scrolls back into the bounds, because the list is shorter after folding.
        var list = GetUIEventObjectMust<ScrollView>("scroll_tab");
        list.UpdateScrollbars(recalculateBounds: true);
        list.RestrictWithinBounds(instant: false);
        ShowScrollMask();
    }

    void ShowScrollMask() => SetVisible("obj_scrollMask", Rows.Count() > RowsInView);

    void RefreshBadge()
    {
        if (!IsActiveAndEnabled)
            return;
        foreach (var (tab, category) in Categories.Index())
            popupMenuSide.SetBadge(tab, GetCanCraftByType(category.type));
        foreach (var row in Rows)
            row.RefreshBadges(this);
    }
}
