using VYRShareLib;

namespace VYRClient;

public partial class CardItem
{
    /// <summary>Shows the details of an item. They close when the card with the id <paramref name="fromUI_ID"/> is deactivated.</summary>
    public static void ShowTooltip(int fromUI_ID, ItemData itemData)
    {
        var popup = PopupDetailInfoItem.Shared;
        popup.SetItem(itemData, character: null);
        popup.SetCloseWhenOtherUIEvent(fromUI_ID);
    }
}
