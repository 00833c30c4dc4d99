/*
 * Fills one row of the elevator popup with a floor's name and price. A click on btn_select hands
 * the card to the popup given to SetData, whose Selected moves the highlight through DeSelect and
 * Select.
 */
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>A floor in the popup of an elevator.</summary>
public class ListCardDungeonElevator : UICard
{
    PopupDungeonElevator? parent;

    public DungeonInfo? data { get; private set; }

    public void SetData(DungeonInfo floor, PopupDungeonElevator popup)
    {
        data = floor;
        parent = popup;
        RefreshInfo();
    }

    public void RefreshInfo()
    {
        if (data is null)
            return;
        SetLabel("lbl_destination", Localization.Get(data.destinationName));
        SetLabel("lbl_price", data.cost.ToStringCurrency());
    }

    public void Select() => SetVisible("obj_select", true);
    public void DeSelect() => SetVisible("obj_select", false);

    public override void OnEnableUI()
    {
        base.OnEnableUI();
        // Clears the highlight whenever the card is enabled; the popup sets it again on the chosen
        // card.
        DeSelect();
    }

    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent)
    {
        if (type == UIEventType.Click && key == "btn_select" && parent != null)
            parent.Selected(this);
    }
}
