using VYRShareLib;

namespace VYRClient;

public partial class CardItem
{
    /// <summary>Shows the details of a row until the card that asked for them goes.</summary>
    public static void ShowTooltip(int fromUI_ID, ItemData itemData)
    {
        var popup = PopupDetailInfoItem.Shared;
        popup.SetItem(itemData, character: null);
        popup.SetCloseWhenOtherUIEvent(fromUI_ID);
    }
}
