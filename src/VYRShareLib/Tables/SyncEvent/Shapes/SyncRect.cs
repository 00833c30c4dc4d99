using System.Numerics;

namespace VYRDataLib;

public struct SyncRect
{
    public SyncArea rect;
    public Vector3 center; // where its marker stands
    public float angle;
}
