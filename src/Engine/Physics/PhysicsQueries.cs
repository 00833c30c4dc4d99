using System.Numerics;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Engine;

/// <summary>Casts rays and spheres against the active colliders of the given layers, without triggers.</summary>
public static class PhysicsQueries
{
    /// <summary>Metres added to a cast's bounds, so that rounding cannot miss a box along whose side the ray runs.</summary>
    const float Slack = 0.01f;

    static readonly List<Surface> Solid = [];
    static readonly List<Collider> Triggers = [], Probes = [];
    static readonly HashSet<(Collider Trigger, Collider Probe)> Inside = [];
    static readonly List<(Collider Trigger, Collider Probe)> Left = [];
    static readonly List<ITriggerEvents> Listeners = [];

    /// <summary>The <see cref="Transform.ColliderVersion"/> for which the boxes of all surfaces are up to date.</summary>
    static int _settledAt = -1;

    /// <summary>A collider's box, stored side by side with the others, so that a cast visits only the colliders whose box it touches.</summary>
    struct Surface(Collider collider)
    {
        public readonly Collider Collider = collider;
        public Vector3 Min, Max;
        /// <summary>The box seen from above: the smallest x and z, and the largest ones negated.</summary>
        public Vector128<float> Sides;
    }

    static Span<Surface> Surfaces
    {
        get
        {
            var all = CollectionsMarshal.AsSpan(Solid);
            if (_settledAt == Transform.ColliderVersion)
                return all;
            _settledAt = Transform.ColliderVersion;
            foreach (ref var surface in all)
            {
                var bounds = surface.Collider.WorldBounds;
                surface.Min = bounds.Min;
                surface.Max = bounds.Max;
                surface.Sides = Vector128.Create(bounds.Min.X, bounds.Min.Z, -bounds.Max.X, -bounds.Max.Z);
            }
            return all;
        }
    }

    public static bool Ray(Vector3 origin, Vector3 direction, float maxDistance, int mask, out RaycastHit hit) =>
        Sphere(origin, 0, direction, maxDistance, mask, out hit);

    public static bool Sphere(Vector3 origin, float radius, Vector3 direction, float maxDistance, int mask, out RaycastHit hit)
    {
        hit = default;
        var ray = new Ray(origin, Vector3.Normalize(direction));
        var reach = new TriangleCast(ray, radius, maxDistance);
        var found = false;
        var end = ray.At(maxDistance);
        var wide = new Vector3(radius + Slack + maxDistance * 1e-6f);
        var least = Vector3.Min(ray.Origin, end) - wide;
        var greatest = Vector3.Max(ray.Origin, end) + wide;
        // Surface.Sides holds a box's smallest x and z, then its largest ones negated. A box beside the cast exceeds one of these limits.
        var sides = Vector128.Create(greatest.X, greatest.Z, -least.X, -least.Z);
        foreach (ref readonly var surface in Surfaces)
        {
            if (Vector128.GreaterThanAny(surface.Sides, sides) || !reach.Reaches(surface.Min, surface.Max))
                continue;
            var collider = surface.Collider;
            if ((mask & (1 << collider.Object.Layer)) == 0 || !collider.Cast(ray, radius, maxDistance, out var next))
                continue;
            if (found && next.Distance >= hit.Distance)
                continue;
            found = true;
            hit = next;
            maxDistance = next.Distance;
        }
        return found;
    }

    internal static void Add(Collider collider)
    {
        if (collider.IsTrigger)
            Triggers.Add(collider);
        else if (collider.FiresTriggers)
            Probes.Add(collider);
        else
        {
            Solid.Add(new Surface(collider));
            collider.Transform.TrackColliders();
            ShapeChanged();
        }
    }

    internal static void Remove(Collider collider)
    {
        if (Triggers.Remove(collider) || Probes.Remove(collider))
            return;
        var at = IndexOf(collider);
        if (at >= 0)
            Solid.RemoveAt(at);
    }

    internal static void ShapeChanged() => _settledAt = -1;

    static int IndexOf(Collider collider)
    {
        for (var i = 0; i < Solid.Count; i++)
        {
            if (ReferenceEquals(Solid[i].Collider, collider))
                return i;
        }
        return -1;
    }

    /// <summary>Notifies triggers of the colliders that entered and left since the last frame.</summary>
    internal static void StepTriggers()
    {
        if (Triggers.Count == 0 && Inside.Count == 0)
            return;
        Left.Clear();
        foreach (var pair in Inside)
        {
            if (!pair.Trigger.IsActiveAndEnabled || !pair.Probe.IsActiveAndEnabled || !Touch(pair.Trigger, pair.Probe))
                Left.Add(pair);
        }
        foreach (var pair in Left)
        {
            Inside.Remove(pair);
            Tell(pair.Trigger, pair.Probe, entered: false);
        }
        // A notified component may remove triggers and probes: both loops check the counts each time.
        for (var t = 0; t < Triggers.Count; t++)
        {
            for (var p = 0; p < Probes.Count && t < Triggers.Count; p++)
            {
                var pair = (Trigger: Triggers[t], Probe: Probes[p]);
                if (Inside.Contains(pair) || !Touch(pair.Trigger, pair.Probe))
                    continue;
                Inside.Add(pair);
                Tell(pair.Trigger, pair.Probe, entered: true);
            }
        }
    }

    static bool Touch(Collider trigger, Collider probe)
    {
        if (!trigger.WorldBounds.Intersects(probe.WorldBounds))
            return false;
        // This test is exact for spheres, and good enough for other compact probes.
        var near = trigger.ClosestPoint(probe.WorldBounds.Center);
        return Vector3.DistanceSquared(probe.ClosestPoint(near), near) < 1e-6f;
    }

    static void Tell(Collider trigger, Collider probe, bool entered)
    {
        if (trigger == null)
            return;
        // Reuses one list: only the frame loop calls this method, so no listener can cause a nested call.
        Listeners.Clear();
        trigger.Object.GetComponents(Listeners);
        foreach (var listener in Listeners)
        {
            try
            {
                if (entered)
                    listener.OnTriggerEntered(probe);
                else
                    listener.OnTriggerLeft(probe);
            }
            catch (Exception error) { Log.Exception(error, trigger); }
        }
    }
}
