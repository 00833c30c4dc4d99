namespace VYRClient;

/// <summary>Slots for a model's modules. <see cref="Bone"/> stays empty.</summary>
public enum eModuleType { Bone, Animation, Effect, __MAX__ }
