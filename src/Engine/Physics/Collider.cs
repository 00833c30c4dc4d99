using System.Numerics;

namespace Engine;

/// <summary>A surface that ray casts find, on the layer of its object. A trigger instead reports the colliders that enter and leave it.</summary>
public abstract class Collider : Component
{
    int _boundsVersion = -1;

    public bool IsTrigger { get; set { field = value; Register(); } }
    /// <summary>Whether the collider fires triggers. Ray casts ignore such colliders.</summary>
    public bool FiresTriggers { get; set { field = value; Register(); } }

    protected abstract Bounds LocalBounds { get; }

    public Bounds WorldBounds
    {
        get
        {
            if (_boundsVersion != Transform.Version)
            {
                _boundsVersion = Transform.Version;
                field = LocalBounds.Transform(Transform.ToWorld);
            }
            return field;
        }
    }

    /// <summary>Finds the nearest hit of a sphere that moves along a ray. A radius of 0 casts the ray itself.</summary>
    public abstract bool Cast(Ray ray, float radius, float maxDistance, out RaycastHit hit);

    /// <summary>Returns the point of the collider's volume that is nearest to a world point.</summary>
    public virtual Vector3 ClosestPoint(Vector3 point) => Vector3.Clamp(point, WorldBounds.Min, WorldBounds.Max);

    protected void ShapeChanged()
    {
        _boundsVersion = -1;
        PhysicsQueries.ShapeChanged();
    }

    void Register()
    {
        if (!IsOn)
            return;
        // Moves the collider to the list for its IsTrigger and FiresTriggers.
        PhysicsQueries.Remove(this);
        PhysicsQueries.Add(this);
    }

    protected override void OnEnabled() => PhysicsQueries.Add(this);
    protected override void OnDisabled() => PhysicsQueries.Remove(this);
}
