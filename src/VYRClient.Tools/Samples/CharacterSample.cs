/*
 * Holds one character's combat figures as an immutable value, compared by content.
 */
namespace VYRClient;

public readonly record struct CharacterSample(int Type, int HP, int ATKDamage, int ATKSpeed, float CriticalPercent, float CriticalDamage);
