using System.Numerics;

namespace VYRClient;

/// <summary>One cross-section of a weapon's trail: its time, its inner and its outer edge.</summary>
public readonly record struct Spline(float time, Vector3 min, Vector3 max);
