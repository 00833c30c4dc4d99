using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>Sends quads that change in every frame. Four vertices each; corners 0, 1, 2 and 0, 2, 3 are the triangles.</summary>
sealed unsafe class QuadStream
{
    const int MostQuads = 16383;

    readonly uint _array, _vertices;
    int _at;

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
        var corners = new ushort[MostQuads * 6];
        for (var i = 0; i < MostQuads; i++)
        {
            var c = i * 6;
            var v = i * 4;
            (corners[c], corners[c + 1], corners[c + 2]) = ((ushort)v, (ushort)(v + 1), (ushort)(v + 2));
            (corners[c + 3], corners[c + 4], corners[c + 5]) = ((ushort)v, (ushort)(v + 2), (ushort)(v + 3));
        }
        Gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, Gl.GenBuffer());
        Gl.BufferData<ushort>(BufferTargetARB.ElementArrayBuffer, corners, BufferUsageARB.StaticDraw);
    }

    public void Draw(ReadOnlySpan<UIVertex> vertices)
    {
        while (vertices.Length >= 4)
        {
            var part = vertices[..Math.Min(vertices.Length / 4 * 4, MostQuads * 4)];
            // What an earlier call in this frame still draws from must not be written over.
            if (_at + part.Length > MostQuads * 4)
                _at = 0;
            Gl.BindVertexArray(_array);
            Gl.BindBuffer(BufferTargetARB.ArrayBuffer, _vertices);
            Gl.BufferSubData(BufferTargetARB.ArrayBuffer, _at * sizeof(UIVertex), part);
            FrameOutput.DrawCalls++;
            Gl.DrawElements(PrimitiveType.Triangles, (uint)(part.Length / 4 * 6), DrawElementsType.UnsignedShort, (void*)(_at / 4 * 6 * sizeof(ushort)));
            _at += part.Length;
            vertices = vertices[part.Length..];
        }
    }
}
