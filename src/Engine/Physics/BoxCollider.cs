using System.Numerics;

namespace Engine;

public sealed class BoxCollider : Collider
{
    static readonly int[] TriangleCorners =
    [
        0, 1, 3, 0, 3, 2, 4, 6, 7, 4, 7, 5, 0, 4, 5, 0, 5, 1, 2, 3, 7, 2, 7, 6, 0, 2, 6, 0, 6, 4, 1, 5, 7, 1, 7, 3,
    ];

    Vector3 _center, _size = Vector3.One;

    public Vector3 center { get => _center; set { _center = value; ShapeChanged(); } }
    public Vector3 size { get => _size; set { _size = value; ShapeChanged(); } }

    protected override Bounds LocalBounds => new(_center, _size / 2);

    public override bool Cast(Ray ray, float radius, float maxDistance, out RaycastHit hit)
    {
        Span<Vector3> corners = stackalloc Vector3[8];
        for (var i = 0; i < 8; i++)
        {
            var sign = new Vector3((i & 1) == 0 ? -0.5f : 0.5f, (i & 2) == 0 ? -0.5f : 0.5f, (i & 4) == 0 ? -0.5f : 0.5f);
            corners[i] = Transform.TransformPoint(_center + sign * _size);
        }
        var best = new TriangleCast(ray, radius, maxDistance);
        for (var i = 0; i < TriangleCorners.Length; i += 3)
            best.Test(corners[TriangleCorners[i]], corners[TriangleCorners[i + 1]], corners[TriangleCorners[i + 2]]);
        return best.TryGetHit(this, out hit);
    }

    public override Vector3 ClosestPoint(Vector3 point) =>
        Transform.TransformPoint(Vector3.Clamp(Transform.InversePoint(point), _center - _size / 2, _center + _size / 2));
}
