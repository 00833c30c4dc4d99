/*
 * Holds a circle that SyncValueTypes fills from the JSON of events.
 */
using System.Numerics;

namespace VYRDataLib;

public struct SyncCircle
{
    public Vector3 center;
    public float angle;
    public float length; // the radius
}
