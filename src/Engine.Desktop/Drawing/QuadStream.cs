using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>Draws quads that change in every frame, each of four vertices.</summary>
sealed unsafe class QuadStream
{
    /// <summary>The most quads in one call: its indices have 16 bits, and a quad has four vertices.</summary>
    const int MostQuads = 16383;

    /// <summary>The vertices of a quad's two triangles.</summary>
    static ReadOnlySpan<byte> Triangles => [0, 1, 2, 0, 2, 3];

    readonly uint _array, _vertices;

    public QuadStream()
    {
        _array = Gl.GenVertexArray();
        Gl.BindVertexArray(_array);
        _vertices = Gl.GenBuffer();
        Gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertices);
        SetAttribute(0, 3, VertexAttribPointerType.Float, sizeof(UIVertex), 0);
        SetAttribute(2, 2, VertexAttribPointerType.Float, sizeof(UIVertex), 12);
        SetAttribute(3, 4, VertexAttribPointerType.UnsignedByte, sizeof(UIVertex), 20, isNormalized: true);
        var indices = new ushort[MostQuads * 6];
        for (var i = 0; i < MostQuads; i++)
        {
            for (var k = 0; k < 6; k++)
                indices[i * 6 + k] = (ushort)(i * 4 + Triangles[k]);
        }
        Gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, Gl.GenBuffer());
        Gl.BufferData<ushort>(BufferTargetARB.ElementArrayBuffer, indices, BufferUsageARB.StaticDraw);
    }

    public void Draw(ReadOnlySpan<UIVertex> vertices)
    {
        while (vertices.Length >= 4)
        {
            var part = vertices[..Math.Min(vertices.Length / 4 * 4, MostQuads * 4)];
            Gl.BindVertexArray(_array);
            Gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertices);
            // Gives the buffer new memory: a graphics card may still draw earlier quads from the old, and would first finish or copy them.
            Gl.BufferData(BufferTargetARB.ArrayBuffer, part, BufferUsageARB.StreamDraw);
            FrameOutput.DrawCalls++;
            Gl.DrawElements(PrimitiveType.Triangles, (uint)(part.Length / 4 * 6), DrawElementsType.UnsignedShort, null);
            vertices = vertices[part.Length..];
        }
    }
}
