/*
 * Answers that the player can collect, and ignores the reserved target and the changes of state.
 */
using VYRShareLib;

namespace VYRClient;

public partial class ZonePlayer
{
    public bool IsCollectable() => true; // TODO(Hero)
    public void ReservedCollectionZID(int zid) { } // TODO(Hero)
    public void OnStateCollectableBehavior(IZoneCharacterBehavior_CollectableBase behavior, eObjectActionType type) { } // TODO(Hero)
}
