using Raylib_cs;

namespace Engine.Desktop;

/// <summary>Sends quads that change in every frame. Four vertices each; corners 0, 1, 2 and 0, 2, 3 are the triangles.</summary>
sealed unsafe class QuadStream
{
    const int MostQuads = 16383;

    readonly uint _array, _vertices;
    int _at;

    public QuadStream()
    {
        _array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(_array);
        _vertices = Rlgl.LoadVertexBuffer(null, MostQuads * 4 * sizeof(UIVertex), true);
        Attribute(0, 3, Rlgl.FLOAT, false, 0);
        Attribute(2, 2, Rlgl.FLOAT, false, 12);
        Attribute(3, 4, Rlgl.UNSIGNED_BYTE, true, 20);
        var corners = new ushort[MostQuads * 6];
        for (var i = 0; i < MostQuads; i++)
        {
            var c = i * 6;
            var v = i * 4;
            (corners[c], corners[c + 1], corners[c + 2]) = ((ushort)v, (ushort)(v + 1), (ushort)(v + 2));
            (corners[c + 3], corners[c + 4], corners[c + 5]) = ((ushort)v, (ushort)(v + 2), (ushort)(v + 3));
        }
        fixed (ushort* first = corners) Rlgl.LoadVertexBufferElement(first, corners.Length * 2, false);
        Rlgl.DisableVertexArray();
    }

    public void Draw(ReadOnlySpan<UIVertex> vertices)
    {
        while (vertices.Length >= 4)
        {
            var part = vertices[..Math.Min(vertices.Length / 4 * 4, MostQuads * 4)];
            // What an earlier call in this frame still draws from must not be written over.
            if (_at + part.Length > MostQuads * 4)
                _at = 0;
            fixed (UIVertex* first = part) Rlgl.UpdateVertexBuffer(_vertices, first, part.Length * sizeof(UIVertex), _at * sizeof(UIVertex));
            Rlgl.EnableVertexArray(_array);
            FrameOutput.DrawCalls++;
            Rlgl.DrawVertexArrayElements(_at / 4 * 6, part.Length / 4 * 6, null);
            _at += part.Length;
            vertices = vertices[part.Length..];
        }
    }

    static void Attribute(uint place, int count, int type, bool share, int at)
    {
        Rlgl.SetVertexAttribute(place, count, type, share, sizeof(UIVertex), at);
        Rlgl.EnableVertexAttribute(place);
    }
}
