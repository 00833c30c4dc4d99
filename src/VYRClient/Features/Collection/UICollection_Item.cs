/*
 * Lists the basic items of one tab and grade, and unfolds one at a time into its enchant levels.
 * SetCategory chooses tab and grade, and UpdateCollectionList builds the entries and takes main
 * cards from a type pool. A click goes to OnClickCardMain, which moves sub cards from an inactive
 * parent into the grid below the clicked card. Both kinds of card share the grid, so sibling
 * indexes decide the order, and sub cards must be parked before the main cards are sorted. InitUI
 * has to run first, as it finds the grid and creates the cards.
 */
using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The collection book's items of one tab and grade.</summary>
public class UICollection_Item : UICollection
{
    /// <summary>
    /// MaxSubCards also limits how many levels an unfolded item can show.
    /// </summary>
    const int PoolSize = 20, MaxSubCards = 20;

    /// <summary>
    /// Holds just the cards on display, which return to the type pool; the sub cards below stay in
    /// their list until the panel is destroyed.
    /// </summary>
    readonly List<ListCardCollectionItem> _mainCardList = [];
    readonly List<ListCardCollectionItemSub> _subCardList = [];
    Grid _grid = null!;
    ScrollView _uiScroll = null!;
    SceneObject _deactivedSubCards = null!;

    /// <summary>Card that was clicked last.</summary>
    ListCardCollectionItem? _selectedQuestMainCard;

    eCollectionCategory _category = eCollectionCategory.Weapon;
    eItemGrade _grade = eItemGrade.Normal;

    public override void InitUI(UIBase parents)
    {
        base.InitUI(parents);
        _grid = parents.GetUIEventObjectMust<Grid>("grid_item");
        _uiScroll = parents.GetUIEventObjectMust<ScrollView>("scr_item");
        _deactivedSubCards = parents.GetUIEventObject("obj_subcards")!.Object;
        // Comes last, because the sub cards are created under _deactivedSubCards.
        CreateCardPool();
    }

    public override void OnEnableUI() => ParkSubCards();

    public override void OnDisableUI() => PushAllCard();

    public override void SetCategory(int category, int position)
    {
        _category = (eCollectionCategory)category;
        // Gets the item grades of this tab, because the side menu has one button for each grade.
        _categorySortingOrder = CollectionManager.instance.GetGrades(_category);
        // KeyAt falls back to the first grade if the position is past the end, and to 0 if the tab
        // has no grades.
        _grade = (eItemGrade)KeyAt(position);
        UpdateCollectionList(resetScroll: true);
    }

    public override void RefreshCollectCounting(Collection collection)
    {
        // Ignores changes while the panel is hidden or the entry isn't in this grade.
        // UpdateCollectionList reads progress anew when it builds the list.
        if (!Object.ActiveInHierarchy || FindEntry(collection) is not { } entry)
            return;
        // Updates the entry first, because GetSubListCount reads it. The main card is then found
        // by group, as an enchanted level has no main card of its own.
        entry.Set(collection);
        foreach (var card in _mainCardList.Where(card => card._itemData!.enchantGroup == entry.groupId))
            card.RefreshItem(GetSubListCount(entry.groupId).Completed);
        foreach (var card in _subCardList.Where(card => card._data == entry))
            card.RefreshItem(collection);
    }

    public void UpdateCollectionList(bool resetScroll)
    {
        PushAllCard();
        ParkSubCards();
        var rows = DataManager.Instance.loaderCollectionData._itemCollectionByGradeDict.GetValueOrDefault(_grade) ?? [];
        _collectionList.Clear();
        // Keeps all rows of the grade, including enchanted levels, because the counts and the sub
        // cards are taken from this list. The loop below filters only the main cards.
        _collectionList.AddRange(rows.OrderBy(row => row.id).Select(row => new CollectionUnitData(row)));
        foreach (var entry in _collectionList)
        {
            // Skips enchanted items: a click on the basic item's card shows them.
            if (entry.Data.TargetItem is not { enchantNum: 0 } item || !IsValidItemCategory(item))
                continue;
            var card = CardGrid.ShowExisting(ResourceManager.PopType<ListCardCollectionItem>(), _grid.Object);
            var (completed, total) = GetSubListCount(item.enchantGroup);
            card.Init(entry.collectionId, item.itemId, completed, total);
            card.EventClick = OnClickCardMain;
            _mainCardList.Add(card);
        }
        // Sorts after every Init, because Init refreshes the card and thereby sets the hasReward
        // that the sort uses.
        SortMainCards();
        _grid.Reposition();
        if (resetScroll)
            _uiScroll.ResetPosition();
    }

    public (int Completed, int Total) GetSubListCount(int enchantGroup)
    {
        var family = _collectionList.FindAll(entry => entry.groupId == enchantGroup);
        // Accepts either flag, because Fill sets them from different states of the collection. If
        // 10 levels share the group and 3 are completed or claimed, the result is (3, 10).
        return (family.Count(entry => entry.complited || entry.rewardComplited), family.Count);
    }

    public bool IsValidItemCategory(ItemData item) => CollectionManager.instance.GetCollectionCategory(item) == _category;

    protected override void OnDestroyed()
    {
        if (!FrameLoop.IsQuitting)
            DestroyCardPool();
    }

    void OnClickCardMain(UICard tapped)
    {
        var card = (ListCardCollectionItem)tapped;
        // Parks the sub cards first, because SetActiveSubItemCard skips a card that is already in
        // the grid and would leave it in its old place.
        ParkSubCards();
        card.ToggleFoldState();
        // Folds the card opened before, so at most one item is unfolded. A second click on the
        // same card only toggles it.
        if (_selectedQuestMainCard != null && _selectedQuestMainCard != card)
            _selectedQuestMainCard.SetFoldState(ListCardCollectionItem.FoldState.Fold);
        _selectedQuestMainCard = card;
        OnChangedFold(card);
        _grid.Reposition();
        StartCoroutine(RefreshScrollPosition());
    }

    void OnChangedFold(ListCardCollectionItem main)
    {
        SortMainCards();
        // Skips a folded card, because OnClickCardMain has already hidden all sub cards.
        if (main is not { _foldState: ListCardCollectionItem.FoldState.FoldOut, _itemData: { } family })
            return;
        // Takes the basic item as well as its enchanted levels, up to the highest step the item
        // allows.
        var members = _collectionList.Where(entry => entry.groupId == family.enchantGroup && entry.Data.TargetItem!.enchantNum <= ItemUtil.MaxItemEnchantStep(family));
        var index = main.Transform.SiblingIndex;
        // Zip ends with the shorter sequence, so levels beyond the available sub cards aren't
        // shown. For a main card at index 2 with three levels, the sub cards get 3, 4 and 5, and
        // the next main card moves to 6.
        foreach (var (entry, card) in members.Zip(_subCardList))
        {
            index++;
            card.Init(entry, entry.Data.TargetItem!.itemId);
            SetActiveSubItemCard(card, active: true, index);
        }
    }

    /// <param name="siblingIndex">position in the list; ignored if <paramref name="active"/> is false</param>
    void SetActiveSubItemCard(ListCardCollectionItemSub card, bool active, int siblingIndex)
    {
        // The parent tells whether a card is in use, so it must be changed only here.
        var isActive = card.Transform.Parent == _grid.Transform;
        if (isActive == active)
            return;
        if (active)
        {
            CardGrid.ShowExisting(card, _grid.Object).Transform.SiblingIndex = siblingIndex;
            card.Refresh();
        }
        else
        {
            card.Transform.SetParent(_deactivedSubCards.Transform);
            card.Hide();
        }
    }

    void ParkSubCards() => _subCardList.ForEach(card => SetActiveSubItemCard(card, active: false, siblingIndex: -1));

    /// <summary>Sorts the items. Items with a reward to claim come first.</summary>
    void SortMainCards()
    {
        // False sorts before true, hence the negation. Ids 2, 5 and 9, with a reward on 5 and 9,
        // come out as 5, 9, 2.
        _mainCardList.Sort((a, b) => (!a.hasReward, a.collectionId).CompareTo((!b.hasReward, b.collectionId)));
        for (var i = 0; i < _mainCardList.Count; i++)
            _mainCardList[i].Transform.SiblingIndex = i;
    }

    IEnumerator RefreshScrollPosition()
    {
        // Waits a frame after the layout changed, then discards the old bounds before restricting,
        // so that a list shortened by folding doesn't leave the view past its end.
        yield return null;
        _uiScroll.InvalidateBounds();
        _uiScroll.RestrictWithinBounds(instant: false);
    }

    void PushAllCard()
    {
        _mainCardList.ForEach(ResourceManager.PushType);
        _mainCardList.Clear();
        // Forgets the selected card, because the pool may hand it out again for another item,
        // which a later click would then fold.
        _selectedQuestMainCard = null;
    }

    void CreateCardPool()
    {
        ResourceManager.CreateTypePool(PoolSize, static () => UIBase.CreateNew<ListCardCollectionItem>()!,
            onPush: static card => card.PushCard(), onDelete: static card => card.Delete());
        // Creates the sub cards in _deactivedSubCards, which is inactive and keeps them hidden.
        for (var i = 0; i < MaxSubCards; i++)
            _subCardList.Add(CardGrid.Show<ListCardCollectionItemSub>(_deactivedSubCards));
    }

    void DestroyCardPool()
    {
        // Drops the references before the pool is cleared, so that no deleted card stays in the
        // list.
        _mainCardList.Clear();
        ResourceManager.ClearTypePool<ListCardCollectionItem>();
        if (UIManager.IsInstall)
            _subCardList.ForEach(card => UIManager.Instance.DeleteUI(card.ID));
        _subCardList.Clear();
    }
}
