using System.Numerics;

namespace Builder.Models;

/// <summary>A limb of two bones whose end can be put to a position: a foot on the ground, or a hand on a hilt.</summary>
/// <param name="RestBendDirection">Direction in which the middle joint points when the limb bends, as seen in the rest pose: forward for a knee.</param>
/// <param name="Stands">Whether the end stays on the ground while the body moves, unless the pose lifts it.</param>
public sealed record TwoBoneIK(string Upper, string Lower, string End, Vector3 RestBendDirection, bool Stands);
