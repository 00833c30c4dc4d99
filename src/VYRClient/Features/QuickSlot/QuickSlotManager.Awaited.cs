/*
 * Answers every lookup with null, so callers must handle a missing slot.
 */
using VYRShareLib;

namespace VYRClient;

public partial class QuickSlotManager
{
    public QuickSlot? GetQuickSlot(eItemType itemType, bool isCheckOn) => null; // TODO(Items)
}
