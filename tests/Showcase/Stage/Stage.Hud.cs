using VYRClient;

namespace Showcase;

public sealed partial class Stage
{
    /// <summary>Puts a stack that the hero has into a quick slot, as the bag would.</summary>
    [Step("slot")]
    public void Slot(int slotIndex, int itemId, int isOn = 0) =>
        Run(() => ZonePacketHandler.SendQuickSlotChange(slotIndex, itemId, ItemUtil.GetItembyItemId(itemId, VYRShareLib.eInventoryType.Backpack)!.mId, isOn != 0));
}
