/*
 * Shows one row for each ranking type of the current category. Open places the card under the
 * given parent and rebuilds the rows from RankingUIManager. A click on a row changes the manager's
 * current type, requests that ranking and closes the list. Disabling the card gives the rows back
 * to their pool.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>The drop-down list from which the player selects a ranking of the current category.</summary>
public class CardRankingSort : UICard
{
    readonly List<ListCardRankingSort> listSortCards = [];

    static RankingUIManager Rankings => RankingUIManager.Instance;

    [PublicAPI] public static bool IsShowUI() => UIManager.IsShown<CardRankingSort>();
    public static void Close() => UIManager.Hide<CardRankingSort>();

    public static void Open(Transform parent, eRankingType type)
    {
        if (UIManager.Open<CardRankingSort>() is { } card)
            CardGrid.ShowExisting(card, parent.Object).CreateSortList();
    }

    public override void OnDisableUI() => PushAllSortCard();

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_sort")
            Close();
    }

    void PushAllSortCard()
    {
        if (!FrameLoop.IsQuitting)
            CardPool.PushAll(listSortCards);
    }

    void CreateSortList()
    {
        var grid = GetUIEventObjectMust<Grid>("grid_sort");
        // Returns the rows of an earlier opening first, otherwise they would appear twice.
        PushAllSortCard();
        foreach (var type in Rankings.GetRankingTypeinCategory(Rankings.currentRankingCategory) ?? [])
        {
            var item = CardGrid.ShowExisting(Rankings.PopRankCard<ListCardRankingSort>(UIName.LISTCARD_RANKING_SORT)!, grid.Object);
            // Must be set before RefreshUI, which makes the labels from it.
            item.sortType = type;
            item.EventSelect = OnSortCard;
            item.RefreshUI();
            listSortCards.Add(item);
        }
        grid.Reposition();
        RefreshUI(grid);
    }

    void RefreshUI(Grid grid)
    {
        var plate = GetUIEventObjectMust<Widget>("spr_sort");
        // Adds 2 for the margins and for the button above the list.
        var rows = listSortCards.Count + 2;
        // With 3 types and a cell height of 40, the plate becomes (3 + 2) × 40 = 200 high.
        plate.SetSize(plate.Width, (int)(rows * grid.CellHeight));
        SetLabel("lbl_sortType", Localization.Get(Rankings.currentRankingType.ToString()));
        listSortCards.ForEach(item => item.SetRankingTypeToggle(item.sortType == Rankings.currentRankingType));
    }

    void OnSortCard(UICard card)
    {
        var type = ((ListCardRankingSort)card).sortType;
        // Choosing the current type again only closes the list. For a new type, the window's label
        // changes at once, while the rows follow when SetRankingInfo handles the server's answer.
        if (type != Rankings.currentRankingType)
        {
            Rankings.currentRankingType = type;
            Rankings.SendRankingPacket(type);
            if (UIManager.Find<WindowRanking>() is { } window)
                window.SetSortLabel(Localization.Get(type.ToString()));
        }
        Close();
    }
}
