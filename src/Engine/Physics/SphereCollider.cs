using System.Numerics;

namespace Engine;

public sealed class SphereCollider : Collider
{
    Vector3 _center;
    float _radius = 0.5f;

    public Vector3 center { get => _center; set { _center = value; ShapeChanged(); } }
    public float radius { get => _radius; set { _radius = value; ShapeChanged(); } }

    protected override Bounds LocalBounds => new(_center, new Vector3(_radius));

    float WorldRadius
    {
        get
        {
            var scale = Transform.WorldScale;
            return _radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z));
        }
    }

    public override bool Cast(Ray ray, float radius, float maxDistance, out RaycastHit hit)
    {
        hit = default;
        var center = Transform.TransformPoint(_center);
        var reach = WorldRadius + radius;
        var to = center - ray.Origin;
        var along = Vector3.Dot(to, ray.Direction);
        var squaredMiss = to.LengthSquared() - along * along;
        if (squaredMiss > reach * reach)
            return false;
        var distance = along - MathF.Sqrt(reach * reach - squaredMiss);
        if (distance < 0 || distance > maxDistance)
            return false;
        var normal = Vector3.Normalize(ray.At(distance) - center);
        hit = new RaycastHit(this, distance, center + normal * WorldRadius, normal);
        return true;
    }

    public override Vector3 ClosestPoint(Vector3 point)
    {
        var center = Transform.TransformPoint(_center);
        var away = point - center;
        var length = away.Length();
        return length <= WorldRadius ? point : center + away / length * WorldRadius;
    }
}
