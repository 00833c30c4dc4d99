using Engine;

namespace VYRClient;

/// <summary>Shows a shape, such as a circle or a path, while a scene is edited.</summary>
public abstract class ZoneArea : Component
{
    /// <param name="value">the new shape, of the type that the subclass shows, such as SyncCircle for ZoneAreaCircle</param>
    public abstract void UpdateArea(object value);

    [PublicAPI] public virtual void DeleteArea() => DestroyNow(Object);
}
