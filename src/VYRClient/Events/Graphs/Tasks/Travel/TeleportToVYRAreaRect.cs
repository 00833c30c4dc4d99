/*
 * Supplies a rectangle variable as the area to which iTeleportToVYRArea teleports.
 */
using Engine;
using VYRDataLib;

namespace VYRClient;

public class TeleportToVYRAreaRect : iTeleportToVYRArea
{
    public Parameter<SyncRect> checkRect = new();

    protected override Parameter Area => checkRect;
}
