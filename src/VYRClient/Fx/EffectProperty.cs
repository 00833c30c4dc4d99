using System.Numerics;

namespace VYRClient;

/// <summary>Values that the caller adds to those in the effect's table row.</summary>
/// <param name="v3Offset">offset in metres; ignored for an object that moves with its target</param>
public readonly record struct EffectProperty(Vector3 v3Offset);
