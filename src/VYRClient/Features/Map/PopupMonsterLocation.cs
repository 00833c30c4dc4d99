/*
 * Fills a grid with one card per location, each time OpenFrom is called; the close button deletes
 * the popup rather than hiding it.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Tells where the monsters of an entry of the collection book live.</summary>
public class PopupMonsterLocation : UIPopup3
{
    public static void OpenFrom(List<CollectionLocateInfo> locations)
    {
        if (UIManager.Instance.ShowUI<PopupMonsterLocation>(UIName.POPUP_MONSTER_LOCATION) is var popup && popup == null)
            return;
        var grid = popup.GetUIEventObjectMust<Grid>("grid");
        // Clears cards left by an earlier call, which would otherwise stay among the new ones.
        DeleteAllCard(grid);
        foreach (var location in locations)
        {
            if (MapCards.Create<CardMonsterLocation>(UIName.CARD_MONSTER_LOCATION, grid.Transform) is var card && card != null)
                card.SetFrom(Localization.Get(location.CollectionMonsterName), Localization.Get(location.CollectionMonsterLocation));
        }
        // Lays out the cards once all are added, before the scroll position is reset.
        grid.Reposition();
        popup.GetUIEventObjectMust<ScrollView>("obj_scroll").ResetPosition();
    }

    /// <summary>
    /// Does nothing, because OpenFrom does not keep the locations to rebuild the cards from.
    /// </summary>
    public override void Refresh() { }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (key == "btn_close")
            UIManager.Instance.DeleteUI(ID);
    }

    protected override void OnInit() { }
}
