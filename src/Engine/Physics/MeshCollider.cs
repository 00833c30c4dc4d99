using System.Numerics;

namespace Engine;

/// <summary>The triangles of a mesh, as for terrain and buildings.</summary>
public sealed class MeshCollider : Collider
{
    Mesh? _mesh;
    int _placedVersion = -1;

    public Mesh? mesh
    {
        get => _mesh;
        set
        {
            _mesh = value;
            ShapeChanged();
        }
    }

    /// <summary>The matrix from the world into the mesh's space. Cached, as ground and houses do not move.</summary>
    Matrix4x4 ToLocal
    {
        get
        {
            if (_placedVersion != Transform.Version)
            {
                _placedVersion = Transform.Version;
                field = Transform.ToLocal;
            }
            return field;
        }
    }

    protected override Bounds LocalBounds => _mesh == null ? Bounds.Zero : _mesh.Bounds;

    public override bool Cast(Ray ray, float radius, float maxDistance, out RaycastHit hit)
    {
        hit = default;
        if (_mesh == null)
            return false;
        var cast = _mesh.Tree.Cast(ToLocal, ray, radius, maxDistance, out var localMetre);
        if (!cast.TryGetHit(this, out var local))
            return false;
        var point = Transform.TransformPoint(local.Point);
        // Transforms the normal by the transposed matrix, so that it stays perpendicular under non-uniform scales.
        var normal = Vector3.Normalize(Vector3.TransformNormal(local.Normal, Matrix4x4.Transpose(ToLocal)));
        hit = new RaycastHit(this, local.Distance / localMetre, point, normal);
        return true;
    }
}
