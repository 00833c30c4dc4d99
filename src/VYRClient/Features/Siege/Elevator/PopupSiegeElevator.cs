/*
 * Lets the player choose a destination, confirm its price and request the teleport. OnInit must
 * create the cards before Refresh fills them, because Refresh selects the first one. The OK button
 * hides this popup and asks for confirmation through PopUpPrice, whose answer comes back to
 * OnResult. The selection is kept only as currentIndex, so the row is read afresh from the card at
 * each step.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Lists the destinations of a castle's elevator with their prices.</summary>
public class PopupSiegeElevator : UIPopup1
{
    const string btnOk = "btn_ok", btnCancel = "btn_cancel", btnCancelX = "btn_cancelX", grdScroll = "grid_scroll";
    /// <summary>
    /// The cards are created once and reused, so rows after the tenth are not listed.
    /// </summary>
    const int Cards = 10;

    List<ListCardSiegeElevator> listCard = [];
    /// <summary>
    /// A negative id means that no elevator is set, and Refresh then shows an empty list.
    /// </summary>
    int npcId = -1, currentIndex;

    ZoneTeleportTable? Destination => listCard[currentIndex].data;

    /// <param name="npcId">the elevator's id in the table of teleports</param>
    public static PopupSiegeElevator? Open(int npcId)
    {
        var popup = UIManager.Open<PopupSiegeElevator>();
        if (popup != null)
            popup.Refresh(npcId);
        return popup;
    }

    public void Refresh(int npcKey)
    {
        npcId = npcKey;
        var rows = npcKey < 0 ? [] : DataManager.Instance.loaderZoneTeleportTable.GetLstDataFromNPCId(npcKey);
        foreach (var (i, card) in listCard.Index())
        {
            // Indexes past the last row give null: with 3 rows, cards 0 to 2 are shown and cards 3
            // to 9 are cleared and hidden.
            card.SetData(rows.ElementAtOrDefault(i), this);
            card.Object.SetActive(i < rows.Count);
        }
        GetUIEventObjectMust<Grid>(grdScroll).Reposition();
        // Each refresh moves the selection back to the first card. Without rows that card has no
        // data, so OK does nothing.
        Selected(listCard[0]);
    }

    public override void Refresh() => Refresh(npcId);

    public void Selected(ListCardSiegeElevator card)
    {
        currentIndex = listCard.IndexOf(card);
        listCard.ForEach(other => other.DeSelect());
        card.Select();
    }

    public void OnResult(PopUpPrice.ePopupResult result)
    {
        var isConfirmed = result == PopUpPrice.ePopupResult.One;
        // Sends only the row's id, not the price that was shown.
        if (isConfirmed && Destination is { } row)
            NetworkManager.Instance.SendPacket(new CS_Zone_Move { moveType = eZoneMoveType.SiegeTeleport, typeValue = row.Id });
        else if (!isConfirmed && !DungeonUtil.IsPlayerDead) // death also closes the question without a confirmation
            Show();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        if (key is btnCancel or btnCancelX)
        {
            Hide();
        }
        else if (key == btnOk && Destination is { } row)
        {
            // The popup is hidden, not reset, so declining can show it again with the same
            // selection.
            Hide();
            PopUpPrice.ShowOne(Localization.Get("UI_Popup_DungeonTeleportConfirm_Title")!, Localization.Get("UI_Popup_DungeonTeleportConfirm_Text"),
                PopUpPrice.ePriceType.Gold, OnResult, $"{row.cost:N0}");
        }
    }

    protected override void OnInit()
    {
        IsCanBackBtn = true;
        listCard = CardGrid.CreateHidden<ListCardSiegeElevator>(GetUIEventObjectMust<Grid>(grdScroll), Cards);
    }
}
