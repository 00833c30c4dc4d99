/*
 * Lists the monster collections of one area in a grid that reuses its cards. InitUI has to run
 * first: it finds the grid and gives it one callback for the entry count and one that creates
 * cards. SetCategory then rebuilds the shared entry list for an area, while RefreshCollectCounting
 * changes one entry in it. Both end in ShowSorted, after which the grid asks OnUpdateData to fill
 * its cards.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The collection book's list of the monsters in one area.</summary>
public class UICollection_Monster : UICollection
{
    UIReuseGrid _gridReuse = null!;
    UIReuseScrollView _uiScroll = null!;

    public override void InitUI(UIBase parents)
    {
        base.InitUI(parents);
        _gridReuse = parents.GetUIEventObjectMust<UIReuseGrid>("grid_moster");
        _uiScroll = parents.GetUIEventObjectMust<UIReuseScrollView>("scr_moster");
        _categorySortingOrder = CollectionManager.GetAreas();
        InitReuseGrid();
    }

    public override void SetCategory(int category, int position)
    {
        // The position alone picks the area; the category is not used. Without loaded data, or
        // without rows for the area, the list becomes empty.
        var rows = DataManager.Instance.loaderCollectionData?._monsterCollectionByAreaDict.GetValueOrDefault(KeyAt(position)) ?? [];
        _collectionList.Clear();
        _collectionList.AddRange(rows.Select(row => new CollectionUnitData(row)));
        ShowSorted();
        _uiScroll.ResetPosition();
    }

    public override void RefreshCollectCounting(Collection collection)
    {
        // A hidden list can skip this, because SetCategory builds the entries anew.
        if (!Object.ActiveInHierarchy || FindEntry(collection) is not { } entry)
            return;
        entry.Set(collection);
        ShowSorted();
    }

    public virtual void OnUpdateData(UIReuseCard card, int index)
    {
        // A card whose index lies past the end of the list is left unchanged.
        if (index < _collectionList.Count)
            ((ListCardCollectionMonster)card).RefreshSlot(_collectionList[index]);
    }

    public int GetCurrentDataCount() => _collectionList.Count;

    void ShowSorted()
    {
        _collectionList.Sort(CompareFunc);
        _gridReuse.updateflag = true; // the grid counts the entries again
        _gridReuse.UpdateAllCellData();
    }

    void InitReuseGrid()
    {
        _gridReuse.Column = 1;
        _gridReuse.Fill(GetCurrentDataCount, CreateListCardMonster);
    }

    ListCardCollectionMonster CreateListCardMonster(SceneObject parent)
    {
        var card = CardGrid.Show<ListCardCollectionMonster>(parent);
        card.EventUpdateData = OnUpdateData;
        return card;
    }
}
