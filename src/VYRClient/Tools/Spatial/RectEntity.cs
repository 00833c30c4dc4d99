using System.Numerics;
using Engine;

namespace VYRClient.EffectSystem;

/// <summary>A kind of entity that answers no question by itself: whoever derives from it must.</summary>
public abstract class RectEntity : iEntity
{
    public override eEntityType GetEntityType() => throw new NotImplementedException();
    public override bool Intersect(Vector3 point) => throw new NotImplementedException();
    public override bool Intersect(Rect rect) => throw new NotImplementedException();
    public override bool Intersect(iEntity entity) => throw new NotImplementedException();
    public override bool Intersect<T>(T value) => throw new NotImplementedException();
}
