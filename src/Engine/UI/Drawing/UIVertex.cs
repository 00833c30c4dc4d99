using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A vertex of a quad. Colours have eight bits per channel, not premultiplied, red in the lowest byte.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct UIVertex(Vector3 position, Vector2 uv, uint color)
{
    public Vector3 Position = position;
    /// <summary>0 to 1 from the upper left corner of the texture.</summary>
    public Vector2 Uv = uv;
    public uint Color = color;
}
