/*
 * Shows one destination's name and price, and reports clicks to its popup. The popup fills the
 * card through SetData and decides which card is selected; the card only switches its own marker.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>A destination of a castle's elevator.</summary>
public class ListCardSiegeElevator : UICard
{
    const string lblDestination = "lbl_destination", lblPrice = "lbl_price";

    PopupSiegeElevator? parent;

    public ZoneTeleportTable? data { get; private set; }

    public void SetData(ZoneTeleportTable? row, PopupSiegeElevator popup)
    {
        data = row;
        parent = popup;
        RefreshInfo();
    }

    public void RefreshInfo()
    {
        // A card without a row keeps its old texts, which stay unseen because the popup
        // deactivates it.
        if (data is null)
            return;
        SetLabel(lblDestination, data.destinationName, localize: true);
        SetLabel(lblPrice, $"{data.cost:N0}");
    }

    public void Select() => SetVisible("obj_select", true);
    public void DeSelect() => SetVisible("obj_select", false);

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_select" && parent != null)
            parent.Selected(this);
    }
}
