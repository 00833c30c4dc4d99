using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>A mesh in the graphics card's memory. Indices have 16 bits, so a large mesh is split into pieces.</summary>
/// <param name="isForShadows">Merges vertices at the same position: they differ in colours and normals, which a shadow does not show.</param>
sealed class GpuMesh(bool isForShadows)
{
    const int MostVertices = 65535;

    /// <summary>The indices of one submesh within one piece.</summary>
    public readonly record struct Range(int Submesh, int Piece, int From, int Count, MeshChunks? Chunks = null);

    public sealed class Piece
    {
        public uint Array, Vertices, Indices;
        public int VertexCount, IndexCount;
    }

    static GpuVertex[] _vertices = [];
    static ushort[] _indices = [];

    readonly List<Piece> _pieces = [];
    int _version = -1;

    public List<Range> Ranges { get; } = [];
    public int TriangleCount { get; private set; }
    public int UsedInFrame { get; set; }
    /// <summary>Depth of the nearest item with this mesh. Valid only while a <see cref="DrawList"/> is sorted.</summary>
    public float Foremost { get; set; }

    public Piece PieceOf(in Range range) => _pieces[range.Piece];

    public void Update(Mesh mesh)
    {
        if (_version == mesh.Version)
            return;
        var indexCount = 0;
        foreach (var submesh in mesh.Submeshes)
            indexCount += submesh.Length;
        if (mesh.Vertices.Length <= MostVertices)
            LoadWhole(mesh, indexCount, changesOften: _version >= 0);
        else
            LoadInPieces(mesh, indexCount);
        _version = mesh.Version;
        TriangleCount = indexCount / 3;
    }

    public void Unload()
    {
        foreach (var piece in _pieces)
        {
            Gl.DeleteVertexArray(piece.Array);
            Gl.DeleteBuffer(piece.Vertices);
            Gl.DeleteBuffer(piece.Indices);
        }
        _pieces.Clear();
        Ranges.Clear();
    }

    void LoadWhole(Mesh mesh, int indexCount, bool changesOften)
    {
        var vertexCount = mesh.Vertices.Length;
        if (_vertices.Length < vertexCount)
            _vertices = new GpuVertex[Math.Max(vertexCount, 1024)];
        if (_indices.Length < indexCount)
            _indices = new ushort[Math.Max(indexCount, 3072)];
        for (var i = 0; i < vertexCount; i++)
            _vertices[i] = VertexOf(mesh, i);
        Ranges.Clear();
        var from = 0;
        for (var s = 0; s < mesh.Submeshes.Length; s++)
        {
            var submesh = mesh.Submeshes[s];
            if (submesh.Length == 0)
                continue;
            for (var i = 0; i < submesh.Length; i++)
            {
                var isValid = (uint)submesh[i] < (uint)vertexCount;
                _indices[from + i] = (ushort)(isValid ? submesh[i] : 0);
            }
            // MeshChunks sorts these triangles in place. That would cost too much for a mesh that changes in every frame.
            var hasChunks = !changesOften && MeshChunks.AreWorthIt(mesh, submesh.Length);
            var chunks = hasChunks ? new MeshChunks(mesh, _indices.AsSpan(from, submesh.Length), from) : null;
            Ranges.Add(new Range(s, Piece: 0, from, submesh.Length, chunks));
            from += submesh.Length;
        }
        // Keeps the order of the triangles, on which the chunks rely.
        if (isForShadows)
            Weld(mesh, _indices.AsSpan(0, indexCount));
        if (_pieces.Count == 1 && _pieces[0].VertexCount == vertexCount && _pieces[0].IndexCount == indexCount)
        {
            // Gives both buffers new memory: a graphics card may still draw the last frame from the old.
            // The vertex array also binds its index buffer.
            Gl.BindVertexArray(_pieces[0].Array);
            Gl.BufferData<ushort>(BufferTargetARB.ElementArrayBuffer, _indices.AsSpan(0, indexCount), BufferUsageARB.DynamicDraw);
            Gl.BindBuffer(BufferTargetARB.ArrayBuffer, _pieces[0].Vertices);
            Gl.BufferData<GpuVertex>(BufferTargetARB.ArrayBuffer, _vertices.AsSpan(0, vertexCount), BufferUsageARB.DynamicDraw);
            return;
        }
        // Keeps the ranges, because Unload clears them.
        var ranges = Ranges.ToArray();
        Unload();
        Ranges.AddRange(ranges);
        if (vertexCount > 0 && indexCount > 0)
            _pieces.Add(Load(_vertices.AsSpan(0, vertexCount), _indices.AsSpan(0, indexCount), changesOften));
        else
            Ranges.Clear();
    }

    /// <summary>Replaces vertices at the same position by the first of them.</summary>
    static void Weld(Mesh mesh, Span<ushort> indices)
    {
        var first = new Dictionary<Vector3, ushort>();
        foreach (ref var index in indices)
        {
            var position = mesh.Vertices[index];
            if (!first.TryAdd(position, index))
                index = first[position];
        }
    }

    void LoadInPieces(Mesh mesh, int indexCount)
    {
        Unload();
        // Index of each vertex within the current piece plus 1; 0 if the piece lacks it.
        var numbers = new int[mesh.Vertices.Length];
        var vertices = new List<GpuVertex>();
        var indices = new List<ushort>(Math.Min(indexCount, MostVertices * 6));
        for (var s = 0; s < mesh.Submeshes.Length; s++)
        {
            var from = indices.Count;
            var submesh = mesh.Submeshes[s];
            for (var i = 0; i + 2 < submesh.Length; i += 3)
            {
                if (vertices.Count + 3 > MostVertices)
                {
                    AddRange(s, from);
                    ClosePiece();
                    from = 0;
                }
                for (var k = 0; k < 3; k++)
                {
                    var vertex = submesh[i + k];
                    if (numbers[vertex] == 0)
                    {
                        vertices.Add(VertexOf(mesh, vertex));
                        numbers[vertex] = vertices.Count;
                    }
                    indices.Add((ushort)(numbers[vertex] - 1));
                }
            }
            AddRange(s, from);
        }
        if (indices.Count > 0)
            ClosePiece();

        void AddRange(int submesh, int from)
        {
            if (indices.Count > from)
                Ranges.Add(new Range(submesh, _pieces.Count, from, indices.Count - from));
        }

        void ClosePiece()
        {
            _pieces.Add(Load(vertices.ToArray(), indices.ToArray(), changesOften: false));
            vertices.Clear();
            indices.Clear();
            Array.Clear(numbers);
        }
    }

    static Piece Load(ReadOnlySpan<GpuVertex> vertices, ReadOnlySpan<ushort> indices, bool changesOften)
    {
        var piece = new Piece
        {
            VertexCount = vertices.Length, IndexCount = indices.Length,
            Array = Gl.GenVertexArray(), Vertices = Gl.GenBuffer(), Indices = Gl.GenBuffer(),
        };
        var usage = changesOften ? BufferUsageARB.DynamicDraw : BufferUsageARB.StaticDraw;
        Gl.BindVertexArray(piece.Array);
        Gl.BindBuffer(BufferTargetARB.ArrayBuffer, piece.Vertices);
        Gl.BufferData(BufferTargetARB.ArrayBuffer, vertices, usage);
        // The members of GpuVertex, in their order.
        SetAttribute(0, 3, VertexAttribPointerType.Float, GpuVertex.Size, 0);
        SetAttribute(1, 3, VertexAttribPointerType.Float, GpuVertex.Size, 12);
        SetAttribute(2, 2, VertexAttribPointerType.Float, GpuVertex.Size, 24);
        SetAttribute(3, 4, VertexAttribPointerType.UnsignedByte, GpuVertex.Size, 32, isNormalized: true);
        SetAttribute(4, 4, VertexAttribPointerType.UnsignedByte, GpuVertex.Size, 36);
        SetAttribute(5, 4, VertexAttribPointerType.UnsignedByte, GpuVertex.Size, 40, isNormalized: true);
        Gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, piece.Indices);
        Gl.BufferData(BufferTargetARB.ElementArrayBuffer, indices, usage);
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
        vertex.BoneWeights = GpuVertex.Pack(weight.Shares);
        return vertex;
    }
}
