/*
 * Lets the player pick an elevator floor, confirm its price and request the ride. Open passes the
 * elevator id to Refresh, which builds the cards and selects the first one; a click on a card
 * comes back through Selected. The OK button hands the chosen floor to Confirm, which hides the
 * list, asks about the price, and then sends the floor's id or, if the player declines while
 * alive, shows the list again.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Lists the floors of an elevator with their prices.</summary>
public class PopupDungeonElevator : UIPopup1
{
    const int MostFloors = 10;

    List<ListCardDungeonElevator> listCard = [];
    /// <summary>
    /// currentIndex points into listCard and is -1 when no card is chosen, which makes btn_ok do
    /// nothing.
    /// </summary>
    int npcId = -1, currentIndex;

    /// <param name="npcId">the elevator's id in <see cref="LoaderDungeonElevator"/>, not a character id</param>
    public static PopupDungeonElevator Open(int npcId)
    {
        var popup = UIManager.Open<PopupDungeonElevator>()!;
        popup.Refresh(npcId);
        return popup;
    }

    public void Refresh(int elevatorId)
    {
        npcId = elevatorId;
        List<DungeonInfo>? floors = null;
        // Despite its name, GetDungeonElevatorNPCId returns the floors of an elevator.
        if (npcId >= 0)
            floors = DataManager.Instance.loaderDungeonElevator.GetDungeonElevatorNPCId(npcId);
        floors ??= [];
        // Caps the list at MostFloors: of 12 floors, the last two get no card.
        listCard = CardGrid.Fill(GetUIEventObjectMust<Grid>("grid_scroll"), Math.Min(floors.Count, MostFloors), "Floor",
            grid => CardGrid.Show<ListCardDungeonElevator>(grid), (card, i) => card.SetData(floors[i], this));
        Selected(listCard.FirstOrDefault());
    }

    public void Selected(ListCardDungeonElevator? chosen)
    {
        // Clears all cards first, so that at most one stays highlighted.
        listCard.ForEach(card => card.DeSelect());
        currentIndex = chosen == null ? -1 : listCard.IndexOf(chosen);
        if (chosen != null)
            chosen.Select();
    }

    /// <summary>
    /// Rebuilds the cards for the same elevator, which also moves the selection back to the first
    /// floor.
    /// </summary>
    public override void Refresh() => Refresh(npcId);

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type != UIEventType.Click)
            return;
        if (key is "btn_cancel" or "btn_cancelX")
            Hide();
        else if (key == "btn_ok" && currentIndex >= 0)
            Confirm(listCard[currentIndex].data!);
    }

    void Confirm(DungeonInfo floor)
    {
        Hide();
        PopUpPrice.ShowOne(Localization.Get("UI_Popup_DungeonTeleportConfirm_Title")!, Localization.Get("UI_Popup_DungeonTeleportConfirm_Text"),
            PopUpPrice.ePriceType.Gold, result =>
            {
                var isConfirmed = result == PopUpPrice.ePopupResult.One;
                if (isConfirmed)
                    ZonePacketHandler.SendDungeonElevator(floor.id);
                else if (!DungeonUtil.IsPlayerDead) // death also closes the question without a confirmation
                    Show();
            }, floor.cost.ToStringCurrency());
    }
}
