using Engine;

namespace VYRClient;

/// <summary>A marker at the centre of a shape, for tools that edit scenes.</summary>
public abstract class ZoneArea : Component
{
    /// <param name="value">the new shape, of the type that the subclass stores, such as SyncCircle for ZoneAreaCircle</param>
    public abstract void UpdateArea(object value);

    [PublicAPI] public virtual void DeleteArea() => DestroyNow(Object);
}
