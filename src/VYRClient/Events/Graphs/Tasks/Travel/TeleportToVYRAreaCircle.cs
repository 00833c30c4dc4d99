/*
 * Supplies a circle variable as the area to which iTeleportToVYRArea teleports.
 */
using Engine;
using VYRDataLib;

namespace VYRClient;

public class TeleportToVYRAreaCircle : iTeleportToVYRArea
{
    public Parameter<SyncCircle> checkCircle = new();

    protected override Parameter Area => checkCircle;
}
