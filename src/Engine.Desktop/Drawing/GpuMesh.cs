using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>A mesh in the graphics card's memory. Corners are numbered with 16 bits, so a large mesh becomes several pieces.</summary>
/// <param name="isForShadows">Corners at one place become one: colours and sharp edges, which set them apart, do not show in a shadow.</param>
sealed class GpuMesh(bool isForShadows)
{
    const int MostVertices = 65535;

    /// <summary>The corners of one submesh in one piece.</summary>
    public readonly record struct Range(int Submesh, int Piece, int From, int Count, MeshChunks? Patches = null);

    public sealed class Piece
    {
        public uint Array, Vertices, Corners;
        public int VertexCount, CornerCount;
    }

    static GpuVertex[] _scratch = [];
    static ushort[] _corners = [];

    readonly List<Piece> _pieces = [];
    int _version = -1;

    public List<Range> Ranges { get; } = [];
    public int TriangleCount { get; private set; }
    public int UsedInFrame { get; set; }
    /// <summary>While a list is sorted: the depth of the foremost thing that shows this mesh.</summary>
    public float Foremost { get; set; }

    public Piece PieceOf(in Range range) => _pieces[range.Piece];

    public void Update(Mesh mesh)
    {
        if (_version == mesh.Version)
            return;
        var total = 0;
        foreach (var corners in mesh.Submeshes)
            total += corners.Length;
        if (mesh.Vertices.Length <= MostVertices)
            Fill(mesh, total, _version >= 0);
        else
            Split(mesh, total);
        _version = mesh.Version;
        TriangleCount = total / 3;
    }

    public void Unload()
    {
        foreach (var piece in _pieces)
        {
            Gl.DeleteVertexArray(piece.Array);
            Gl.DeleteBuffer(piece.Vertices);
            Gl.DeleteBuffer(piece.Corners);
        }
        _pieces.Clear();
        Ranges.Clear();
    }

    void Fill(Mesh mesh, int total, bool again)
    {
        var count = mesh.Vertices.Length;
        if (_scratch.Length < count)
            _scratch = new GpuVertex[Math.Max(count, 1024)];
        if (_corners.Length < total)
            _corners = new ushort[Math.Max(total, 3072)];
        for (var i = 0; i < count; i++)
            _scratch[i] = VertexOf(mesh, i);
        Ranges.Clear();
        var at = 0;
        for (var s = 0; s < mesh.Submeshes.Length; s++)
        {
            var corners = mesh.Submeshes[s];
            if (corners.Length == 0)
                continue;
            var from = at;
            foreach (var corner in corners)
                _corners[at++] = (ushort)((uint)corner < (uint)count ? corner : 0);
            // A mesh that keeps changing would be sorted in every frame.
            var patches = !again && MeshChunks.AreWorthIt(mesh, corners.Length) ? new MeshChunks(mesh, _corners.AsSpan(from..at), from) : null;
            Ranges.Add(new Range(s, 0, from, corners.Length, patches));
        }
        if (isForShadows)
            Weld(mesh, _corners.AsSpan(0, total));
        if (_pieces.Count == 1 && _pieces[0].VertexCount == count && _pieces[0].CornerCount == total)
        {
            // This binds the element buffer too.
            Gl.BindVertexArray(_pieces[0].Array);
            Gl.BufferSubData<ushort>(BufferTargetARB.ElementArrayBuffer, 0, _corners.AsSpan(0, total));
            Gl.BindBuffer(BufferTargetARB.ArrayBuffer, _pieces[0].Vertices);
            Gl.BufferSubData<GpuVertex>(BufferTargetARB.ArrayBuffer, 0, _scratch.AsSpan(0, count));
            return;
        }
        var ranges = Ranges.ToArray();
        Unload();
        Ranges.AddRange(ranges);
        if (count > 0 && total > 0)
            _pieces.Add(Load(_scratch.AsSpan(0, count), _corners.AsSpan(0, total), again));
        else
            Ranges.Clear();
    }

    static void Weld(Mesh mesh, Span<ushort> corners)
    {
        var first = new Dictionary<Vector3, ushort>();
        foreach (ref var corner in corners)
        {
            if (!first.TryAdd(mesh.Vertices[corner], corner))
                corner = first[mesh.Vertices[corner]];
        }
    }

    void Split(Mesh mesh, int total)
    {
        Unload();
        var places = new int[mesh.Vertices.Length];
        var vertices = new List<GpuVertex>();
        var corners = new List<ushort>(Math.Min(total, MostVertices * 6));
        for (var s = 0; s < mesh.Submeshes.Length; s++)
        {
            var from = corners.Count;
            var triangles = mesh.Submeshes[s];
            for (var i = 0; i + 2 < triangles.Length; i += 3)
            {
                if (vertices.Count + 3 > MostVertices)
                {
                    if (corners.Count > from)
                        Ranges.Add(new Range(s, _pieces.Count, from, corners.Count - from));
                    Close();
                    from = 0;
                }
                for (var k = 0; k < 3; k++)
                {
                    var corner = triangles[i + k];
                    if (places[corner] == 0)
                    {
                        vertices.Add(VertexOf(mesh, corner));
                        places[corner] = vertices.Count;
                    }
                    corners.Add((ushort)(places[corner] - 1));
                }
            }
            if (corners.Count > from)
                Ranges.Add(new Range(s, _pieces.Count, from, corners.Count - from));
        }
        if (corners.Count > 0)
            Close();

        void Close()
        {
            _pieces.Add(Load(vertices.ToArray(), corners.ToArray(), false));
            vertices.Clear();
            corners.Clear();
            Array.Clear(places);
        }
    }

    static Piece Load(ReadOnlySpan<GpuVertex> vertices, ReadOnlySpan<ushort> corners, bool changes)
    {
        var piece = new Piece
        {
            VertexCount = vertices.Length, CornerCount = corners.Length,
            Array = Gl.GenVertexArray(), Vertices = Gl.GenBuffer(), Corners = Gl.GenBuffer(),
        };
        var usage = changes ? BufferUsageARB.DynamicDraw : BufferUsageARB.StaticDraw;
        Gl.BindVertexArray(piece.Array);
        Gl.BindBuffer(BufferTargetARB.ArrayBuffer, piece.Vertices);
        Gl.BufferData(BufferTargetARB.ArrayBuffer, vertices, usage);
        SetAttribute(0, 3, VertexAttribPointerType.Float, GpuVertex.Size, 0);
        SetAttribute(1, 3, VertexAttribPointerType.Float, GpuVertex.Size, 12);
        SetAttribute(2, 2, VertexAttribPointerType.Float, GpuVertex.Size, 24);
        SetAttribute(3, 4, VertexAttribPointerType.UnsignedByte, GpuVertex.Size, 32, isNormalized: true);
        SetAttribute(4, 4, VertexAttribPointerType.UnsignedByte, GpuVertex.Size, 36);
        SetAttribute(5, 4, VertexAttribPointerType.UnsignedByte, GpuVertex.Size, 40, isNormalized: true);
        Gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, piece.Corners);
        Gl.BufferData(BufferTargetARB.ElementArrayBuffer, corners, usage);
        return piece;
    }

    static GpuVertex VertexOf(Mesh mesh, int i)
    {
        var vertex = new GpuVertex
        {
            Position = mesh.Vertices[i],
            Normal = i < mesh.Normals.Length ? mesh.Normals[i] : Vector3.UnitY,
            Uv = i < mesh.Uv.Length ? mesh.Uv[i] : Vector2.Zero,
            Color = i < mesh.Colors.Length ? GpuVertex.Pack(mesh.Colors[i]) : uint.MaxValue,
        };
        if (i >= mesh.Weights.Length)
            return vertex;
        var weight = mesh.Weights[i];
        vertex.Bones = (uint)(weight.Bone0 | weight.Bone1 << 8 | weight.Bone2 << 16 | weight.Bone3 << 24);
        vertex.Shares = GpuVertex.Pack(weight.Shares);
        return vertex;
    }
}
