using System.Numerics;

namespace VYRClient;

/// <summary>One cut across a weapon's trail: when it was there, its inner and its outer edge.</summary>
public readonly record struct Spline(float time, Vector3 min, Vector3 max);
