namespace VYRShareLib;

/// <summary>One normal attack of a chain, in milliseconds from its start.</summary>
/// <param name="Interval">When the next attack may start.</param>
/// <param name="End">When the movement is over; without it the chain ends before this attack.</param>
/// <param name="Apply">When it hits.</param>
/// <param name="ApplyAdd">When it hits once more; 0 for never.</param>
/// <param name="IsSynced">The animation lasts as long as the whole attack.</param>
/// <param name="Projectile">The effect that flies, 0 for none.</param>
/// <param name="AddEffect">The effect of the second hit.</param>
public readonly record struct AttackStep(int Interval, int End, int Apply, int ApplyAdd, bool IsSynced, int Projectile, int AddEffect);
