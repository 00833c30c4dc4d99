namespace Engine;

/// <summary>An animator's current state.</summary>
public readonly record struct AnimatorStateInfo(int FullNameHash, int ShortNameHash, float NormalizedTime, float Length);
