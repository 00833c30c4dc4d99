using System.Numerics;
using VYRShareLib;

namespace VYRClient;

/// <summary>The small description of an item, or of up to three side by side.</summary>
public partial class PopupCraftTooltip : UIPopup3
{
    public enum FixedPositionTootip { None, FixedInventoryLeft, FixedCenter, DynamicLeftRight }

    public static void ShowInfo(ItemData? item, eToolTipType type, int marginX, int marginY, FixedPositionTootip option) { } // TODO(Upgrade)
    public static void ShowInfo(Item? item1, Item? item2, Item? item3, Vector2 mousePos, int marginX, int marginY, bool isUseBoxCol, FixedPositionTootip option) { } // TODO(Upgrade)

    public override void Refresh() { }
    protected override void OnInit() { }
    public override void OnUIEvent(string key, UIEventType type, UIEventObject uiEvent) { }
}
