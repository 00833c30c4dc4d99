/*
 * Holds a camera route that SyncValueTypes fills from the JSON of events.
 */
using System.Numerics;

namespace VYRDataLib;

public struct SyncCameraPath
{
    public Vector3 center;
    public List<SyncCameraPoint>? points;
    public bool loop;
    public bool smooth;
    public float baseSpeed;
    public float lifeTime; // seconds
}
