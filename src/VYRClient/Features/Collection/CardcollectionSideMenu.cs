namespace VYRClient;

/// <summary>A button in the collection book's side menu, for an item grade or an area with monsters.</summary>
public class CardcollectionSideMenu : UICard
{
    string? TitleName = "";
    bool _selected;
    int _sub, _grade;

    /// <param name="sub">monster area that the button shows; 0 for a button of an item tab</param>
    /// <param name="grade">item grade that the button shows; 0 for a button of the monster tab</param>
    public void SetData(string? name, int index, int sub, int grade)
    {
        TitleName = name;
        this.index = index;
        _sub = sub;
        _grade = grade;
        Refresh();
    }

    public void SetSelect(int selectedIndex)
    {
        _selected = selectedIndex == index;
        Refresh();
    }

    public void SetBadge(eCollectionCategory category)
    {
        var claimable = CollectionManager.instance.GetClaimableRows(category).Where(row => row.subType == _sub);
        // Shows the badge for claimable items of this grade, and for all claimable monsters, because they have no grade.
        ShowBadge("btn_menu", claimable.Any(row => row.TargetItem is not { } item || item.itemRank == _grade));
    }

    public override void Refresh()
    {
        SetLabel("label_collectionname", TitleName);
        SetLabel("label_collectionname_pressed", TitleName);
        SetVisible("label_collectionname", !_selected);
        SetVisible("obj_side_press", _selected);
    }
}
