using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>Draws quads that change in every frame, each of four vertices.</summary>
sealed unsafe class QuadStream
{
    const int MostQuads = 16383;

    /// <summary>The vertices of a quad's two triangles.</summary>
    static ReadOnlySpan<byte> Triangles => [0, 1, 2, 0, 2, 3];

    readonly uint _array, _vertices;
    int _next;

    public QuadStream()
    {
        _array = Gl.GenVertexArray();
        Gl.BindVertexArray(_array);
        _vertices = Gl.GenBuffer();
        Gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertices);
        Gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(MostQuads * 4 * sizeof(UIVertex)), null, BufferUsageARB.DynamicDraw);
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
            // Returns to the start of the buffer only at its end, because earlier calls may still be drawing from the parts before.
            if (_next + part.Length > MostQuads * 4)
                _next = 0;
            Gl.BindVertexArray(_array);
            Gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertices);
            Gl.BufferSubData(BufferTargetARB.ArrayBuffer, _next * sizeof(UIVertex), part);
            FrameOutput.DrawCalls++;
            var firstIndex = _next / 4 * 6;
            Gl.DrawElements(PrimitiveType.Triangles, (uint)(part.Length / 4 * 6), DrawElementsType.UnsignedShort, (void*)(firstIndex * sizeof(ushort)));
            _next += part.Length;
            vertices = vertices[part.Length..];
        }
    }
}
