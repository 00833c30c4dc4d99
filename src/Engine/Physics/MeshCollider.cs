using System.Numerics;

namespace Engine;

/// <summary>The triangles of a mesh, as for terrain and buildings.</summary>
public sealed class MeshCollider : Collider
{
    Mesh? _mesh;
    TriangleTree? _tree;

    public Mesh? mesh
    {
        get => _mesh;
        set
        {
            _mesh = value;
            _tree = null;
            ShapeChanged();
        }
    }

    protected override Bounds LocalBounds => _mesh == null ? default : _mesh.Bounds;

    public override bool Cast(Ray ray, float radius, float maxDistance, out RaycastHit hit)
    {
        hit = default;
        if (_mesh == null) return false;
        _tree ??= new TriangleTree(_mesh);
        var toLocal = Transform.ToLocal;
        var direction = Vector3.TransformNormal(ray.Direction, toLocal);
        var shrink = direction.Length();
        if (shrink < 1e-9f) return false;

        var cast = new TriangleCast(new Ray(Vector3.Transform(ray.Origin, toLocal), direction / shrink), radius * shrink, maxDistance * shrink);
        _tree.Test(ref cast);
        if (!cast.Result(this, out var local)) return false;
        var point = Transform.TransformPoint(local.Point);
        // Normals go back by the transposed way, so that uneven scales keep them upright.
        var normal = Vector3.Normalize(Vector3.TransformNormal(local.Normal, Matrix4x4.Transpose(toLocal)));
        hit = new RaycastHit(this, local.Distance / shrink, point, normal);
        return true;
    }
}
