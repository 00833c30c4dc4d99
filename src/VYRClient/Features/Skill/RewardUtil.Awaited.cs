/*
 * Takes a dropper, items and an obtainer, and returns without doing anything.
 */
using VYRShareLib;

namespace VYRClient;

public static partial class RewardUtil
{
    public static void EffectPlayDropItemToPlayer(ZoneCharacterControl? dropper, List<Item>? items, ZoneCharacterControl? obtainer) { } // TODO(Items)
}
