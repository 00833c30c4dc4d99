using System.Numerics;

namespace Builder.Models;

/// <summary>Two links and an end that can be put somewhere: a leg on the ground, a hand on a hilt.</summary>
/// <param name="Bends">Where the middle joint points when the limb bends: forward for a knee.</param>
/// <param name="Stands">The end keeps its place on the ground while the body moves.</param>
public sealed record TwoBoneIK(string Upper, string Lower, string End, Vector3 Bends, bool Stands);
