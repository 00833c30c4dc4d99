/*
 * Offers one flight destination and turns a click into a purchase in two steps. OnUIEvent opens a
 * price popup, and MovePopupResult sends the request only when that popup is confirmed. SetInfo
 * fills only the position and the labels, so flightPath has to be set separately; while it is
 * null, confirming does nothing.
 */
using System.Numerics;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A flight destination. Asks the player to accept the price before it buys the ticket.</summary>
[OptionalKeys("btn_move")]
public class CardFlightBtn : UICard
{
    public delegate void OnUIEventCallback(string key, CardFlightBtn card);

    public FlightData? flightPath;

    /// <summary>Runs when the request to buy the flight ticket is sent.</summary>
    public OnUIEventCallback? eventCallback;

    public Vector3 worldPos { get; private set; }

    public static void SendPacketTakeOff(FlightData flight) =>
        NetworkManager.Instance.SendPacket(new CS_BuyFlightTicket { NPCId = flight.NPCId, flightId = flight.pathId });

    public void SetInfo(Vector3 position, string destName, int cost)
    {
        worldPos = position;
        SetLabel("lbl_select_destName", destName);
        SetLabel("lbl_deselect_destName", destName);
        SetLabel("lbl_cost", cost.ToStringCurrency());
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_select")
        {
            // Reads the name and the price back from the labels that SetInfo filled, so SetInfo
            // must run before the card can be clicked.
            PopUpPrice.ShowOne(Localization.Get("UIsystemMsgSkyRoadConfirm")!, Localization.Format("UIsystemMsgSkyRoadConfirm1", GetLabel("lbl_deselect_destName")),
                PopUpPrice.ePriceType.Gold, MovePopupResult, GetLabel("lbl_cost")!);
        }
    }

    protected override void OnInit() => Show();

    void MovePopupResult(PopUpPrice.ePopupResult result)
    {
        var isConfirmed = result == PopUpPrice.ePopupResult.One;
        if (!isConfirmed || flightPath is null)
            return;
        SendPacketTakeOff(flightPath);
        // Runs right after the packet is sent, so the callback must not assume that the server has
        // accepted the purchase.
        eventCallback?.Invoke("btn_move", this);
    }
}
