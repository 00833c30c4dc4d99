/*
 * Opens through OpenFrom, which replaces the cards in the grid with one for each given location
 * and then lays them out. OnInit must have found the grid before any card is added or cleared.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Shows where the monsters of a collection live.</summary>
public class PopupMonsterLocation : UIPopup3
{
    const string GridUIEventKey = "grid";

    Grid _grid = null!;

    public static void OpenFrom(List<CollectionLocateInfo> locations)
    {
        if (UIManager.Open<PopupMonsterLocation>() is not { } popup)
            return;
        // Clears first, so that cards from an earlier call don't mix with the new ones.
        popup.ClearMonsterInfoCards();
        foreach (var location in locations)
            popup.AddMonsterInfoCard(Localization.Get(location.CollectionMonsterName), Localization.Get(location.CollectionMonsterLocation));
        // Lays out the cards before the scroll view is reset, so that the reset works with their
        // final positions.
        popup._grid.Reposition();
        popup._grid.GetInParents<ScrollView>()!.ResetPosition();
    }

    public void ClearMonsterInfoCards() => DeleteAllObject(_grid);

    public void AddMonsterInfoCard(string? monster, string? area)
    {
        if (CardGrid.Show<CardMonsterLocation>(_grid.Object) is { } card)
            card.SetFrom(monster, area);
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (key == "btn_close")
            UIManager.Instance.DeleteUI(ID);
    }

    protected override void OnInit() => _grid = GetUIEventObjectMust<Grid>(GridUIEventKey);
}
