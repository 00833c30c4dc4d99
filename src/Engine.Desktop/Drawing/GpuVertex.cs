using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>The layout of a vertex in the graphics card's memory.</summary>
[StructLayout(LayoutKind.Sequential)]
struct GpuVertex
{
    public Vector3 Position;
    public Vector3 Normal;
    public Vector2 Uv;
    public uint Color;
    public uint Bones;
    public uint BoneWeights;

    public const int Size = 44;

    public static uint Pack(Vector4 v)
    {
        v = Vector4.Clamp(v, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        return (uint)v.X | (uint)v.Y << 8 | (uint)v.Z << 16 | (uint)v.W << 24;
    }
}
