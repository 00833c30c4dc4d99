using System.Numerics;

namespace Builder.Models;

/// <summary>An arm or leg of two bones, whose end can be moved to a given position.</summary>
/// <param name="RestBendDirection">Direction in which the middle joint bends in the rest pose: forward for a human knee.</param>
/// <param name="Stands">Whether the end stays on the ground while the body moves, unless the pose lifts it.</param>
public sealed record TwoBoneIK(string Upper, string Lower, string End, Vector3 RestBendDirection, bool Stands);
