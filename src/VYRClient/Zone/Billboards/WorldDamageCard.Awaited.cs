/*
 * Answers both scope checks with false whatever the attacker, target or hit type, and leaves the
 * pool uncreated when asked.
 */
using VYRShareLib;

namespace VYRClient;

public partial class WorldDamageCard
{
    public static void CreateWorldDamageCardPool() { } // TODO(Billboards)
    public static bool CheckShowScope(ZoneCharacterControl? attacker, ZoneCharacterControl target) => false; // TODO(Billboards)
    public static bool CheckShowDotScope(eActionResultType type, ZoneCharacterControl target) => false; // TODO(Billboards)
}
