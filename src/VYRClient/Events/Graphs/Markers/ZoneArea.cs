using Engine;

namespace VYRClient;

/// <summary>The marker of a shape in a scene that is being edited, at the shape's centre.</summary>
public abstract class ZoneArea : Component
{
    /// <param name="value">a shape of the marker's own kind</param>
    public abstract void UpdateArea(object value);

    [PublicAPI] public virtual void DeleteArea() => DestroyNow(Object);
}
