using System.Numerics;
using Engine;

namespace VYRClient.EffectSystem;

/// <summary>An axis-aligned box. Its intersection tests ignore height.</summary>
public abstract class AABBEntity : iEntity
{
    public Bounds bounds;

    public override eEntityType GetEntityType() => eEntityType.AABB;
    public override bool Intersect(Vector2 point) => Intersect(new Rect(point.X, point.Y, 0, 0));
    public override bool Intersect(Vector3 point) => Intersect(new Vector2(point.X, point.Z));
    public override bool Intersect(Rect rect) => bounds.Max.X >= rect.X && bounds.Min.X <= rect.Right && bounds.Max.Z >= rect.Y && bounds.Min.Z <= rect.Bottom;
    public override bool Intersect(iEntity entity) => true;
    public override bool Intersect<T>(T value) => true;

    public override void DrawDebug()
    {
        DebugShapes.Color = ToolColors.Blue;
        DebugShapes.WireBox(bounds.Center, bounds.Size);
    }
}
