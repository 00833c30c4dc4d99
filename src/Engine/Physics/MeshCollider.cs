using System.Numerics;

namespace Engine;

/// <summary>The triangles of a mesh, as for terrain and buildings.</summary>
public sealed class MeshCollider : Collider
{
    Mesh? _mesh;

    public Mesh? mesh
    {
        get => _mesh;
        set
        {
            _mesh = value;
            ShapeChanged();
        }
    }

    protected override Bounds LocalBounds => _mesh == null ? default : _mesh.Bounds;

    public override bool Cast(Ray ray, float radius, float maxDistance, out RaycastHit hit)
    {
        hit = default;
        if (_mesh == null) return false;
        var cast = _mesh.Tree.Cast(Transform, ray, radius, maxDistance, out var shrink);
        if (!cast.Result(this, out var local)) return false;
        var point = Transform.TransformPoint(local.Point);
        // Normals go back by the transposed way, so that uneven scales keep them upright.
        var normal = Vector3.Normalize(Vector3.TransformNormal(local.Normal, Matrix4x4.Transpose(Transform.ToLocal)));
        hit = new RaycastHit(this, local.Distance / shrink, point, normal);
        return true;
    }
}
