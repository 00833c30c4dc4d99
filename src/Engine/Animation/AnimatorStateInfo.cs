namespace Engine;

/// <summary>What an animator does at the moment it is asked.</summary>
public readonly record struct AnimatorStateInfo(int FullNameHash, int ShortNameHash, float NormalizedTime, float Length);
