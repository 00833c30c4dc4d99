using VYRClient;

namespace Showcase;

public sealed partial class Stage
{
    /// <summary>Assigns a stack from the hero's backpack to a quick slot, as the bag window does.</summary>
    /// <param name="isOn">1 to use the item automatically</param>
    [Step("slot")]
    public void Slot(int slotIndex, int itemId, int isOn = 0) =>
        Run(() => ZonePacketHandler.SendQuickSlotChange(slotIndex, itemId, Player.Backpack.Stacks.First(stack => stack.itemId == itemId).mId, isOn != 0));

    /// <summary>Spawns a monster that kills the hero.</summary>
    [Step("fall")]
    public void Fall(int killerId = 1001)
    {
        var killer = Spawn(killerId, 0, 12);
        Run(() => Server.Fight.Slay(Player.Actor, killer));
    }
}
