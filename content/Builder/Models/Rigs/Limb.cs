namespace Builder.Models;

/// <summary>Two links and an end that can be put somewhere: a leg on the ground, a hand on a hilt.</summary>
/// <param name="Bends">1 when the middle joint points forward as a knee does, -1 backward as an elbow does.</param>
public sealed record Limb(string Upper, string Lower, string End, int Bends);
