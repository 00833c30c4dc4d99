namespace VYRShareLib;

/// <summary>One normal attack of a chain. Times are in milliseconds from its start.</summary>
/// <param name="Interval">Time at which the next attack may start.</param>
/// <param name="End">End of the animation; 0 if the chain does not have this attack.</param>
/// <param name="Apply">Time of the hit.</param>
/// <param name="ApplyAdd">Time of a second hit; 0 for none.</param>
/// <param name="IsSynced">Whether the animation speed is adjusted to the end of the attack, and not only to the time of the hit.</param>
/// <param name="Projectile">Id of the projectile effect; 0 for none.</param>
/// <param name="AddEffect">Id of the effect for the second hit.</param>
public readonly record struct AttackStep(int Interval, int End, int Apply, int ApplyAdd, bool IsSynced, int Projectile, int AddEffect);
