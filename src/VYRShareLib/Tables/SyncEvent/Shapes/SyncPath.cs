/*
 * Holds a path; SyncValueTypes reads missing points as an empty list.
 */
using System.Numerics;

namespace VYRDataLib;

public struct SyncPath
{
    public Vector3 center;
    public float angle;
    public List<Vector3>? points;
    public bool loop;
    public bool smooth;
}
