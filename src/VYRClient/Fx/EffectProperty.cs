using System.Numerics;

namespace VYRClient;

/// <summary>Values that the caller adds to an effect's row.</summary>
/// <param name="v3Offset">offset in metres from the position that the row gives; has no effect on an object that moves with its target</param>
public readonly record struct EffectProperty(Vector3 v3Offset);
