using System.Numerics;
using Engine;

namespace VYRClient;

/// <summary>Draws a trail behind a swung weapon while enabled. The blade points to this object's left.</summary>
public class WeaponTrailEffect : Component, ILateFrame
{
    const int weaponRendererPoolSize = 10, Samples = 4;
    const float SlicesPerMetre = 10;

    /// <summary>Maximum cross-sections between two samples. A teleport would otherwise fill the memory.</summary>
    const int MaxSlices = 100;

    readonly record struct SnapPoint(float time, Vector3 center, Vector3 normal);

    public string SortingLayerName = "Default";
    public int SortingOrder, fps = 10;
    public float minDistance, maxDistance = 1, trailTime = 0.5f;
    public Material? material;
    public Color color = Color.White;

    readonly SnapPoint[] SnapShotList = new SnapPoint[Samples];
    readonly List<Spline> SplineList = [];
    WeaponTrailRenderer? weaponRenderer;
    /// <summary>Particle system to which the trail belongs. When it stops emitting, the trail stops growing.</summary>
    ParticleSystem? _source;
    /// <summary>Number of cross-sections between the last two samples; -1 until the trail has begun.</summary>
    int slices;
    /// <summary>Distance from this object to the trail's inner edge: <see cref="minDistance"/>, but at least the distance to the hand.</summary>
    float _innerDistance;
    float _nextSample;
    float? _stopTime;
    bool _isSampling;

    /// <summary>Order of <see cref="LateFrame"/>: after the bones have moved, and before the trail's mesh is built.</summary>
    public int LateOrder => 290;

    float updateTick => 1f / fps;

    public void Play()
    {
        _stopTime = null;
        if (weaponRenderer == null)
        {
            // Only the first call creates the pool.
            ResourceManager.CreateTypePool(weaponRendererPoolSize,
                onNew: static () => EffectManager.NewChild(nameof(WeaponTrailRenderer)).AddComponent<WeaponTrailRenderer>(),
                onPop: static ribbon => ribbon.Object.SetActive(true), onPush: static ribbon => ribbon.Push(), onDelete: ResourceManager.SafeDelete);
            weaponRenderer = ResourceManager.PopType<WeaponTrailRenderer>();
        }
        if (!_isSampling)
        {
            _isSampling = true;
            // -1 makes LateFrame begin the trail.
            slices = -1;
        }
    }

    public void Stop()
    {
        if (weaponRenderer != null && ResourceManager.IsInstall)
            ResourceManager.PushType(weaponRenderer);
        weaponRenderer = null;
        _stopTime = null;
        _isSampling = false;
        SplineList.Clear();
    }

    /// <summary>Stops adding to the trail, which then shortens until it has disappeared.</summary>
    /// <returns>seconds for which each part of the trail stays visible</returns>
    public float Pause()
    {
        _isSampling = false;
        _stopTime ??= Clock.Time + trailTime;
        return trailTime;
    }

    [PublicAPI]
    public void SetMaterial(Material? value)
    {
        material = value;
        if (weaponRenderer != null)
            weaponRenderer.SetMaterial(value);
    }

    [PublicAPI]
    public void SetColor(Color value)
    {
        color = value;
        if (weaponRenderer != null)
            weaponRenderer.SetColor(value);
    }

    public void LateFrame()
    {
        if (Clock.Time >= _stopTime)
            Stop();
        if (weaponRenderer == null)
            return;
        var hasBegun = slices >= 0;
        if (_isSampling && !hasBegun)
            SetTrail(); // begins the trail
        if (_isSampling && _source != null && !_source.IsEmitting)
            Pause();
        if (_isSampling && Clock.Time >= _nextSample)
            UpdateTrail(); // adds a sample
        var expired = 0;
        while (expired < SplineList.Count && SplineList[expired].time < Clock.Time - trailTime)
            expired++;
        SplineList.RemoveRange(0, expired);
    }

    protected override void OnEnabled() => Play();
    protected override void OnDisabled() => Stop();

    void SetTrail()
    {
        _source = Object.GetInParents<ParticleSystem>();
        // Moves this object, so it must run before the first sample is taken.
        FitToWeapon();
        Array.Fill(SnapShotList, Now());
        SplineList.Clear();
        _nextSample = Clock.Time;
        weaponRenderer!.SetOwner(Object, material, color, SplineList, SortingLayerName, SortingOrder);
    }

    /// <summary>Aligns the trail's outer edge with the weapon's tip if the weapon is shorter than <see cref="maxDistance"/>.</summary>
    void FitToWeapon()
    {
        var effect = Object.GetInParents<PrefabController>();
        var hand = effect != null ? effect.Transform.Parent : null;
        var weapon = hand != null ? hand.Object.GetInChildren<MeshRenderer>() : null;
        var mesh = weapon != null ? weapon.Mesh : null;
        // The mesh extends from the hand along Z, so Bounds.Max.Z is the weapon's length.
        var missing = mesh != null ? Math.Max(0, maxDistance - mesh.Bounds.Max.Z) : 0;
        // Moving right shortens the trail, which extends to the left.
        Transform.LocalPosition = Vector3.Transform(new Vector3(missing, 0, 0), Transform.LocalRotation);
        // Starts the trail at the hand, which is now this far to the left. Behind the hand, the trail would cross the arm and the head.
        _innerDistance = Math.Max(minDistance, missing);
    }

    SnapPoint Now() => new(Clock.Time, Transform.Position, Transform.Right);

    /// <summary>Adds a sample, which also changes the newest part of the trail.</summary>
    void UpdateTrail()
    {
        _nextSample = Clock.Time + updateTick;
        // Removes the newest part of the trail. The first loop below adds it again.
        var kept = Math.Max(SplineList.Count - slices - 2, 0);
        SplineList.RemoveRange(kept, SplineList.Count - kept);
        SnapShotList.AsSpan(1).CopyTo(SnapShotList);
        SnapShotList[^1] = Now();
        var first = SnapShotList[0];
        var second = SnapShotList[1];
        var third = SnapShotList[2];
        var last = SnapShotList[3];
        // Distance that the outer edge of the trail has moved since the previous sample.
        var metres = Vector3.Distance(third.center - third.normal * maxDistance, last.center - last.normal * maxDistance);
        slices = Math.Clamp((int)(metres * SlicesPerMetre), 1, MaxSlices);
        for (var step = 0; step <= slices + 1; step++)
            AddSection(first, second, third, last, step);
        for (var step = 1; step <= slices + 1; step++)
            AddSection(second, third, last, last, step);
    }

    void AddSection(in SnapPoint before, in SnapPoint from, in SnapPoint to, in SnapPoint after, int step)
    {
        var point = RemoteController.CatmullRom(before.center, from.center, to.center, after.center, step, slices + 1);
        var normal = RemoteController.CatmullRom(before.normal, from.normal, to.normal, after.normal, step, slices + 1);
        SplineList.Add(new Spline(float.Lerp(from.time, to.time, step / (slices + 1f)), point - normal * _innerDistance, point - normal * maxDistance));
    }
}
