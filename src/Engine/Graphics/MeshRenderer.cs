using System.Numerics;

namespace Engine;

/// <summary>Draws a mesh with the transform of its object.</summary>
public sealed class MeshRenderer : Renderer
{
    Bounds _bounds, _from;
    int _version = -1;

    public Mesh? Mesh { get; set; }

    public override Bounds Bounds
    {
        get
        {
            var own = Mesh == null ? Bounds.Zero : Mesh.Bounds;
            var version = Transform.Version;
            if (version == _version && own == _from)
                return _bounds;
            _version = version;
            _from = own;
            _bounds = own.Transform(Transform.ToWorld);
            return _bounds;
        }
    }

    /// <summary>Whether a sphere that moves between two points touches the mesh. Tests the <see cref="Renderer.CoarseMesh"/> if there is one.</summary>
    public bool Touches(Vector3 from, Vector3 to, float radius)
    {
        var mesh = CoarseMesh != null ? CoarseMesh : Mesh;
        var way = to - from;
        var length = way.Length();
        if (mesh == null || length < 1e-4f)
            return false;
        var ray = new Ray(from, way / length);
        var box = Bounds;
        return new TriangleCast(ray, radius, length).Reaches(box.Min, box.Max) && mesh.Tree.Cast(Transform.ToLocal, ray, radius, length, out _).HasHit;
    }
}
