using System.Numerics;
using Engine;

namespace VYRClient.EffectSystem;

/// <summary>An object in a quadtree. 2D coordinates are the world's x and z.</summary>
public abstract class iEntity
{
    public enum eEntityType { Position, Rect, AABB, OBB, Mesh }
    public enum eEntityRelation { In, Out, Inside, Outside, Include }

    public Vector3 mPos;
    /// <summary>The keys of the tree nodes that hold this entity.</summary>
    public readonly List<int> mNodeIndexList = [];

    public abstract eEntityType GetEntityType();
    public abstract bool Intersect(Vector2 point);
    public abstract bool Intersect(Vector3 point);
    public abstract bool Intersect(Rect rect);
    public abstract bool Intersect(iEntity entity);
    public abstract bool Intersect<T>(T value);
    public virtual void DrawDebug() { }
}
