/*
 * Shows the wanted quests of a notice board as pooled cards in a grid. ResetAfterShow returns the
 * previous cards to the pool, adds a card for each row and then arranges the grid. The close
 * button, the back button and the callbacks of the cards lead to Close, so accepting a quest or
 * claiming a reward also closes the board.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A notice board that offers wanted quests.</summary>
public class PopupWanted : UIPopup1
{
    readonly List<ListCardWantedMonster> _cards = [];

    public void ResetAfterShow(int ownerCharZID, List<ZoneQuestData>? wantedZoneQuestDatas)
    {
        CardPool.PushAll(_cards);
        foreach (var row in wantedZoneQuestDatas ?? [])
            AddWantedCard(row, ownerCharZID);
        UpdateWantedCardPos();
    }

    /// <summary>
    /// Returns null while the board has no cards.
    /// </summary>
    public UIEventObject? FindFirstWantedCardAcceptQuestBtnUIEventObj() =>
        _cards is [var first, ..] ? first.GetUIEventObject(ListCardWantedMonster.BtnUniversalBtnUIEventKey) : null;

    public void Close()
    {
        // The cards sit in this popup's grid but belong to the pool, so they go back before the
        // popup is deleted.
        CardPool.PushAll(_cards);
        UIManager.Instance.DeleteUI(ID);
    }

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        PlatformManager.Instance.CallPlacement(ThirdPartySymbols._PLACE_BountyCall);
    }

    public override void OnStackBackBtn(ref bool isPopStack) => Close();

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_close")
            Close();
    }

    protected override void OnInit()
    {
        CardPool.Create<ListCardWantedMonster>(size: 3, static card => card.PushPool());
        IsCanBackBtn = true;
    }

    Grid GetQuestCardGrid() => GetUIEventObjectMust<Grid>("grid_questCard");

    void AddWantedCard(ZoneQuestData zoneQuestData, int ownerCharZID)
    {
        var card = ResourceManager.PopType<ListCardWantedMonster>();
        card.SetUIParent(GetQuestCardGrid().Object, setAnchor: false);
        card.Show();
        card.SetQuest(zoneQuestData);
        card.SetOwnerCharZID(ownerCharZID);
        // PushPool clears the callbacks, so a reused card needs them again.
        card.onReceiveQuest = Close;
        card.onReceiveReward = Close;
        _cards.Add(card);
    }

    void UpdateWantedCardPos()
    {
        var grid = GetQuestCardGrid();
        // Arranges the cards before the scroll position is reset, because the arrangement
        // determines the size of the content.
        grid.Reposition();
        grid.GetInParents<ScrollView>()!.ResetPosition();
    }
}
