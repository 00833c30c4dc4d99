using System.Numerics;

namespace VYRClient;

/// <summary>What a player of an effect adds to its row.</summary>
/// <param name="v3Offset">moves the effect from where its row would put it</param>
public readonly record struct EffectProperty(Vector3 v3Offset);
