/*
 * Supplies a point variable as the teleport area; the base class passes on the variable's name.
 */
using Engine;
using VYRDataLib;

namespace VYRClient;

public class TeleportToVYRAreaPoint : iTeleportToVYRArea
{
    public Parameter<SyncPoint> checkPoint = new();
    /// <summary>Has no effect.</summary>
    public float randomDistanse = 1;

    protected override Parameter Area => checkPoint;
}
